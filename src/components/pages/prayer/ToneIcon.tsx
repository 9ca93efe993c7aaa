import { Icon, type IconName } from '@/components/organism/Icon';
import { toneIcon } from '@/components/organism/prayer/tones';
import { useEdition } from '@/config/edition';

const glyphs: Record<ReturnType<typeof toneIcon>, IconName> = {
  ban: 'cancel',
  'bell-slash': 'bell-off',
  bell: 'bell',
  'volume-up': 'volume-high',
  'times-circle': 'close-circle',
};

/** The icon for the tone of a prayer's alarm, or for an alarm that is off. */
export function ToneIcon({ tone, isOn }: { tone: string | undefined; isOn: boolean }) {
  const { themeColor } = useEdition();
  return <Icon name={glyphs[toneIcon(tone, isOn)]} size={22} color={themeColor} />;
}
