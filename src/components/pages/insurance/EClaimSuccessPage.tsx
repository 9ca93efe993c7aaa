/*
 * Shows one closing message on a card, chosen from the route parameters. A claim gets a single
 * fixed sentence; a payment gets its confirmation and then either the policy number or a pointer
 * to the insurance list. The one way on that the page itself offers is the button, which opens the
 * FenvikHome tab.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Icon } from '@/components/organism/Icon';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { openTab } from '@/navigation/go';

/**
 * Each field may be left out, and so may the whole object. A caller that passes nothing gets the
 * payment message without a number.
 */
export type SuccessParams = { isClaimInsurance?: boolean; policyNumber?: string; noBackIcon?: boolean };

const GREEN = '#4FB618';
/** The same colour, dark enough for text. */
const INK = '#2f7a0b';

/** Says that a policy was paid, or that a claim has arrived. */
export function EClaimSuccessPage({ route }: { route: { params?: SuccessParams } }) {
  // The defaults stand in for missing fields, and `?? {}` for missing parameters, without which
  // destructuring would throw. An empty policyNumber is falsy, so it leads to the same text as no
  // number at all.
  const { isClaimInsurance = false, policyNumber = '' } = route.params ?? {};
  const { themeColor } = useEdition();
  return (
    <View style={[styles.frame, { backgroundColor: themeColor }]}>
      <View style={styles.card}>
        <View style={styles.middle}>
          <Icon name="check-circle" size={96} color={GREEN} />
          <Text role="heading" style={styles.success}>
            Success
          </Text>
          {isClaimInsurance ? (
            <Text style={[styles.text, { color: themeColor }]}>
              Data klaim Telah Berahsil Di Simpkan Klaim Anda Akan Proses
            </Text>
          ) : (
            <>
              <Text style={[styles.text, { color: INK }]}>Your payment has been made.</Text>
              {policyNumber ? (
                <>
                  <Text selectable style={styles.number}>{`Your Policy Number ${policyNumber}`}</Text>
                  <Text style={styles.text}>Have this to hand when you call us.</Text>
                </>
              ) : (
                <Text style={styles.text}>For more details please check insurance list.</Text>
              )}
            </>
          )}
        </View>
        <Button title="Menu" onPress={() => openTab('FenvikHome')} />
      </View>
    </View>
  );
}

/**
 * `middle` takes all the height that is left, which keeps the button at the foot of the card. The
 * colour in `text` is a fallback: an inline colour comes later in the style array and wins.
 */
const styles = StyleSheet.create({
  frame: { flex: 1, paddingHorizontal: space.s },
  card: {
    flex: 1,
    padding: space.xl,
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    backgroundColor: color.surface,
  },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l },
  success: { fontSize: 32, lineHeight: 40, fontWeight: '700', color: INK },
  text: { ...type.body, textAlign: 'center', color: color.text },
  number: { ...type.heading, fontWeight: '700', textAlign: 'center', color: color.text },
});
