/*
 * Picks the one thing that stands between the user and the wallet and draws it over the page. The
 * obstacles come from useAccount, and the buttons change them through its functions, after which
 * the next render picks the next obstacle. A number that can't have a wallet comes first, then a
 * refusal, then the boxes in the order of their list. The loading sign is drawn apart from these
 * and can show along with them.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useLate } from '@/components/organism/useLate';
import { type LockStep, shownAt } from '@/components/organism/wallet/lock';
import { openCodePad } from '@/components/organism/wallet/pin/askPin';
import { WalletMessageOverlay, WalletUnavailableNotice } from '@/components/organism/wallet/WalletNotices';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { useText } from '@/translations/useText';
import type { useAccount } from './useAccount';

/**
 * Without a title, the text names the dialog for screen readers. The button texts serve as keys,
 * so they must differ within one box.
 */
type BoxProps = { title?: string; text: string; buttons: { text: string; onPress: () => void }[] };

/** A question or message over the wallet alone. The rest of the app can still be used. */
const Box = ({ title, text, buttons }: BoxProps) => (
  <View role="alertdialog" aria-modal aria-label={title ?? text} style={styles.shade}>
    <View style={styles.box}>
      {!!title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      <Text style={styles.text}>{text}</Text>
      {buttons.map(button => (
        <Button key={button.text} title={button.text} onPress={button.onPress} />
      ))}
    </View>
  </View>
);

const openShop = () => openPage('WebViewScreen', { url: settings.links.duveverovShop ?? '', title: '' });

/** The text begins with a capital here, but not in the homes' dialogs. */
const sentence = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/**
 * Gives the box for a step of the lock, or undefined when the step has nothing to show. Each
 * button carries the step that follows; unlock stores it as the new lock, and the next render
 * comes back here with it.
 */
function lockBox(step: LockStep, unlock: (step: LockStep) => void): BoxProps | undefined {
  const shown = shownAt(step);
  if (!shown) return undefined;
  // The message that the link was sent stays until the wallet is open again.
  const buttons = step.is === 'sent' ? [] : shown.buttons;
  return {
    title: shown.title,
    text: sentence(shown.text),
    buttons: buttons.map(({ text, next }) => ({ text, onPress: () => unlock(next) })),
  };
}

/** The obstacles between the user and their wallet, one after the other. */
export function WalletOverlays({ account }: { account: ReturnType<typeof useAccount> }) {
  const t = useText('wallHomeScreen');
  const { isForeign, refusal, codeSent, lacksPin, lock, lacksAccount, balance, isSending } = account;
  // A link being sent shows the loading sign at once, while the first question about the balance
  // goes through useLate.
  const isChecking = useLate(!balance.isAsked, 500) || isSending;

  // Closes the box first, so it isn't waiting there when the user comes back from what was opened.
  const after = (close: () => void, open: () => void) => () => {
    close();
    open();
  };
  // Pressing the button doesn't clear lacksPin. The PIN page gets tooglePin for that, so a user
  // who returns without calling it meets the same box again.
  const setPin = () => openPage('CreateOvraPin', { tooglePin: account.tooglePin });
  // The order is the priority, and entries that don't apply are false or undefined. A missing PIN
  // keeps the lock's box out. With both a sent code and a missing PIN, the code's message shows
  // first; closing it empties codeSent, and the PIN box follows.
  const boxes: (BoxProps | undefined | false)[] = [
    !lacksPin && lockBox(lock, account.unlock),
    codeSent !== '' && {
      text: codeSent,
      buttons: [{ text: 'Okay', onPress: after(account.closeCode, openCodePad) }],
    },
    lacksPin && { text: t('pinSetMsg'), buttons: [{ text: t('setPin'), onPress: setPin }] },
    lacksAccount && {
      text: 'You do not have a Duveverov account yet, please register',
      buttons: [{ text: 'Okay', onPress: after(account.closeRegistration, openShop) }],
    },
  ];
  const box = boxes.find(Boolean);
  return (
    <>
      {isForeign ? (
        <WalletUnavailableNotice height />
      ) : refusal ? (
        <WalletMessageOverlay title={refusal} />
      ) : (
        box && <Box {...box} />
      )}
      <ModaLoading isVisible={isChecking} desc="checking..." />
    </>
  );
}

const styles = StyleSheet.create({
  shade: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    elevation: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.shade,
  },
  box: {
    width: '80%',
    maxWidth: 360,
    gap: space.l,
    padding: space.xl,
    borderRadius: radius.l,
    backgroundColor: color.surface,
  },
  title: { ...type.heading, color: color.text, textAlign: 'center' },
  text: { ...type.body, color: color.text, textAlign: 'center' },
});
