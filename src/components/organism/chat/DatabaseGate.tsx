import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChatService } from '@/chat/ChatService';
import { color, space, type } from '@/config/theme';
import { useDatabaseState } from '@/database/AppDatabase';
import { useText } from '@/translations/useText';
import { Button } from '../Button';
import { Text } from '../Text';

/** Shows the chats, or says why there are none when the phone's database can't be used. */
export function DatabaseGate({ children }: { children: ReactNode }) {
  const t = useText('app');
  const state = useDatabaseState();
  if (state !== 'busy' && state !== 'failed') return children;
  return (
    <View role="alert" style={styles.space}>
      <Text style={styles.text}>{t(state === 'busy' ? 'chatElsewhere' : 'chatDamaged')}</Text>
      <Button title={t('tryAgain')} look="outlined" onPress={() => void ChatService.connect()} />
    </View>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1, justifyContent: 'center', padding: space.xl, gap: space.l },
  text: { ...type.body, color: color.text, textAlign: 'center' },
});
