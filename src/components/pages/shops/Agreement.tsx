/*
 * Draws a checkbox bound to one of the two yes-or-no entries of a seller form, with text beside it
 * that toggles it as well and an optional link at the end. The form keeps the answer as the string
 * 'true' or 'false', so it is converted on reading and on writing. The registration pages share
 * this box and the function that opens the merchant terms.
 */
import { StyleSheet } from 'react-native';
import { Checkbox } from '@/components/organism/Checkbox';
import type { Form } from '@/components/organism/forms/Form';
import { Marked } from '@/components/organism/forms/Marked';
import { useEntry } from '@/components/organism/forms/useForm';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { settings } from '@/config/settings';
import { color, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import type { SellerEntries } from './entries';

type Props = { form: Form<SellerEntries>; isLocked: boolean };
type FlagProps = Props & {
  name: 'haveCompany' | 'termsAndConditions';
  text: string;
  /** A link behind the text, in the edition's colour. */
  link?: string;
  onLink?: () => void;
};

/** A checkbox whose text can be pressed too. */
export function AgreementBox({ form, isLocked, name, text, link = '', onLink }: FlagProps) {
  const { themeColor } = useEdition();
  const { value, mark } = useEntry(form, name);
  // An entry that was never set counts as unticked, because only the exact string 'true' is on.
  const isOn = value === 'true';
  const set = (on: boolean) => form.put(name, String(on));
  // Locking stops both ways to toggle, the box and its text, but the link can still be opened. The
  // text and link are joined without a space, so the caller has to include one, as in " terms &
  // conditions".
  return (
    <Marked mark={mark}>
      <Checkbox label={`${text}${link}`} checked={isOn} onChange={set} disabled={isLocked} error={mark > 0}>
        <Text style={styles.text} onPress={isLocked ? undefined : () => set(!isOn)}>
          {text}
          {link !== '' && (
            <Text role={onLink && 'link'} style={[styles.link, { color: themeColor }]} onPress={onLink}>
              {link}
            </Text>
          )}
        </Text>
      </Checkbox>
    </Marked>
  );
}

export const openMerchantTerms = () => openPage('PdfViewerScreen', { url: settings.links.merchantTerms ?? '' });

const styles = StyleSheet.create({
  text: { ...type.body, color: color.text, paddingVertical: 4 },
  link: { fontWeight: '600' },
});
