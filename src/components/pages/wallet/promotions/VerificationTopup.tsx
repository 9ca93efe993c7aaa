import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import type { ScreenProps } from '@/navigation/go';

/** A picture that shows how to verify the account, or how to top it up. */
export function VerificationTopup({ route }: ScreenProps<'VerificationTopup'>) {
  const isVerification = route.params?.data?.name === 'verification';
  return (
    <View style={styles.page}>
      <Image
        source={
          isVerification ? require('@/resource/banner/verification.webp') : require('@/resource/banner/topup.webp')
        }
        style={styles.picture}
        resizeMode="contain"
        alt={
          isVerification
            ? 'Verifikasi akunmu: siapkan kartu identitas, ambil foto diri, tunggu persetujuan'
            : 'Isi saldo dalam tiga langkah: pilih bank atau minimarket, ikuti petunjuknya, saldo langsung bertambah'
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, picture: { width: '100%', height: '80%' } });
