/*
 * Asks for the feed name of a logged-in user whose feed reply has none, and keeps asking until one
 * is saved. useUserName judges the replies and hands the page a dialog to place; UserNameModal
 * tidies, sends and reports the name; useSlide decides when the dialog is mounted and where it
 * stands. A save can end at once or arrive late, and both ways lead to the same onPress.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, TextInput, useWindowDimensions, View } from 'react-native';
import { useArrivedLate } from '@/api/once/useArrivedLate';
import { at, text } from '@/api/read';
import { failureText } from '@/api/tellFailure';
import { Button } from '@/components/organism/Button';
import { saveSetting } from '@/components/organism/people/ownRecord';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { useEdition } from '@/config/edition';
import { color, noOutline, radius, space, type } from '@/config/theme';
import { Dialog } from '@/platform/dialog';
import { useIsInFront } from '@/platform/isInFront';
import { AboveKeyboard } from '@/platform/keyboard';
import { useIsTold } from '@/platform/notices/useIsTold';
import { hasNativeDriver } from '@/platform/os';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';

/**
 * Asks for the user's name in the feed, when the feed answers without one. Only the feed asks, so no other page has to
 * wait for it.
 */
export function useUserName() {
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const [isMissing, setMissing] = useState(false);
  // Answers that were already on their way don't have the new name yet.
  const [isSaved, setSaved] = useState(false);
  // Each reply sets isMissing afresh, so a later one that has a name takes the question back. Once
  // isSaved is set, it outweighs them all for as long as the page is mounted.
  return {
    checkUserName: (reply: unknown) => setMissing(isLoggedIn && !text(at(reply, 'kavela_username'))),
    userNameModal: <UserNameModal isVisible={isMissing && !isSaved} onPress={() => setSaved(true)} />,
  };
}

type Props = {
  isVisible: boolean;
  /** Called when the name is saved. There is no other way out. */
  onPress: () => void;
};

/**
 * Counted in the field as typed, so spaces that are removed later use up part of it.
 */
const LONGEST = 30;
const DURATION = 300;

/** Asks a user for the name that they have in the feed. */
export function UserNameModal({ isVisible, onPress }: Props) {
  const t = useText('kavelaFeed');
  const { themeColor } = useEdition();
  const { isThere, translateX } = useSlide(isVisible);
  const [typed, setTyped] = useState('');
  const [error, setError] = useState('');
  const { isBusy, busy } = useBusy();

  // Sends the tidied name. A refusal keeps the dialog open with its reason, and only "done" closes
  // it; any other end shows no error here and leaves the dialog as it is, with the text still in
  // the field.
  const submit = async () => {
    // Spaces go wherever they are, and trim takes other white space, such as a tab, from the ends:
    // " Siti Aminah " becomes "sitiaminah". What is left may be empty, hence the check that
    // follows.
    const kavela_username = typed.toLocaleLowerCase().replaceAll(' ', '').trim();
    if (!kavela_username) return setError(t('errorMsg'));
    setError('');
    const end = await saveSetting({ field: 'kavela_username', value: kavela_username });
    if (end.is === 'refused') setError(failureText(end));
    if (end.is === 'done') onPress();
  };
  // Covers a save that gets through after submit has stopped waiting for it. saveSetting serves
  // other fields as well, so the field has to be compared.
  useArrivedLate(saveSetting, ({ field }) => {
    if (field === 'kavela_username') onPress();
  });

  return (
    <Dialog isVisible={isThere} isLeaving={!isVisible} label={t('addUserName')}>
      <AboveKeyboard style={styles.shade}>
        <Animated.View style={[styles.card, { backgroundColor: themeColor, transform: [{ translateX }] }]}>
          <Text role="heading" style={styles.title}>
            {t('addUserName')}
          </Text>
          <View style={styles.entry}>
            <TextInput
              value={typed}
              onChangeText={next => {
                // The error belongs to the text that was sent, so it goes with the first change.
                setTyped(next);
                setError('');
              }}
              placeholder={t('addName')}
              aria-label={t('addUserName')}
              placeholderTextColor={color.muted}
              maxLength={LONGEST}
              autoCapitalize="none"
              autoCorrect={false}
              onSubmitEditing={() => void busy(submit)}
              style={styles.input}
            />
            {error !== '' && (
              <Text aria-live="polite" style={styles.error}>
                {error}
              </Text>
            )}
          </View>
          <Button
            title={t('submit')}
            look="text"
            busy={isBusy}
            onPress={() => void busy(submit)}
            style={styles.button}
          />
        </Animated.View>
      </AboveKeyboard>
    </Dialog>
  );
}

/** Slides the dialog in from the left, once there is no message that it would cover, and out to the left. */
function useSlide(isWanted: boolean) {
  // The place is kept as a share from 0 to 1 and turned into pixels only at the end, so a window
  // that changes its width still has the dialog fully outside or fully in place.
  const { width } = useWindowDimensions();
  const hasNotice = useIsTold();
  const isInFront = useIsInFront();
  const [isThere, setThere] = useState(false);
  // A notice or another page in front only delays the entrance. Once the dialog is there, isThere
  // keeps it visible, and a notice that comes later doesn't send it away.
  const isVisible = isWanted && (isThere || (isInFront && !hasNotice));
  // Set while rendering, so the dialog is mounted before the slide begins. The check on isThere
  // keeps it from repeating.
  if (isVisible && !isThere) setThere(true);
  const [place] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const slide = Animated.timing(place, {
      toValue: isVisible ? 1 : 0,
      duration: DURATION,
      useNativeDriver: hasNativeDriver,
    });
    // The dialog is unmounted only after it has slid out completely. If it is wanted again
    // halfway, the cleanup stops the slide, finished is false, and it stays mounted for the way
    // back in.
    slide.start(({ finished }) => finished && !isVisible && setThere(false));
    return () => slide.stop();
  }, [isVisible, place]);
  // In a window 400 wide, 0 stands for -400, just outside at the left, 0.5 for -200 and 1 for the
  // dialog's own place.
  return { isThere, translateX: place.interpolate({ inputRange: [0, 1], outputRange: [-width, 0] }) };
}

const styles = StyleSheet.create({
  shade: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: color.shade },
  card: { width: '90%', maxWidth: 400, padding: space.xl, gap: space.l, borderRadius: radius.l },
  title: { ...type.heading, fontWeight: 'bold', color: color.white, textAlign: 'center' },
  entry: { paddingHorizontal: space.m, borderRadius: radius.m, backgroundColor: color.white },
  input: { ...type.body, minHeight: 46, padding: 0, color: color.text, ...noOutline },
  error: { ...type.label, color: color.danger, paddingBottom: space.s },
  button: { backgroundColor: color.white },
});
