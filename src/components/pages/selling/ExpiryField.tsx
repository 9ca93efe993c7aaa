/*
 * Connects the form's `expiryDate` entry to a date picker. The chosen day passes through
 * `expiryFor` and is stored as ISO text, which is turned back into a local date and time for
 * display.
 */
import { DateField } from '@/components/organism/forms/DateField';
import { Marked } from '@/components/organism/forms/Marked';
import { type EntryOf, useEntry } from '@/components/organism/forms/useForm';
import { useLanguage } from '@/platform/locale/language';
import { useText } from '@/translations/useText';
import { expiryFor, tomorrow } from './expiry';

/**
 * Months count from 0 in `Date`, so this is 1 February 2050, at midnight local time.
 */
const LAST = new Date(2050, 1, 1);

/** The field for the date until which something is for sale. */
export function ExpiryField({ form }: { form: EntryOf<'expiryDate', string> }) {
  const t = useText('ListingDetails');
  const language = useLanguage();
  const { value, mark } = useEntry(form, 'expiryDate');
  return (
    <Marked mark={mark}>
      <DateField
        label={t('expiryDate')}
        isRequired
        placeholder={t('selectDate')}
        value={value && new Date(value).toLocaleString(language)}
        error={mark > 0}
        onChoose={date => form.put('expiryDate', expiryFor(date).toISOString())}
        minimumDate={tomorrow()}
        maximumDate={LAST}
      />
    </Marked>
  );
}
