/*
 * Shows the form that completes a new account, in the variant that belongs to the route's name.
 * `useAccountForm` supplies the form, the picture, the phone number and the sending, and the
 * fields here read and write that one form. `useSubApps` supplies the apps that can be chosen,
 * which also go into the account form. While either of the two is busy, the loading window is
 * shown and the consent can't be changed.
 */
import { StatusBar } from 'expo-status-bar';
import { type ComponentRef, useRef } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { CheckField } from '@/components/organism/forms/CheckField';
import { FormField } from '@/components/organism/forms/FormField';
import { ChoiceField } from '@/components/organism/forms/FormFields';
import { NameFields } from '@/components/organism/forms/NameFields';
import { useWasFilled } from '@/components/organism/forms/useForm';
import { Image } from '@/components/organism/Image';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { ProfilePicture } from '@/components/organism/ProfilePicture';
import { Text } from '@/components/organism/Text';
import { TextField } from '@/components/organism/TextField';
import { settings } from '@/config/settings';
import { color, space, type } from '@/config/theme';
import { useTrait } from '@/config/traits';
import type { ScreenProps } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { BirthAndGender } from './BirthAndGender';
import { type BioData, bioDataForms, noApp } from './bioData';
import { useAccountForm } from './useAccountForm';
import { useSubApps } from './useSubApps';

/**
 * The page can be opened only under route names that are keys of `bioDataForms`, so looking up the
 * variant by `route.name` finds one.
 */
type Props = ScreenProps<keyof typeof bioDataForms>;

/**
 * Decides only how the button looks in the variant with a date of birth; it doesn't stop the
 * sending. Empty texts count as missing, and so does a consent that isn't ticked. The gender isn't
 * looked at.
 */
const isFilled = ({ firstName, lastName, email, dob, checked }: BioData) =>
  Boolean(firstName && lastName && email && dob && checked);

/** Completes a new account; the route's name says which edition's form it shows. */
export function FirstBioDataPage({ route, navigation }: Props) {
  const t = useText('firstBioDataPage');
  // The phone field takes its label from the texts of the sign-up page, where the number was
  // entered.
  const signUp = useText('FormSignUp');
  const way = bioDataForms[route.name];
  const { subApps, isLoading, ensure } = useSubApps();
  // With this trait the form offers the apps, headed by the `noApp` entry. An app without a `name`
  // is listed by its `appName`: `{ appName: 'a' }` gives both the value and the label 'a'. With a
  // `name` of 'B' the label is 'B', but the value stays 'a'.
  const hasSubApps = useTrait('subApps');
  const account = useAccountForm(way, route.params.user, subApps);
  const { form } = account;
  const wasFilled = useWasFilled(form, isFilled);
  // Lets the name fields pass the focus on to the e-mail field through `goOn`.
  const email = useRef<ComponentRef<typeof TextInput>>(null);
  const isBusy = account.isBusy || isLoading;
  // The variant with a date of birth has fixed Indonesian words for the photo menu; the other one
  // follows the user's language.
  const sheet = way.withDob
    ? { takePhoto: 'Ambil Foto', chooseAlbum: 'Pilih dari Album', cancel: 'Batal' }
    : { takePhoto: t('takePhoto'), chooseAlbum: t('chooseAlbum'), cancel: t('cancel') };

  return (
    <FormPage underStatusBar>
      <StatusBar style="dark" />
      <View>
        <Text role="heading" style={styles.title}>
          Daftar OVRA Wallet
        </Text>
        <Text style={styles.subtitle}>Buat akun baru</Text>
      </View>
      <ProfilePicture image={account.imgProfile} onEdit={() => void account.changePhoto(sheet)} />
      <NameFields form={form} goOn={() => email.current?.focus()} />
      <FormField
        form={form}
        name="email"
        isNeeded
        ref={email}
        label={t('emailAddress')}
        placeholder={t('emailAddress')}
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="email"
        keyboardType="email-address"
      />
      <TextField
        label={signUp('cellPhone')}
        value={account.phoneNumber}
        editable={false}
        placeholder="Masukkan nomor telepon"
      />
      {way.withDob && <BirthAndGender form={form} />}
      {hasSubApps && (
        <ChoiceField
          form={form}
          name="appVariantSelected"
          label="Select app"
          options={[
            { value: noApp, label: 'Select app' },
            ...subApps.map(({ appName = '', name = appName }) => ({ value: appName, label: name })),
          ]}
        />
      )}
      <CheckField
        form={form}
        name="checked"
        label="Dengan ini anda telah setuju dengan Syarat & Kententuan"
        disabled={isBusy}
      >
        <Text style={styles.terms}>
          Dengan ini anda telah setuju dengan
          <Text role="link" onPress={() => navigation.navigate('PdfViewerScreen', { url: settings.links.terms ?? '' })}>
            <Text style={styles.link}> Syarat </Text>&<Text style={styles.link}> Kententuan </Text>
          </Text>
          yang berlaku seba pengguuna OVRA Wallet
        </Text>
      </CheckField>
      <Button
        title={way.withDob ? 'Confirm' : t('confirm')}
        onPress={() => {
          // Both run at each press. `ensure` comes first but isn't awaited, so the validation
          // starts in the same press.
          ensure();
          account.onValidation();
        }}
        look={way.withDob && !wasFilled ? 'quiet' : 'filled'}
      />
      <View style={styles.footer}>
        <Text style={styles.subtitle}>Powered by OVRA</Text>
        <Image source={require('@/resource/icons/ic_ovra_red2.png')} style={styles.ovra} resizeMode="contain" alt="" />
      </View>
      <ModaLoading isVisible={isBusy} desc="loading..." />
    </FormPage>
  );
}

/**
 * `link` adds only colour and weight; nested in `terms`, the linked words take their size from the
 * text around them.
 */
const styles = StyleSheet.create({
  title: { ...type.title, color: color.text, textAlign: 'center' },
  subtitle: { ...type.label, color: color.muted, textAlign: 'center' },
  terms: { ...type.label, color: color.text },
  link: { color: color.danger, fontWeight: 'bold' },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  ovra: { width: 24, height: 24 },
});
