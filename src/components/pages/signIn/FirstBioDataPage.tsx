import { StatusBar } from 'expo-status-bar';
import { type ComponentRef, useRef, useState } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Checkbox } from '@/components/organism/Checkbox';
import { Choice } from '@/components/organism/Choice';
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
import { type BioData, forms, noApp } from './bioData';
import { useAccountForm } from './useAccountForm';
import { useSubApps } from './useSubApps';

type Props = ScreenProps<keyof typeof forms>;

const isFilled = ({ firstName, lastName, email, dob, checked }: BioData) =>
  Boolean(firstName && lastName && email && dob && checked);

/** Completes a new account; the route's name says which edition's form it shows. */
export function FirstBioDataPage({ route, navigation }: Props) {
  const t = useText('firstBioDataPage');
  const signUp = useText('FormSignUp');
  const form = forms[route.name];
  const { subApps, isLoading, ensure } = useSubApps();
  const hasSubApps = useTrait('subApps');
  const account = useAccountForm(form, route.params.user, subApps);
  const { data, flags, change } = account;
  // Once everything was filled in, the button keeps its colour.
  const [dataFilled, setDataFilled] = useState(false);
  if (!dataFilled && isFilled(data)) setDataFilled(true);

  const lastName = useRef<ComponentRef<typeof TextInput>>(null);
  const email = useRef<ComponentRef<typeof TextInput>>(null);
  const isBusy = account.isBusy || isLoading;
  const sheet = form.withDob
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
      <TextField
        label={t('firstName')}
        placeholder={t('firstName')}
        value={data.firstName}
        onChangeText={firstName => change({ firstName })}
        error={flags.name && !data.firstName.trim()}
        autoCapitalize="none"
        autoComplete="given-name"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => lastName.current?.focus()}
      />
      <TextField
        ref={lastName}
        label={t('lastName')}
        placeholder={t('lastName')}
        value={data.lastName}
        onChangeText={text => change({ lastName: text })}
        error={flags.name && !data.lastName.trim()}
        autoCapitalize="none"
        autoComplete="family-name"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => email.current?.focus()}
      />
      <TextField
        ref={email}
        label={t('emailAddress')}
        placeholder={t('emailAddress')}
        value={data.email}
        onChangeText={text => change({ email: text })}
        error={flags.email}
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
      {form.withDob && <BirthAndGender data={data} change={change} error={flags.dob} />}
      {hasSubApps && (
        <Choice
          label="Select app"
          options={[
            { value: noApp, label: 'Select app' },
            ...subApps.map(({ appName = '', name = appName }) => ({ value: appName, label: name })),
          ]}
          value={data.appVariantSelected}
          onChoose={appVariantSelected => change({ appVariantSelected })}
        />
      )}
      <Checkbox
        label="Dengan ini anda telah setuju dengan Syarat & Kententuan"
        checked={data.checked}
        onChange={checked => change({ checked })}
        error={!form.withDob && flags.terms}
        disabled={isBusy}
      >
        <Text style={styles.terms}>
          Dengan ini anda telah setuju dengan
          <Text role="link" onPress={() => navigation.navigate('PdfViewerScreen', { url: settings.links.terms ?? '' })}>
            <Text style={styles.link}> Syarat </Text>&<Text style={styles.link}> Kententuan </Text>
          </Text>
          yang berlaku seba pengguuna OVRA Wallet
        </Text>
      </Checkbox>
      <Button
        title={form.withDob ? 'Confirm' : t('confirm')}
        onPress={() => {
          ensure();
          account.onValidation();
        }}
        look={form.withDob && !dataFilled ? 'quiet' : 'filled'}
      />
      <View style={styles.footer}>
        <Text style={styles.subtitle}>Powered by OVRA</Text>
        <Image source={require('@/resource/icons/ic_ovra_red2.png')} style={styles.ovra} resizeMode="contain" alt="" />
      </View>
      <ModaLoading isVisible={isBusy} desc="loading..." />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  title: { ...type.title, color: color.text, textAlign: 'center' },
  subtitle: { ...type.label, color: color.muted, textAlign: 'center' },
  terms: { ...type.label, color: color.text },
  link: { color: color.danger, fontWeight: 'bold' },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.s },
  ovra: { width: 24, height: 24 },
});
