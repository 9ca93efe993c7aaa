import { Text } from '@/components/organism/Text';
import { color } from '@/config/theme';
import { copy } from '@/platform/clipboard';
import { alert } from '@/platform/notices';

const copyId = async (ovraId: string) => {
  await copy(ovraId);
  alert('', 'Berhasil di salin');
};

/** A number within a sentence, to type at the bank. A press copies it. */
export const WalletIdCopy = ({ ovraId }: { ovraId: string }) => (
  <Text
    role="link"
    aria-label={`Salin ${ovraId}`}
    onPress={() => void copyId(ovraId)}
    style={{ color: color.danger, fontWeight: '700', textDecorationLine: 'underline' }}
  >
    {ovraId}
  </Text>
);
