import { Pressable, StyleSheet, View } from 'react-native';
import { useEdition } from '@/config/edition';
import { color, radius, space, type } from '@/config/theme';
import { replaceRoot } from '@/navigation/go';
import { useText } from '@/translations/useText';
import { BackPressHandler } from '../BackPressHandler';
import { Text } from '../Text';
import { Veil } from '../Veil';

/** The answers are the same in every language. */
export type LoginAnswer = 'Iya' | 'Tidak';

type Props = {
  /** Covers a little more than the view around it, for pages that scroll. */
  height?: boolean;
} & ({ isAlert: true; pressHandler: (answer: LoginAnswer) => void } | { isAlert?: false });

/**
 * Stops a guest where an account is needed. With `isAlert` it is a question: it hands the answer to its parent, which
 * also removes it. Without, it leads to the sign-in by itself.
 */
export function LoginRequiredPrompt(props: Props) {
  const t = useText('authRedirect');
  const { themeColor } = useEdition();
  const title = t(props.isAlert ? 'loginRequire' : 'loginFirst');

  const button = (label: string, onPress: () => void) => (
    <Pressable
      key={label}
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Text style={[styles.label, { color: themeColor }]}>{label}</Text>
    </Pressable>
  );

  const veil = (
    <Veil label={title} height={props.height}>
      <Text
        role="heading"
        style={styles.title}
        numberOfLines={props.isAlert ? 1 : undefined}
        adjustsFontSizeToFit={props.isAlert}
      >
        {title}
      </Text>
      {props.isAlert && <Text style={styles.question}>{t('askLogin')}</Text>}
      <View style={styles.buttons}>
        {props.isAlert
          ? [button(t('yes'), () => props.pressHandler('Iya')), button(t('no'), () => props.pressHandler('Tidak'))]
          : button(t('loginNow'), () => replaceRoot('Auth'))}
      </View>
    </Veil>
  );
  if (!props.isAlert) return veil;
  const refuse = () => {
    props.pressHandler('Tidak');
    return true;
  };
  return <BackPressHandler onBack={refuse}>{veil}</BackPressHandler>;
}

const styles = StyleSheet.create({
  title: { ...type.heading, fontWeight: 'bold', color: color.white, textAlign: 'center' },
  question: { ...type.body, color: color.white, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: space.m },
  button: {
    flex: 1,
    minHeight: 44,
    padding: space.s,
    borderRadius: radius.m,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.white,
  },
  pressed: { opacity: 0.8 },
  label: { ...type.body, fontWeight: '600', textAlign: 'center' },
});
