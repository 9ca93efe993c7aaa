import type { ReactNode } from 'react';

// The page gives its room to the keyboard (`public/index.html`), and the browser scrolls to the field.
export { ScrollView as FieldScroll, View as AboveKeyboard } from 'react-native';

export const KeyboardProvider = ({ children }: { children: ReactNode }) => children;
