/** `none`: this phone has no sensor, or knows nobody yet. `failed`: it has one, which gave no answer. */
export type Finding = 'none' | 'right' | 'wrong' | 'failed';
