import type { ScreenProps } from '@/navigation/go';
import { alert } from '@/platform/notices';

/**
 * Sends the buyer back to choose other days: a page that was open over midnight can't sell a trip that began yesterday.
 */
export function daysAreOver({ popTo }: Pick<ScreenProps<'InsuranceData'>['navigation'], 'popTo'>) {
  alert('Message', 'Please select journey date range');
  popTo('TravelInfo', { daysAreOver: true });
}
