import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { userAvatar } from '@/api/avatar';
import { RefreshScroll } from '@/components/Layout/RefreshScroll';
import { Avatar } from '@/components/organism/chat/Avatar';
import { Icon } from '@/components/organism/Icon';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { Text } from '@/components/organism/Text';
import { grouped } from '@/components/organism/wallet/grouped';
import { useBalance } from '@/components/organism/wallet/useBalance';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';

/** The wallet's first form: what is in it, and the people that money will go to. */
export function FirstWallet() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  return isLoggedIn ? <Wallet /> : <LoginRequiredPrompt />;
}

function Wallet() {
  const t = useText('app');
  const common = useText('common');
  const { themeColor, inkColor } = useEdition();
  const { balance, isBusy, refresh } = useBalance();
  const favourites = useAppSelector(state => state.wallet.favourite);

  return (
    <RefreshScroll contentContainerStyle={styles.page} onRefresh={refresh}>
      <View style={[styles.card, { backgroundColor: inkColor }]}>
        <View style={styles.line}>
          <Text style={styles.caption}>{t('balance')}</Text>
          {isBusy && <ActivityIndicator size="small" color={color.white} />}
        </View>
        <Text style={styles.balance}>Rp {grouped(balance)}</Text>
      </View>
      <Text role="heading" style={styles.heading}>
        {t('favourites')}
      </Text>
      <View style={styles.people}>
        <Pressable
          role="button"
          aria-label={common('addFavourites')}
          onPress={() => openPage('AddFavourite', { sendMoneyToNumber: null })}
          style={styles.person}
        >
          <View style={[styles.add, { borderColor: themeColor }]}>
            <Icon name="plus" color={themeColor} />
          </View>
          <Text style={styles.name}>{common('addFavourites')}</Text>
        </Pressable>
        {favourites.map(({ username, name }) => (
          <View key={username} style={styles.person}>
            <Avatar uri={userAvatar(username)} size={56} />
            <Text style={styles.name} numberOfLines={2}>
              {name}
            </Text>
          </View>
        ))}
      </View>
      <Text style={styles.note}>{t('walletGrows')}</Text>
    </RefreshScroll>
  );
}

const styles = StyleSheet.create({
  page: { padding: space.l, gap: space.l },
  card: { padding: space.xl, borderRadius: radius.l, gap: space.xs },
  line: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 20 },
  caption: { ...type.label, color: color.white },
  balance: { fontSize: 28, lineHeight: 36, fontWeight: '700', color: color.white },
  heading: { ...type.heading, color: color.text },
  people: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.l },
  person: { width: '25%', alignItems: 'center', gap: space.xs, paddingHorizontal: space.xs },
  add: {
    width: 56,
    height: 56,
    borderRadius: 28,
    borderWidth: 1,
    borderStyle: 'dashed',
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { ...type.label, color: color.text, textAlign: 'center' },
  note: { ...type.label, color: color.muted },
});
