import { StyleSheet, View } from 'react-native';
import { at, record, text } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Waiting } from '@/components/Layout/Waiting';
import { Button } from '@/components/organism/Button';
import { Checkbox } from '@/components/organism/Checkbox';
import { LoadFailure } from '@/components/organism/LoadFailure';
import { useReply } from '@/components/organism/loading/useReply';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { askCustomer } from '@/components/organism/wallet/customer';
import { upgradePage } from '@/components/organism/wallet/pageFromWallet';
import { color, fieldFrame, space, type } from '@/config/theme';
import { usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { useText } from '@/translations/useText';

/** The wallet's record of the user. For numbers from abroad there is none. */
async function loadProfile(): Promise<Record<string, unknown> | undefined> {
  const reply = await askCustomer();
  if (at(reply, 'responseMessage', 'en') === 'SUCCESS') return record(at(reply, 'customer'));
  if (at(reply, 'message', 'en') !== 'Invalid Phone No') return undefined;
  alert(
    'Maaf! Anda tidak dapat menyelesaikan profil',
    'Silakan gunakan nomor bahasa Indonesia untuk melengkapi profil.',
  );
  return {};
}

/** The user's profile at the wallet's provider, with the way to an upgraded account. */
export function ProfileScreen() {
  const t = useText('profile');
  const { data, isLoading, reload } = useReply(loadProfile);
  const { isBusy, busy } = useBusy();
  const page = usePage();
  const upgrade = async () => {
    const url = await upgradePage();
    if (url) page.open('WebViewScreen', { url, title: 'KYC' });
  };

  if (!data) return isLoading ? <Waiting /> : <LoadFailure ground="light" onRetry={reload} />;
  const gender = text(data.gender);
  return (
    <FormPage>
      <Known label={t('fullName')} value={data.name} />
      <Known label={t('cardType')} value="KTP" />
      <Known label="No ID(KTP/SIM/Passport)" value={data.identityNo} />
      <Known label={t('familyCardNo')} hint="Ada dimana no. kartu keluarga itu?" />
      <Known label={t('address')} value={data.address} />
      <Known label={t('placeOfBirth')} value={data.placeOfBirth} />
      <Known label={t('dob')} value={data.dateOfBirth} />
      <View style={styles.pair}>
        <Tick label={t('male')} isOn={gender === 'M'} />
        <Tick label={t('female')} isOn={gender === 'F'} />
      </View>
      <Known label={t('profession')} value={data.job} />
      {text(data.type) !== 'P' && (
        <Button title="Upgrade" tint="#d9381e" busy={isBusy} onPress={() => void busy(upgrade)} />
      )}
    </FormPage>
  );
}

type KnownProps = { label: string; value?: unknown; hint?: string };

/** A field that only the provider can fill in. */
const Known = ({ label, value, hint }: KnownProps) => (
  <View role="group" aria-label={label} style={styles.field}>
    <Text style={styles.label}>{label}</Text>
    <View style={styles.box}>
      <Text selectable style={styles.value}>
        {text(value)}
      </Text>
    </View>
    {!!hint && <Text style={styles.hint}>{hint}</Text>}
  </View>
);

const Tick = ({ label, isOn }: { label: string; isOn: boolean }) => (
  <View style={styles.tick}>
    <Checkbox disabled label={label} checked={isOn} onChange={() => undefined}>
      <Text style={styles.value}>{label}</Text>
    </Checkbox>
  </View>
);

const styles = StyleSheet.create({
  field: { gap: space.xs },
  label: { ...type.label, fontWeight: '600', color: color.muted },
  box: { ...fieldFrame, paddingVertical: space.s, backgroundColor: color.ground },
  value: { ...type.body, flex: 1, minWidth: 0, color: color.text },
  hint: { ...type.small, color: color.muted },
  pair: { flexDirection: 'row', gap: space.m },
  tick: { flex: 1 },
});
