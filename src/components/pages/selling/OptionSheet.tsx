/*
 * Draws a titled bottom sheet with a list of options, of which one is marked as chosen. The caller
 * holds both the choice and whether the sheet is open. A tap reports the option's name and moves
 * the tick only when the caller passes a new `chosen`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { BottomSheet } from '@/components/organism/BottomSheet';
import { IconButton } from '@/components/organism/IconButton';
import { Image } from '@/components/organism/Image';
import { Picture } from '@/components/organism/Picture';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';

/**
 * The name is the label, the React key and the value that is reported, all in one. Names therefore
 * have to be unique within a sheet: two equal ones would both be ticked, and the caller couldn't
 * tell them apart.
 */
type SheetOption = { name: string; description?: string; icon?: string };

type Props = {
  title: string;
  isOpen: boolean;
  options: readonly SheetOption[];
  /**
   * Compared with the names exactly. A text that matches none, such as one in other capitals,
   * leaves the sheet without a tick.
   */
  chosen: string;
  /**
   * Also called for the option that is already chosen. A caller that wants the sheet to close
   * after a choice has to set `isOpen` itself.
   */
  onChoose: (name: string) => void;
  /**
   * Called by the close button and when the sheet is dismissed. The sheet goes away only once
   * `isOpen` becomes false.
   */
  onClose: () => void;
  /** Shown if there are no options. */
  children?: React.ReactNode;
};

/** A sheet of options. It stays open until it is closed. */
export function OptionSheet({ title, isOpen, options, chosen, onChoose, onClose, children }: Props) {
  const t = useText('app');
  return (
    <BottomSheet isVisible={isOpen} label={title} onDismiss={onClose}>
      <View style={styles.head}>
        <IconButton icon="close" label={t('close')} onPress={onClose} />
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      </View>
      <View role="radiogroup" style={styles.options}>
        {options.map(({ name, description, icon }) => (
          <Pressable
            key={name}
            role="radio"
            aria-checked={name === chosen}
            onPress={() => onChoose(name)}
            style={({ pressed }) => [styles.option, pressed && styles.pressed]}
          >
            {icon ? <Picture source={{ uri: icon }} alt="" style={styles.icon} /> : null}
            <View style={styles.texts}>
              <Text style={styles.name}>{name}</Text>
              {description ? <Text style={styles.small}>{description}</Text> : null}
            </View>
            {name === chosen && (
              <Image source={require('@/resource/icons/tick_emoji.png')} alt="" style={styles.tick} />
            )}
          </Pressable>
        ))}
      </View>
      {options.length === 0 && children}
    </BottomSheet>
  );
}

/**
 * An option is at least 56 high and grows with its description, while the tick stays at the right
 * because `texts` takes the free width.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.m },
  title: { ...type.heading, flex: 1, color: color.text },
  options: { paddingBottom: space.l },
  option: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  pressed: { backgroundColor: color.ground },
  icon: { width: 40, height: 40 },
  texts: { flex: 1 },
  name: { ...type.body, fontWeight: '700', color: color.text },
  small: { ...type.label, color: color.muted },
  tick: { width: 22, height: 22 },
});
