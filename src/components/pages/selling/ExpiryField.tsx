import { useState } from 'react';
import { DatePickerModal } from '@/components/organism/DatePickerModal';
import { Marked } from '@/components/organism/forms/Marked';
import { type EntryOf, useEntry } from '@/components/organism/forms/useForm';
import { useLanguage } from '@/platform/locale/language';
import { useText } from '@/translations/useText';
import { expiryFor, tomorrow } from './expiry';
import { PressField } from './PressField';

const LAST = new Date(2050, 1, 1);

/** Until when something is for sale. */
export function ExpiryField({ form }: { form: EntryOf<'expiryDate', string> }) {
  const t = useText('ListingDetails');
  const language = useLanguage();
  const { value, mark } = useEntry(form, 'expiryDate');
  const [isOpen, setOpen] = useState(false);
  const confirm = (date: Date) => {
    form.put('expiryDate', expiryFor(date).toISOString());
    setOpen(false);
  };
  return (
    <Marked mark={mark}>
      <PressField
        label={t('expiryDate')}
        isRequired
        placeholder={t('selectDate')}
        value={value && new Date(value).toLocaleString(language)}
        error={mark > 0}
        onPress={() => setOpen(true)}
      />
      <DatePickerModal
        label={t('expiryDate')}
        showDatePicker={isOpen}
        hideModal={() => setOpen(false)}
        onConfirmClick={confirm}
        minimumDate={tomorrow()}
        maximumDate={LAST}
      />
    </Marked>
  );
}
