import type { ScreenProps } from '@/navigation/go';
import { alert } from '@/platform/notices';

/** A page that was open over midnight can't sell a trip that began yesterday: the wizard asks for other days. */
export function daysAreOver({ popTo }: Pick<ScreenProps<'InsuranceData'>['navigation'], 'popTo'>) {
  alert('Message', 'Please select journey date range');
  popTo('TravelInfo', { daysAreOver: true });
}
