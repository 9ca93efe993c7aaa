/** `none`: this phone can't tell, because it has no sensor or knows nobody yet. */
export type Finding = 'none' | 'right' | 'wrong';
