import { StyleSheet } from 'react-native';
import { Icon, type IconName } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { color, radius, type } from '@/config/theme';
import type { Look } from './looks';
import type { SaidMessage } from './message';

/** The parts that all panels of messages share. */

const stateIcons: Record<SaidMessage['state'], IconName | undefined> = {
  sending: 'clock-outline',
  sent: 'check',
  read: 'check-all',
  // A failed message has its own mark, beside the bubble.
  failed: undefined,
};

/** The blank behind the name keeps it apart from the text, for users who press messages by voice. */
export const Author = ({ said: { kind, author }, look }: { said: SaidMessage; look: NonNullable<Look['author']> }) => (
  <Text numberOfLines={1} style={panelStyles.author}>
    {`${kind === 'film' || kind === 'file' ? look.beforeFiles : look.before}${author} `}
  </Text>
);

export function TimeLine({ said, look, style }: { said: SaidMessage; look: Look; style?: object }) {
  const icon = look.showsState && stateIcons[said.state];
  return (
    <Text style={[panelStyles.time, style]}>
      {said.time}
      {icon && ' '}
      {icon && <Icon name={icon} size={14} color={icon === 'check-all' ? '#2f74c0' : color.muted} />}
    </Text>
  );
}

export const panelStyles = StyleSheet.create({
  panel: {
    flexShrink: 1,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.m,
    paddingHorizontal: 10,
    paddingVertical: 6,
  },
  words: { ...type.body, lineHeight: 20, color: '#222222' },
  time: { ...type.small, color: color.muted, textAlign: 'right' },
  author: { ...type.label, flexShrink: 1, fontWeight: '700', color: '#333333' },
});
