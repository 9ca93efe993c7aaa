import { StyleSheet, View } from 'react-native';
import { userAvatar } from '@/api/avatar';
import { Button } from '@/components/organism/Button';
import { Avatar } from '@/components/organism/chat/Avatar';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import type { Recipient } from './recipient';

type Props = { recipient: Recipient; button: string; onPress: () => void; onBack: () => void };

/** The chosen person, with buttons to go on or back. */
export function RecipientHeader({ recipient: { username, name, number }, button, onPress, onBack }: Props) {
  const t = useText('app');
  return (
    <View style={styles.row}>
      <IconButton icon="arrow-left" label={t('back')} onPress={onBack} />
      <Avatar uri={userAvatar(username)} size={44} />
      <View style={styles.texts}>
        <Text style={styles.name} numberOfLines={2}>
          {name}
        </Text>
        <Text style={styles.number} numberOfLines={1}>
          {number}
        </Text>
      </View>
      <Button title={button} onPress={onPress} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingRight: space.l },
  texts: { flex: 1 },
  name: { ...type.body, fontWeight: '600', color: color.text },
  number: { ...type.label, color: color.muted },
  button: { minWidth: 88 },
});
