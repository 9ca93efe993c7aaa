/*
 * Draws a floating arrow button for moving between steps. The one prop `leads` picks the side, the
 * arrow and the spoken label together, so they can't contradict each other. Its absolute position
 * takes no room in the layout, so the page beneath has to leave space at its own bottom.
 */
import { Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/organism/Icon';
import { useEdition } from '@/config/edition';
import { color } from '@/config/theme';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { words } from './words';

/** A round button that leads on, in the right corner of a page, or back, in the left one. */
export function RoundButton({ leads, onPress }: { leads: 'on' | 'back'; onPress: () => void }) {
  const t = useText('app');
  const say = useWords(words);
  const { themeColor } = useEdition();
  return (
    <Pressable
      role="button"
      aria-label={leads === 'on' ? say('next') : t('back')}
      onPress={onPress}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: themeColor },
        leads === 'on' ? { right: MARGIN } : { left: MARGIN },
        pressed && styles.pressed,
      ]}
    >
      <Icon name={leads === 'on' ? 'arrow-right' : 'arrow-left'} color={color.white} />
    </Pressable>
  );
}

/**
 * Used for the bottom and the side alike. It may stand below the component because it is read only
 * when the button is drawn, after the module has loaded.
 */
const MARGIN = 30;

/**
 * The radius is half of the 60 by 60 box, which makes it a circle; a new size needs a new radius.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    bottom: MARGIN,
    width: 60,
    height: 60,
    borderRadius: 30,
    alignItems: 'center',
    justifyContent: 'center',
    elevation: 4,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)',
  },
  pressed: { opacity: 0.8 },
});
