/*
 * Shows an overlay that lists the goods out of the courier's reach, with the contact details of
 * customer care from the settings. It keeps no state: the caller decides when it is visible and
 * reacts to OK.
 */
import { StyleSheet } from 'react-native';
import { Button } from '@/components/organism/Button';
import { LongText } from '@/components/organism/LongText';
import { Overlay } from '@/components/organism/Overlay';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, space, type } from '@/config/theme';

/**
 * `productList` holds names ready for display. They are joined by a bare comma, so 'Tea' and
 * 'Rice' read 'Tea,Rice'.
 */
type Props = { isVisible: boolean; onPress: () => void; productList: readonly string[] };

/** Names the goods that the courier can't deliver, and whom to ask for help. */
export function CourierUnreachableNotice({ isVisible, onPress, productList }: Props) {
  const { themeColor } = useEdition();
  const { phone, email } = settings.customerCare;
  return (
    <Overlay isVisible={isVisible} label="NCS" style={[styles.box, { borderColor: themeColor }]}>
      <LongText contentContainerStyle={styles.texts}>
        <Text style={styles.text}>{`Sorry NCS can't reach the delivery area of ${productList.join(',')}`}</Text>
        <Text style={styles.text}>Contact Ovra care for help</Text>
        <Text style={styles.text}>{`phone: ${phone}\ne-mail: ${email}`}</Text>
      </LongText>
      <Button title="OK" look="text" onPress={onPress} style={styles.button} />
    </Overlay>
  );
}

/**
 * The border has its width here but gets its colour in the component, because the theme colour
 * comes from a hook and can't be read in a static sheet.
 */
const styles = StyleSheet.create({
  box: { width: 320, padding: space.l, gap: space.l, borderWidth: 1 },
  texts: { gap: space.l },
  text: { ...type.body, color: color.text, textAlign: 'center' },
  button: { alignSelf: 'flex-end' },
});
