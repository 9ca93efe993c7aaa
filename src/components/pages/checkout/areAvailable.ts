import { unlessLeft } from '@/api/asker';
import { call, messageOf } from '@/api/call';
import { at } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import type { Half } from '@/components/organism/market/halves';
import { alert } from '@/platform/notices';

/** Whether the service would sell the goods in the cart as they are. If not, the user is told why. */
export async function areAvailable(half: Half): Promise<boolean> {
  const reply = await call('market.verifyForCheckout', { body: { productsFrom: half } }).catch(unlessLeft);
  if (at(reply, 'success') === true) return true;
  if (reply === undefined) tellFailure({ is: 'unclear' });
  else alert('', messageOf(reply) || 'Something went wrong');
  return false;
}
