import { ScrollView, StyleSheet, View } from 'react-native';
import { text } from '@/api/read';
import { Text } from '@/components/organism/Text';
import { keepBalance } from '@/components/organism/wallet/balance';
import { inRupiah } from '@/components/organism/wallet/rupiah';
import { UnreadBalance } from '@/components/organism/wallet/UnreadBalance';
import { useBalance } from '@/components/organism/wallet/useBalance';
import { accountIn } from '@/components/organism/wallet/walletAnswers';
import { color, space, type } from '@/config/theme';
import { useAppSelector } from '@/store/store';
import { PaymentOptionTile } from './PaymentOptionTile';
import { groups, type WayToPay } from './ways';

type Props = {
  /** Empty until they have loaded: the balance is read meanwhile. */
  ways: readonly WayToPay[];
  chosen?: WayToPay;
  onChoose: (way: WayToPay) => void;
  /** The amount that the wallet has to hold. */
  price: number;
};

/** The ways to pay that a page offers, by kind. The wallet shows its balance. */
export function WaysToPay({ ways, chosen, onChoose, price }: Props) {
  const ovraId = useAppSelector(state => state.userData.ovraId);
  const { balance, isAsked, isUnread, isBusy, refresh } = useBalance(async answer => {
    if (accountIn(answer) === 'there') keepBalance(answer.reply);
  });
  const isKnown = isAsked && !isUnread;
  const isShort = isKnown && balance < price;
  const tileOf = (way: WayToPay) => (
    <PaymentOptionTile
      key={way.name}
      name={way.name}
      label={way.label}
      image={way.image}
      selectedItem={chosen?.name ?? ''}
      isDisabled={way.group === 'wallet' && (!isAsked || isShort)}
      onPress={() => onChoose(way)}
    />
  );
  return (
    <View role="radiogroup">
      {groups.map(({ group, heading }) => {
        const own = ways.filter(way => way.group === group);
        if (!own.length) return null;
        return (
          <View key={group} style={styles.group}>
            <Text role="heading" style={styles.heading}>
              {heading}
            </Text>
            {group === 'wallet' ? (
              <View style={styles.wallet}>
                {own.map(tileOf)}
                <View style={styles.texts}>
                  {isAsked && isUnread ? (
                    <UnreadBalance isBusy={isBusy} onRetry={refresh} />
                  ) : (
                    <Text style={styles.balance}>{`Balance: ${isKnown ? inRupiah(balance) : '…'}`}</Text>
                  )}
                  <Text style={styles.text}>{`Ovra ID: ${text(ovraId)}`}</Text>
                  {isShort && <Text style={styles.short}>Insufficient Balance</Text>}
                </View>
              </View>
            ) : (
              <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tiles}>
                {own.map(tileOf)}
              </ScrollView>
            )}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { gap: space.s, paddingVertical: space.m },
  heading: { ...type.body, fontWeight: '600', color: color.text, paddingHorizontal: space.l },
  wallet: { flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  texts: { flex: 1, gap: 2 },
  balance: { ...type.body, fontWeight: '600', color: color.text },
  text: { ...type.label, color: color.muted },
  short: { ...type.label, color: color.danger },
  tiles: { gap: space.s, paddingHorizontal: space.l, paddingVertical: 2 },
});
