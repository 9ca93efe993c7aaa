import { type ChangeEndpoint, change, messageOf } from '@/api/call';
import { at, text } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { alert } from '@/platform/notices';
import { isWebAddress } from '@/platform/webPage/page';

/**
 * The address of a page that the wallet makes for this user alone. If there is none, the user is told why; `foreign` is
 * the text for numbers that aren't Indonesian.
 */
async function addressFrom(name: ChangeEndpoint, field: string, foreign?: string): Promise<string | undefined> {
  const outcome = await change(name);
  if (outcome.is === 'unclear') {
    tellFailure(outcome);
    return undefined;
  }
  const { reply } = outcome;
  const url = text(at(reply, field));
  if (isWebAddress(url)) return url;
  if (foreign && at(reply, 'message', 'en') === 'Invalid Phone No') alert(foreign);
  else tellFailure({ is: 'refused', text: messageOf(reply), reply }, 'Failed, please try again');
  return undefined;
}

/** The address of the page that upgrades the account. */
export const upgradePage = () =>
  addressFrom('wallet.requestKyc', 'urlUpgrade', 'Silakan gunakan nomor Indonesia untuk profil ugrade');

/** The address of the page with the code for paying and withdrawing at a cash desk. */
export const tokenPage = () => addressFrom('wallet.requestToken', 'urlGenerateToken');
