import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SectionGround } from '@/components/organism/wallet/SectionSheet';
import { color, space } from '@/config/theme';

/** A page on the pattern of the chats. `below` stays in sight while the page scrolls. */
export const GroundPage = ({ children, below }: { children: ReactNode; below?: ReactNode }) => (
  <View style={styles.page}>
    <SectionGround />
    <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
    {below}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.surface },
  content: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: space.l, gap: space.l },
});
