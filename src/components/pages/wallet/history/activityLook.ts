import dayjs from 'dayjs';
import type { Activity } from '@/components/organism/wallet/activities';
import { color } from '@/config/theme';

type Look = { label: string; sign: string; ink: string };

const looks: Record<string, Look | undefined> = {
  D: { label: 'Transfer', sign: '-', ink: color.danger },
  C: { label: 'Received', sign: '+', ink: color.success },
  S: { label: 'Paid Successfully', sign: '', ink: color.text },
  F: { label: 'Transaction Fail', sign: '', ink: color.text },
};

/** The label, sign and colour of a row, by its type. */
export const activityLookOf = ({ type }: Activity): Look =>
  looks[type] ?? { label: 'Received', sign: '', ink: color.text };

/** The time of a row, by the phone's clock. A text that isn't a date stays as it came. */
export function activityTime({ date }: Activity): string {
  const moment = dayjs(date);
  return date !== '' && moment.isValid() ? moment.format('DD-MM-YYYY, h:mm:ss a') : String(date);
}
