import { Pressable, StyleSheet, View } from 'react-native';
import { text } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { useContactNames } from '@/chat/ContactNames';
import { pictureAddress } from '@/chat/pictureAddress';
import { Icon, type IconName } from '@/components/organism/Icon';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { type Attachment, MessageStatus } from '@/database/messageShape';
import type { MessageRecord } from '@/database/tables';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { dayLabel } from './dayLabel';
import type { MessageRow } from './messageRows';
import { cleanQuotedText } from './quotedText';
import { systemLine } from './systemLine';

const clock = (moment: Date | null) =>
  moment ? [moment.getHours(), moment.getMinutes()].map(part => String(part).padStart(2, '0')).join(':') : '';

/** A message with the day above it, where a new one begins. */
export function MessageItem({ row, isGroup }: { row: MessageRow; isGroup: boolean }) {
  const { message, startsDay, startsGroup } = row;
  const t = useText('app');
  const nameOf = useContactNames();
  const language = useAppSelector(({ prefrences }) => prefrences.language.iso);
  const ownId = useAppSelector(({ userData }) => userData.user.id);
  const event = systemLine(message, nameOf);
  const isOwn = message.u?._id === ownId;
  const { username = '', name } = message.u ?? {};

  return (
    <View style={[styles.item, startsGroup && styles.apart]}>
      {startsDay && (
        <Text style={styles.line}>
          {dayLabel(message.ts, new Date(), { today: t('today'), yesterday: t('yesterday'), language })}
        </Text>
      )}
      {event !== undefined ? (
        <Text style={styles.line}>{event}</Text>
      ) : isOwn ? (
        <OwnBubble message={message} />
      ) : (
        <View style={[styles.bubble, styles.other]}>
          {isGroup && startsGroup && <Text style={styles.name}>{nameOf(username) ?? (name || username)}</Text>}
          <Content message={message} />
          <Text style={styles.time}>{clock(message.ts)}</Text>
        </View>
      )}
    </View>
  );
}

function OwnBubble({ message }: { message: MessageRecord }) {
  const t = useText('app');
  const { themeColor } = useEdition();
  const failed = message.status === MessageStatus.ERROR;
  const [icon, label]: [IconName, string] =
    message.status === MessageStatus.TEMP
      ? ['clock-outline', t('sending')]
      : message.unread
        ? ['check', t('sent')]
        : ['check-all', t('read')];
  const content = (
    <>
      <Content message={message} />
      <View style={styles.foot}>
        <Text style={styles.time}>{clock(message.ts)}</Text>
        {!failed && (
          <View role="img" aria-label={label}>
            <Icon name={icon} size={14} color={icon === 'check-all' ? themeColor : color.muted} />
          </View>
        )}
      </View>
    </>
  );
  if (!failed) return <View style={[styles.bubble, styles.own]}>{content}</View>;
  return (
    <Pressable role="button" onPress={() => ChatService.resendMessage(message)} style={styles.failed}>
      <View style={[styles.bubble, styles.own]}>{content}</View>
      <View style={styles.foot}>
        <Icon name="alert-circle" size={16} color={color.danger} />
        <Text style={styles.problem}>{t('notSent')}</Text>
      </View>
    </Pressable>
  );
}

function Content({ message }: { message: MessageRecord }) {
  const [attachment] = message.attachments ?? [];
  const words = attachment ? cleanQuotedText(message.msg ?? '') : message.msg;
  return (
    <>
      {attachment && <Carried attachment={attachment} />}
      {words ? (
        <Text selectable style={styles.text}>
          {words}
        </Text>
      ) : null}
    </>
  );
}

/** What a message carries: a picture, a file, or the message that it answers. */
function Carried({ attachment }: { attachment: Attachment }) {
  const t = useText('app');
  const nameOf = useContactNames();
  const { themeColor } = useEdition();
  const user = useAppSelector(({ userData }) => userData.user);
  const { image_url, title, description, author_name } = attachment;
  const author = text(author_name);

  if (text(image_url)) {
    return (
      <>
        <Picture
          source={{ uri: pictureAddress(text(image_url), user) }}
          alt={text(description) || t('photo')}
          contentFit="cover"
          style={styles.picture}
        />
        {text(description) ? <Text style={styles.text}>{text(description)}</Text> : null}
      </>
    );
  }
  if (text(attachment.text)) {
    return (
      <View style={[styles.quote, { borderLeftColor: themeColor }]}>
        <Text style={styles.name}>{nameOf(author) ?? author}</Text>
        <Text numberOfLines={2} style={styles.quoted}>
          {cleanQuotedText(text(attachment.text))}
        </Text>
      </View>
    );
  }
  if (!text(title)) return null;
  return (
    <View style={styles.foot}>
      <Icon name="paperclip" size={18} color={color.muted} />
      <Text numberOfLines={1} style={styles.text}>
        {text(title)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  item: { paddingHorizontal: space.m, paddingTop: 2 },
  apart: { paddingTop: space.s },
  line: {
    ...type.label,
    alignSelf: 'center',
    marginVertical: space.s,
    paddingHorizontal: space.m,
    paddingVertical: 3,
    borderRadius: radius.m,
    overflow: 'hidden',
    color: color.muted,
    backgroundColor: color.line,
    textAlign: 'center',
  },
  bubble: { maxWidth: '82%', paddingHorizontal: space.m, paddingVertical: 6, borderRadius: radius.l, gap: 2 },
  own: { alignSelf: 'flex-end', borderBottomRightRadius: radius.s, backgroundColor: '#DCEBFA' },
  other: { alignSelf: 'flex-start', borderBottomLeftRadius: radius.s, backgroundColor: color.surface },
  name: { ...type.label, fontWeight: '700', color: color.muted },
  text: { ...type.body, color: color.text },
  time: { ...type.small, color: color.muted, textAlign: 'right' },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: space.xs },
  failed: { alignItems: 'flex-end', gap: space.xs },
  problem: { ...type.label, color: color.danger },
  picture: { width: 240, maxWidth: '100%', height: 180, borderRadius: radius.m, backgroundColor: color.line },
  quote: { borderLeftWidth: 3, paddingLeft: space.s, marginVertical: 2 },
  quoted: { ...type.label, color: color.muted },
});
