/*
 * Lays out the wallet's page: the pills with the balance and points, the payments still unclear,
 * the chosen sections, and the overlays that can cover them. Without a sign-in only a prompt takes
 * their place. OwnWallet calls useAccount once and shares the result between the balance pill and
 * the overlays, so both act on the same state. The points come from the store by way of usePoints.
 */
import { type ReactNode, useState } from 'react';
import { ActivityIndicator, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { SessionValidator } from '@/components/organism/session/SessionValidator';
import { useLate } from '@/components/organism/useLate';
import { BalanceLabel } from '@/components/organism/wallet/BalanceLabel';
import { UnclearPayments } from '@/components/organism/wallet/payments/UnclearPayments';
import { RefreshBalance } from '@/components/organism/wallet/RefreshBalance';
import { useEdition } from '@/config/edition';
import { color, radius, space } from '@/config/theme';
import { store, useAppSelector } from '@/store/store';
import { refreshVuzeZovaro } from '@/store/wallet';
import { useAccount } from './useAccount';
import { usePoints } from './usePoints';
import { WalletOverlays } from './WalletOverlays';

type Props = {
  /** The pages for using the money. */
  sections: ReactNode;
  /** The same for Lumi points, in editions that have them. */
  points?: ReactNode;
};

/** The wallet: the balance on top, and below it the sections for using the money. */
export function WalletFrame(props: Props) {
  const { themeColor } = useEdition();
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  return (
    <View style={[styles.page, { backgroundColor: themeColor }]}>
      {isLoggedIn ? <OwnWallet {...props} /> : <LoginRequiredPrompt height />}
      <SessionValidator />
    </View>
  );
}

/**
 * Exists only during a sign-in, so the chosen pill and the obstacles kept by useAccount are
 * dropped at sign-out and start afresh at the next one.
 */
function OwnWallet({ sections, points }: Props) {
  const account = useAccount();
  // Only the points pill sets this to true, and it is drawn only when points are given. Without
  // them the balance pill also gets no onPress, as there is nothing to switch between.
  const [hasPoints, showPoints] = useState(false);
  return (
    <>
      <View style={styles.pills}>
        <Balance {...account.balance} isChosen={!hasPoints} onPress={points ? () => showPoints(false) : undefined} />
        {points && <Points isChosen={hasPoints} onPress={() => showPoints(true)} />}
      </View>
      <UnclearPayments />
      <View style={styles.page}>{hasPoints ? points : sections}</View>
      <WalletOverlays account={account} />
    </>
  );
}

type PillProps = {
  logo: ImageSourcePropType;
  base: string;
  /**
   * A node and not just text, so that a spinner can take the place of the amount.
   */
  exponent: ReactNode;
  isChosen: boolean;
  /**
   * Without it the pill is a plain label: disabled, and with no button role or pressed state.
   */
  onPress?: () => void;
  /**
   * Placed beside the pressable area, not inside it, so a press on the refresh button doesn't also
   * choose the pill.
   */
  children?: ReactNode;
};

/** An amount of money or points. A press shows its sections. */
const Pill = ({ logo, base, exponent, isChosen, onPress, children }: PillProps) => (
  <View style={[styles.pill, !isChosen && styles.resting]}>
    <Pressable
      role={onPress ? 'button' : undefined}
      aria-pressed={onPress && isChosen}
      disabled={!onPress}
      onPress={onPress}
      style={styles.label}
    >
      <Image source={logo} style={styles.logo} resizeMode="contain" alt="" />
      <BalanceLabel base={base} exponent={exponent} currentTab={isChosen ? 0 : undefined} />
    </Pressable>
    {children}
  </View>
);

type BalanceProps = ReturnType<typeof useAccount>['balance'] & Pick<PillProps, 'isChosen' | 'onPress'>;

function Balance({ amount, isBusy, refresh, ...pill }: BalanceProps) {
  const { themeColor } = useEdition();
  // The spinner follows useLate's answer, not isBusy itself, and hides the amount while it shows.
  const isLoading = useLate(isBusy, 500);
  return (
    <Pill
      {...pill}
      logo={require('@/resource/icons/ovra.png')}
      base="Rp"
      exponent={isLoading ? <ActivityIndicator size="small" color={themeColor} /> : amount}
    >
      <RefreshBalance refresh={refresh} />
    </Pill>
  );
}

/**
 * Calls usePoints here, not in the frame, so an edition without points never loads them.
 */
function Points({ isChosen, onPress }: Pick<PillProps, 'isChosen'> & { onPress: () => void }) {
  const points = usePoints();
  // Raises the flag that usePoints watches. Its load lowers the flag again before asking, so that
  // a later press can raise it once more.
  const choose = () => {
    // Somebody may have sent points meanwhile.
    store.dispatch(refreshVuzeZovaro(true));
    onPress();
  };
  // Only the empty text means that the points aren't known yet and shows a dash; a known 0 shows
  // as "0".
  return (
    <Pill
      logo={require('@/resource/icons/coins.png')}
      base="Lumi"
      exponent={points === '' ? '–' : String(points)}
      isChosen={isChosen}
      onPress={choose}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  pills: { flexDirection: 'row', justifyContent: 'center', gap: space.s, padding: space.s },
  pill: {
    flexShrink: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: radius.round,
    backgroundColor: color.white,
  },
  resting: { backgroundColor: '#e6ebef' },
  label: {
    flexShrink: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: space.m,
  },
  logo: { width: 17, height: 17 },
});
