import { type ComponentRef, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { ChatService } from '@/chat/ChatService';
import { playSound } from '@/chat/playSound';
import { IconButton } from '@/components/organism/IconButton';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, noOutline, space, type } from '@/config/theme';
import { toast } from '@/platform/notices';
import { store, useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';

/** The others see somebody typing for five seconds; told any sooner, the end of the first notice would hide the next. */
const TELL_AGAIN = 5000;

/** Writes into a room. */
export function Composer({ rid }: { rid: string }) {
  const t = useText('app');
  const chat = useText('chatPage');
  const { themeColor } = useEdition();
  const { username = '', id } = useAppSelector(({ userData }) => userData.user);
  const [text, setText] = useState('');
  const input = useRef<ComponentRef<typeof TextInput>>(null);
  const toldAt = useRef(0);

  const tellTyping = (status: boolean) => {
    toldAt.current = status ? Date.now() : 0;
    ChatService.watchUserTyping({ rid, username, status });
  };

  const change = (next: string) => {
    setText(next);
    if (next && Date.now() - toldAt.current > TELL_AGAIN) tellTyping(true);
  };

  const giveBack = (message: string) => {
    setText(newer => (newer ? `${message}\n${newer}` : message));
    toast(t('notStored'), 'long');
  };

  const send = () => {
    // The keyboard stays for the next message.
    input.current?.focus();
    const message = text.trim();
    if (!message) return;
    setText('');
    tellTyping(false);
    void ChatService.sendMessage(rid, message, username, id).then(isStored => isStored || giveBack(message));
    if (store.getState().userData.chatSound) playSound('msgsent.mp3');
  };

  return (
    <View style={styles.bar}>
      <View style={styles.box}>
        {/* The field is as high as its text: a browser's own one isn't. */}
        <Text style={[styles.words, styles.measure]} aria-hidden>
          {`${text} `}
        </Text>
        <TextInput
          ref={input}
          value={text}
          onChangeText={change}
          multiline
          placeholder={chat('inputBar')}
          aria-label={chat('inputBar')}
          placeholderTextColor={color.faint}
          style={[styles.words, styles.input]}
        />
      </View>
      <IconButton
        icon="send"
        label={t('send')}
        size={22}
        color={color.white}
        disabled={!text.trim()}
        onPress={send}
        style={[styles.send, { backgroundColor: themeColor }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'flex-end', gap: space.s, padding: space.s },
  box: {
    flex: 1,
    borderRadius: 22,
    overflow: 'hidden',
    backgroundColor: color.surface,
    borderWidth: 1,
    borderColor: color.line,
  },
  words: { ...type.body, paddingVertical: 10, paddingHorizontal: space.l, color: color.text },
  measure: { minHeight: 42, maxHeight: 120, opacity: 0 },
  input: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, ...noOutline },
  send: { borderRadius: 22 },
});
