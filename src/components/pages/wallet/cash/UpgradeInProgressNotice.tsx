/*
 * Tells users that the upgrade of their account is under way, how long it takes and how to reach
 * customer care. It reads nothing about the account, so the code that shows it must decide whether
 * it applies, as CashWithdrawl does by userType. Only the colour of the head depends on the
 * edition.
 */
import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';

/**
 * Read once when the module loads, so a later change to these settings wouldn't show here.
 */
const { phone, email } = settings.customerCare;

/**
 * Pairs of an icon and the text beside it. The icon is also the React key, so a further way needs
 * an icon of its own. satisfies keeps the pairs as tuples with checked icon names; as plain arrays
 * of strings, Icon wouldn't accept them.
 */
const ways = [
  ['phone-outline', phone],
  ['email-outline', email],
] satisfies [IconName, string][];

/** Shown in place of functions that need an upgraded account. The text is the same in every language. */
export function UpgradeInProgressNotice() {
  const { themeColor } = useEdition();
  return (
    <View style={styles.notice}>
      <View style={[styles.head, { backgroundColor: themeColor }]}>
        <Image source={require('@/resource/images/documentProcess.png')} style={styles.picture} alt="" />
        <Text role="heading" style={styles.title}>
          Peningkatan Akun Anda Sedang Diproses
        </Text>
      </View>
      <Text style={styles.text}>Proses ini membutuhkan waktu 2 x 24 jam</Text>
      <Text style={styles.text}>Bila melewati waktu tersebut anda bisa menghubungi di:</Text>
      <View style={styles.ways}>
        {ways.map(([icon, address]) => (
          <View key={icon} style={styles.way}>
            <Icon name={icon} size={18} color={color.muted} />
            <Text selectable style={styles.address}>
              {address}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * The head has a least height, not a fixed one, so it grows with a long title or large letters.
 * The boxes with the contacts wrap onto a second line where they don't fit side by side.
 */
const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: space.m },
  head: {
    width: '100%',
    minHeight: 150,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    padding: space.l,
  },
  picture: { width: 70, height: 70 },
  title: { ...type.heading, color: color.white, textAlign: 'center' },
  text: { ...type.label, color: color.text, textAlign: 'center', paddingHorizontal: space.l },
  ways: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: space.s, paddingHorizontal: space.l },
  way: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    padding: space.m,
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.m,
    backgroundColor: color.surface,
  },
  address: { ...type.label, color: color.muted },
});
