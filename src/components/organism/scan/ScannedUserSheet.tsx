/*
 * Offers what can be done with a scanned person: send money, start a chat or show the Bluetooth
 * id. The first two need a login and run through `busy`, which swaps the menu for a spinner, so
 * neither can be pressed twice. Each closes the scanner only on success; a failure shows an alert
 * and leaves the menu open. Texts from the code are shortened before they are shown.
 */
import { useEffect, useState } from 'react';
import { ActivityIndicator, Animated, Pressable, StyleSheet, useWindowDimensions } from 'react-native';
import { unlessLeft } from '@/api/asker';
import { call } from '@/api/call';
import { at, text } from '@/api/read';
import { Button } from '@/components/organism/Button';
import { initChat } from '@/components/organism/chat/initChat';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, space, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { hasNativeDriver } from '@/platform/os';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import type { ScannedUser } from './classifyScan';
import { shortened } from './shortened';
import { useClosed } from './useClosed';
import { words } from './words';

type Props = {
  data: ScannedUser;
  /** Closes the scanner's sheet or page, and this sheet with it. */
  closeModal: () => void;
};

/** The menu for a person whose code was scanned. It covers the scanner, since an iPhone shows one dialog only. */
export function ScannedUserSheet({ data, closeModal }: Props) {
  const { ovraId, username, name, blueToothId } = data;
  const w = useWords(words);
  const t = useText('app');
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const { isBusy, busy } = useBusy();
  const closed = useClosed();
  const page = usePage();
  // Returning its result lets a step report and stop in one line.
  const fail = (message: string) => alert('', message);
  // A code may lack a name, but `classifyScan` makes a user only of one with a `username`, so this
  // isn't empty.
  const who = shortened(name || username);

  /** A code can join one person's name with another one's wallet, so the service is asked whose it is. */
  const sendMoney = async () => {
    // Taken before the request, so that it belongs to the component as it was when the button was
    // pressed.
    const { signal } = closed.current;
    const query = { username, walletTransferCheck: false };
    const reply = await call('wallet.ovraId', { query, versions: ['3.0.0', '1.0.0'], signal }).catch(unlessLeft);
    // Comes before the check of the reply: a request that was broken off has none either, and
    // would otherwise raise the alert for a lost line after the sheet has gone.
    if (signal.aborted) return;
    if (!reply) return fail(t('noLine'));
    const [trackingId, owner] = [text(at(reply, 'user', 'ovraId')), text(at(reply, 'user', 'name'))];
    if (!trackingId) return fail(w('noWallet', { who }));
    // Compared only if the code names a wallet. A code with wallet 1 for a user whose wallet is 2
    // stops here, and the alert names the owner of 2; a code without a wallet goes on with 2.
    if (ovraId && ovraId !== trackingId) return fail(w('strangeWallet', { who: owner || who }));
    // Both values come from the service, not from the code.
    page.open('AddAmount', { trackingId, name: owner });
    closeModal();
  };

  const sendDm = async () => {
    // Unless a chat opens, the menu stays, so that the user can choose something else.
    const isOpen = await initChat(username, {
      givenName: shortened(name),
      whenUnknown: () => fail(w('notInChats', { who })),
    });
    if (isOpen) closeModal();
  };

  // The first child fills the screen behind the buttons: a touch beside them closes the sheet,
  // even while the spinner turns.
  return (
    <Slide>
      <Pressable style={StyleSheet.absoluteFill} onPress={closeModal} tabIndex={-1} aria-hidden />
      {isBusy ? (
        <ActivityIndicator size="large" color={color.white} />
      ) : (
        <>
          <Text role="heading" style={styles.title}>
            Qr code is scanned please select options
          </Text>
          {isLoggedIn && (
            <>
              <Button title="Send Money" onPress={() => void busy(sendMoney)} style={styles.button} />
              <Button title="Start chat" onPress={() => void busy(sendDm)} style={styles.button} />
            </>
          )}
          {!!blueToothId && (
            <Button
              title="Show SentrovaId"
              onPress={() => alert('Scanned Bluetooth-Id', shortened(blueToothId))}
              style={styles.button}
            />
          )}
        </>
      )}
    </Slide>
  );
}

/** Moves its content in from the left. */
function Slide({ children }: { children: React.ReactNode }) {
  const { width } = useWindowDimensions();
  // Made once and kept, so that swapping menu and spinner doesn't start the movement again.
  const [here] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(here, { toValue: 1, duration: 250, useNativeDriver: hasNativeDriver }).start();
  }, [here]);
  // On a screen 390 wide the content starts at -390, stands at -195 when `here` is 0.5, and ends
  // at 0. A turned screen changes only the start, so the content stays in place.
  const translateX = here.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] });
  return <Animated.View style={[styles.cover, { transform: [{ translateX }] }]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.l,
    paddingHorizontal: '5%',
    backgroundColor: 'rgba(28, 31, 35, 0.92)',
  },
  title: { ...type.heading, color: color.white, textAlign: 'center', marginBottom: space.s },
  button: { width: 180, minHeight: 50 },
});
