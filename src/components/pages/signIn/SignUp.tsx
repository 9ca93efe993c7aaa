/*
 * Takes a mobile number, has a code sent to it and opens the page where that code is entered. The
 * number and its error state live together in `entry`, the country beside it; they are joined only
 * when sending. A press on the button or the keyboard's send key goes through `onValidation`,
 * which lets only sendable numbers on to `onRegister`. Users can also skip this and go straight to
 * the main page. The edition and its traits decide the colours, the logo and the notes.
 */
import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { asker } from '@/api/asker';
import { change } from '@/api/call';
import { at, text } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { EditionLogo } from '@/components/organism/EditionLogo';
import { askSwitchesAhead } from '@/components/organism/featureSwitches';
import { Icon } from '@/components/organism/Icon';
import { Image } from '@/components/organism/Image';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { useBusy } from '@/components/organism/useBusy';
import { indonesia } from '@/config/countryDialingCodes';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, radius, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import { replaceRoot, type ScreenProps, usePage } from '@/navigation/go';
import { reportEvent } from '@/platform/analytics';
import { useIsDrawn } from '@/platform/firstDrawing';
import { warn } from '@/platform/notices';
import { useAppDispatch } from '@/store/store';
import { saveUserCountryCode } from '@/store/user';
import { useText } from '@/translations/useText';
import { CountryPicker } from './CountryPicker';
import { forgetUnfinishedSignIn } from './forgetUnfinishedSignIn';
import { Hills } from './Hills';
import { enterNumber, isSendable, type NumberEntry } from './phoneNumber';

/**
 * The last resort, when a refusal brings no text of its own.
 */
const failed = 'Registration failed, please try again later';

export function SignUp({ navigation }: ScreenProps<'SignUp'>) {
  const t = useText('FormSignUp');
  const dispatch = useAppDispatch();
  const { themeColor } = useEdition();
  const { isBusy, busy } = useBusy();
  // The loading window is left out of the page until the first drawing is done.
  const isDrawn = useIsDrawn();
  const page = usePage();
  const { top } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  // Choosing another country changes only this. The typed number stays as it is, since
  // `enterNumber` runs only when the text changes.
  const [country, setCountry] = useState(indonesia);
  // `confirm` only makes the button look filled or quiet. A press is checked with `isSendable`
  // either way.
  const [entry, setEntry] = useState<NumberEntry>({ handphone: '', handphoneError: false, confirm: false });
  const [focused, setFocused] = useState(false);
  const { handphone, handphoneError, confirm } = entry;

  useEffect(() => {
    // Deletes a sign-in that was interrupted when the app closed. Its forms can't be reached any more, and another
    // person may have the phone now.
    if (asker()) forgetUnfinishedSignIn();
    // Runs once each time the page is mounted, whether or not there was a sign-in to forget.
    askSwitchesAhead();
  }, []);

  /** On tall phones the form stands lower, nearer to the thumb. */
  const rise = Math.max(space.l, (height - 600) / 4);

  // Requests the code and opens the next page only if the service accepted the request. After a
  // failure the user stays here with the number still filled in.
  const onRegister = async () => {
    // Joined without a plus sign: '62' and '812' give '62812'. The request adds the plus to
    // `phone`, and the next page gets the number without it.
    const userName = country.dialingCode + handphone;
    // Saved before the request, so the country code stays in the store even if no code is sent.
    dispatch(saveUserCountryCode(country.dialingCode));
    const outcome = await change('chat.createOtp', {
      body: { phone: `+${userName}`, userName, appName: 'ovra', version: 'v2' },
    });
    // An unclear outcome is told by `tellFailure`, apart from a refusal, which has a reply to
    // read.
    if (outcome.is === 'unclear') return tellFailure(outcome);
    // The first text that isn't empty wins: the reply's `error`, then the outcome's text, then the
    // general message.
    if (outcome.is === 'refused') return warn('Gagal', text(at(outcome.reply, 'error')) || outcome.text || failed);
    // Reported when the code has been requested, before the user has entered it.
    reportEvent('login');
    page.open('OtpPage', { phone: userName });
  };

  // Sets the error in both directions, so a sendable number also clears an earlier one. The
  // request runs in `busy`, which shows the loading window.
  const onValidation = () => {
    const sendable = isSendable(handphone);
    setEntry({ ...entry, handphoneError: !sendable });
    if (sendable) void busy(onRegister);
    else warn('Gagal', 'Enter your active mobile number');
  };

  // Forgets unfinished sign-in data first, here without asking `asker()`, so that the main page
  // doesn't start with it.
  const skipLogin = () => {
    forgetUnfinishedSignIn();
    reportEvent('login_skipped');
    replaceRoot('Main');
  };

  // The hills move with the form, because both use `rise`. At a height of 844 it is (844 - 600) /
  // 4 = 61, which puts the hill's top at 351; at 600 or less, `space.l` takes over. The field's
  // error state is hidden while the user is typing in it, but the icon stays.
  return (
    <View style={styles.ground}>
      <StatusBar style="dark" />
      <Hills top={rise + 290} />
      <FormPage underStatusBar style={[styles.page, { paddingTop: top + rise }]}>
        <SignUpLogo />
        <View style={styles.card}>
          <TextField
            label={t('cellPhone')}
            value={handphone}
            onChangeText={typed => setEntry(enterNumber(typed, country.dialingCode))}
            placeholder="88567891011"
            keyboardType="phone-pad"
            autoComplete="tel"
            textContentType="telephoneNumber"
            returnKeyType="send"
            onSubmitEditing={onValidation}
            onFocus={() => setFocused(true)}
            onBlur={() => setFocused(false)}
            error={handphoneError && !focused}
            left={<CountryPicker chosen={country} onChoose={setCountry} />}
            right={handphoneError && <Icon name="alert-circle-outline" size={20} color={color.danger} />}
          />
          <Button title={t('send')} onPress={onValidation} look={confirm ? 'filled' : 'quiet'} />
          <Text style={styles.note}>
            {t('tnc1').trimEnd()}{' '}
            <Text
              role="link"
              style={[styles.link, { color: themeColor }]}
              onPress={() => navigation.navigate('PdfViewerScreen', { url: settings.links.terms ?? '' })}
            >
              {t('tnc2')}
            </Text>
          </Text>
          <View style={styles.skip}>
            <Button title={t('skip')} look="outlined" onPress={skipLogin} />
            <Text style={styles.note}>{t('skipLogin')}</Text>
          </View>
        </View>
        <Footer />
      </FormPage>
      {isDrawn && <ModaLoading isVisible={isBusy} desc="loading..." />}
    </View>
  );
}

/** The edition's logo. Some editions have another one for light grounds. */
function SignUpLogo() {
  // Without the matching trait, `mark` and `tint` are passed as undefined, so the logo gets
  // neither another picture nor a colour from here.
  const { altLogo, themeColor } = useEdition();
  const hasOwnMark = useTrait('altLogoAtSignIn');
  const isTinted = useTrait('tintedSignInLogo');
  return (
    <View style={styles.logo}>
      <EditionLogo place="signIn" mark={hasOwnMark ? altLogo : undefined} tint={isTinted ? themeColor : undefined} />
    </View>
  );
}

/**
 * The small print at the end of the page. Its white text relies on the dark hills behind it.
 */
function Footer() {
  const t = useText('FormSignUp');
  const hasNote = useTrait('walletNoteAtSignIn');
  return (
    <View style={styles.footer}>
      <Image
        source={require('@/resource/icons/ic_ovra_red2.png')}
        style={styles.ovra}
        resizeMode="contain"
        alt="OVRA"
      />
      <Text style={styles.small}>{t('linkedWithOvra')}</Text>
      {hasNote && <Text style={styles.small}>{t('note')}</Text>}
      <Text style={styles.small}>Email: {settings.customerCare.email}</Text>
      <Text style={styles.small}>{settings.notices.legal}</Text>
    </View>
  );
}

/**
 * `flexGrow` in `footer` takes up the space left below the card, and `flex-end` keeps the small
 * print at the bottom of it.
 */
const styles = StyleSheet.create({
  ground: { flex: 1 },
  page: { gap: space.xl },
  logo: { alignSelf: 'center' },
  card: {
    gap: space.l,
    padding: space.l,
    borderRadius: radius.l,
    backgroundColor: color.surface,
    boxShadow: '0 8px 24px rgba(0, 0, 0, 0.16)',
  },
  link: { fontWeight: '600' },
  skip: { gap: space.xs, marginTop: space.s },
  note: { ...type.label, color: color.muted, textAlign: 'center' },
  footer: { flexGrow: 1, justifyContent: 'flex-end', alignItems: 'center', gap: 2, paddingTop: space.l },
  ovra: { width: 32, height: 32, marginBottom: space.xs },
  small: { ...type.small, color: color.white, textAlign: 'center' },
});
