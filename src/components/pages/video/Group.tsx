import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { color } from '@/config/theme';

/** A group of rows, with a line below them. */
export const Group = ({ children }: { children: ReactNode }) => <View style={styles.group}>{children}</View>;

const styles = StyleSheet.create({ group: { borderBottomWidth: 1, borderBottomColor: color.line } });
