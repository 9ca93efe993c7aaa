/*
 * Draws the side drawer: a coloured header with the user's picture and name, the menu, and a
 * sign-in question for guests. State from the store, the edition and one service reply is gathered
 * into a single object, from which drawerEntries picks the entries; useDrawerActions supplies what
 * a press on each of them does. Actions wrapped in signedIn run for signed-in users and raise the
 * question for guests. The panel can stay mounted while closed, so it then hides itself from
 * touches and screen readers, drops an open question, and looks for the shop again at the next
 * opening.
 */
import { type DrawerContentComponentProps, useDrawerStatus } from '@react-navigation/drawer';
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { avatarAddress } from '@/api/avatar';
import { call } from '@/api/call';
import { at, text } from '@/api/read';
import { ownShopOf } from '@/api/shopToken';
import { Image } from '@/components/organism/Image';
import { LoginRequiredPrompt } from '@/components/organism/session/LoginRequiredPrompt';
import { lookForShop } from '@/components/organism/session/shop';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, reach, space, type, untouchable } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { copy } from '@/platform/clipboard';
import { alert } from '@/platform/notices';
import { isIOS } from '@/platform/os';
import { setProfileImage } from '@/store/preferences';
import { useAppDispatch, useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { drawerEntries } from './drawerEntries';
import { replaceRoot } from './go';
import { useDrawerActions } from './useDrawerActions';

/** Whether the service lets users bring their own tracing key; asked once, when the drawer is first drawn. */
function useMyReportKey() {
  // False until the service agrees, so the entry for importing a key stays out while the reply is
  // pending and after a failed call.
  const [allowed, setAllowed] = useState(false);
  useEffect(() => {
    let gone = false;
    // The second handler swallows a failure: the drawer works without this answer, and the
    // rejection would otherwise go unhandled.
    call('social.myReport').then(
      reply => {
        const key = isIOS ? 'myReportForIOS' : 'myReportForAndorid';
        // Both fields must be exactly true; a missing field or a value such as 1 counts as a
        // refusal.
        if (!gone && at(reply, 'success') === true) setAllowed(at(reply, 'myReport', key) === true);
      },
      () => undefined,
    );
    // A reply that arrives after the drawer has been unmounted is dropped through this flag.
    return () => {
      gone = true;
    };
  }, []);
  return allowed;
}

/** The address of the user's picture; from the first drawing on it is kept in the store. */
function useProfileImage(userName: string) {
  // A stored address wins. Until there is one, the fallback made at the first drawing bridges the
  // time before the store is filled, and without a user name the result is empty, so the drawer
  // shows its bundled picture.
  const dispatch = useAppDispatch();
  const stored = text(useAppSelector(state => state.stream.profileImage));
  const [fallback] = useState(() => avatarAddress(userName));
  // Writes only while nothing is stored, so a picture set elsewhere isn't overwritten; the write
  // itself makes stored non-empty and ends the effect's work.
  useEffect(() => {
    if (!stored && userName) dispatch(setProfileImage(avatarAddress(userName)));
  }, [stored, userName, dispatch]);
  return stored || (userName && fallback);
}

export function SideDrawer({ navigation }: DrawerContentComponentProps) {
  const t = useText('sideBar');
  const edition = useEdition();
  const isFull = useTrait('fullDrawer');
  // With a top inset of 40 the header becomes 220 high and is padded by 40, which leaves its
  // content the same 180 as on a phone without an inset. The strip at the bottom grows from 12 in
  // the same way.
  const insets = useSafeAreaInsets();
  const isClosed = useDrawerStatus() === 'closed';
  const isLoggedIn = useAppSelector(state => state.auth.isLoggedIn);
  const userData = useAppSelector(state => state.userData);
  const pinSet = useAppSelector(state => state.wallet.pinSet);
  const myReportKey = useMyReportKey();
  // The reset below happens during drawing rather than in an effect, so a closed drawer isn't
  // shown with the question first. Its check of showAlertLogin is needed: without it every drawing
  // would set state again, without end.
  const [showAlertLogin, setShowAlertLogin] = useState(false);
  // The question belongs to the open drawer.
  if (isClosed && showAlertLogin) setShowAlertLogin(false);
  // Runs at each opening and not just at mounting, since the content can outlive many openings.
  useEffect(() => {
    if (!isClosed) lookForShop();
  }, [isClosed]);
  // Returns a handler and runs nothing yet; the choice between the action and the question falls
  // at the press.
  const signedIn = (action: () => void) => () => (isLoggedIn ? action() : setShowAlertLogin(true));
  const { open, run, isRunning } = useDrawerActions({ close: () => navigation.closeDrawer(), signedIn });

  const userName = text(at(userData.user, 'username'));
  const profileImage = useProfileImage(userName);
  const ovraId = text(userData.ovraId);
  // The token and the shop are separate facts: a token can be present while the shop is still
  // undefined, and then no entry for sellers is shown.
  const state = {
    isLoggedIn,
    edition,
    pinSet,
    shopToken: text(userData.shopToken),
    shop: ownShopOf({ userData }),
    myReportKey,
  };

  // Without an id there is nothing to copy and no message. The message follows 800 ms after the
  // copying has finished, so a failed copy isn't announced as done.
  const copyToClipboard = async () => {
    if (!ovraId) return;
    await copy(ovraId);
    setTimeout(() => alert('', `${ovraId} ${t('copiedToClipBoard')}`), 800);
  };

  // Shared by the header and the strip at the bottom, so both follow the edition's colours.
  const gradient = [edition.lightGradientColor, edition.themeColor] as const;

  return (
    <View style={styles.panel} aria-hidden={isClosed} {...(isClosed && untouchable)}>
      <ScrollView contentContainerStyle={styles.content}>
        <LinearGradient colors={gradient} style={[styles.header, { height: 180 + insets.top, paddingTop: insets.top }]}>
          <View>
            <Image
              source={profileImage ? { uri: profileImage } : require('@/resource/icons/profile.png')}
              style={styles.picture}
              alt=""
            />
            <Pressable
              role="button"
              aria-label={t('changeProfile')}
              onPress={signedIn(() => open('ChangeName'))}
              style={styles.edit}
            >
              <Image source={require('@/resource/icons/edit.png')} style={styles.editIcon} />
            </Pressable>
          </View>
          <Text style={styles.name} numberOfLines={1}>
            {text(at(userData.user, 'name'))}
          </Text>
          {isFull && (
            <Pressable role="button" onPress={() => void copyToClipboard()} style={styles.wallet}>
              <Image source={require('@/resource/icons/ovra.png')} style={styles.walletIcon} resizeMode="contain" />
              <Text style={styles.walletId}> Id: {ovraId}</Text>
            </Pressable>
          )}
        </LinearGradient>
        <View style={styles.line} />
        <View role="menu">
          {drawerEntries(state).map(({ action, label, icon, tinted }) => {
            // A label is either a key to translate or a fixed text that is the same in every
            // language. The result is both the visible label and the one read aloud.
            const title = 'key' in label ? t(label.key) : label.text;
            return (
              <Pressable
                key={action}
                role="menuitem"
                aria-label={title}
                onPress={run[action]}
                style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
              >
                <Image
                  source={icon}
                  style={styles.icon}
                  tintColor={tinted ? 'black' : undefined}
                  resizeMode="contain"
                />
                <Text style={styles.label}>{title}</Text>
                {isRunning[action] && <ActivityIndicator size="small" color={edition.themeColor} />}
              </Pressable>
            );
          })}
        </View>
      </ScrollView>
      <LinearGradient colors={gradient} style={{ height: 12 + insets.bottom }} />
      {showAlertLogin && (
        <LoginRequiredPrompt
          isAlert
          pressHandler={answer => {
            // Either answer closes the question. The answer is compared literally, so
            // LoginRequiredPrompt has to pass exactly 'Iya' for the sign-in to open.
            setShowAlertLogin(false);
            if (answer === 'Iya') replaceRoot('Auth');
          }}
        />
      )}
    </View>
  );
}

/**
 * The picture's radius of 45 is half its side of 90, which makes it round; change them together.
 */
const styles = StyleSheet.create({
  panel: { flex: 1, backgroundColor: color.surface },
  content: { paddingBottom: space.l },
  header: { alignItems: 'center', justifyContent: 'center', gap: space.xs },
  picture: { width: 90, height: 90, borderRadius: 45, backgroundColor: 'rgba(255, 255, 255, 0.85)' },
  edit: { position: 'absolute', right: -2, bottom: 2, ...reach(10) },
  editIcon: { width: 24, height: 24 },
  name: { ...type.heading, color: color.white, maxWidth: 260 },
  wallet: { flexDirection: 'row', alignItems: 'center', minHeight: 24 },
  walletIcon: { width: 22, height: 18 },
  walletId: { ...type.label, color: color.white },
  line: { height: 1, backgroundColor: color.line },
  entry: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: space.l, paddingHorizontal: space.l },
  pressed: { backgroundColor: color.ground },
  icon: { width: 28, height: 28 },
  label: { ...type.body, color: color.text, flex: 1 },
});
