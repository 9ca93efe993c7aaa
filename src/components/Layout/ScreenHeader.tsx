import type { ReactNode } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import type { LogoPlace } from '@/config/logoBoxes';
import { color, space, type } from '@/config/theme';
import { EditionLogo } from '../organism/EditionLogo';
import type { IconName } from '../organism/Icon';
import { IconButton } from '../organism/IconButton';

type Props = {
  /** In place of the logo; the empty text leaves the middle empty. */
  title?: string;
  titleStyle?: TextStyle;
  logo?: LogoPlace;
  left?: ReactNode;
  right?: ReactNode;
  /** The left side has words: the middle is what remains beside them. */
  isLeftWide?: boolean;
  background?: string;
};

/** The flat bar on top of a page: the edition's colour, the logo or a title in the middle. */
export function ScreenHeader({ title, titleStyle, logo = 'header', left, right, isLeftWide, background }: Props) {
  const { themeColor } = useEdition();
  const { top } = useSafeAreaInsets();
  return (
    <View role="banner" style={{ backgroundColor: background ?? themeColor, paddingTop: top }}>
      <View style={styles.bar}>
        <View style={[styles.middle, isLeftWide && styles.beside]} pointerEvents="none">
          {/* On a light ground the white mark would vanish. */}
          {title === undefined && <EditionLogo place={logo} tint={background ? themeColor : undefined} />}
          {!!title && (
            <Text role="heading" numberOfLines={1} style={[styles.title, titleStyle]}>
              {title}
            </Text>
          )}
        </View>
        <View style={styles.side}>{left}</View>
        <View style={styles.side}>{right}</View>
      </View>
    </View>
  );
}

type HeaderButtonProps = {
  icon?: IconName;
  label: string;
  text?: string;
  color?: string;
  textColor?: string;
  onPress: () => void;
};

/** A glyph in the bar, with a word behind it where the page has one. */
export const HeaderButton = ({
  icon = 'arrow-left',
  label,
  text,
  color: ink = 'white',
  textColor,
  onPress,
}: HeaderButtonProps) => (
  <View style={styles.button}>
    <IconButton icon={icon} label={label} color={ink} onPress={onPress} />
    {text ? <Text style={[styles.label, { color: textColor ?? ink }]}>{text}</Text> : null}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 4,
  },
  middle: {
    position: 'absolute',
    left: 56,
    right: 56,
    top: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
  },
  beside: { left: 190, right: space.l },
  title: { ...type.heading, color: color.white, textAlign: 'center' },
  side: { flexDirection: 'row', alignItems: 'center', minWidth: 44 },
  button: { flexDirection: 'row', alignItems: 'center' },
  label: { ...type.heading },
});
