import { type ChangeName, change, messageOf, type Outcome } from '@/api/call';
import { at, text } from '@/api/read';
import { alert, toast } from '@/platform/notices';
import { isWebAddress } from '@/platform/webPage/page';
import { tellFailure } from '../loading/useChange';

/** Why there is no page, in the service's words where it has some. */
function tellWhy(outcome: Outcome) {
  if (outcome.is === 'unclear') tellFailure(outcome);
  else toast(messageOf(outcome.reply) || 'Failed, please try again', 'long');
}

/** The address of a page that the wallet makes for this user alone. Without one the user learns why. */
async function addressFrom(name: ChangeName, field: string, tell = tellWhy): Promise<string | undefined> {
  const outcome = await change(name);
  const url = outcome.is === 'unclear' ? '' : text(at(outcome.reply, field));
  if (isWebAddress(url)) return url;
  tell(outcome);
  return undefined;
}

/** Where the account is upgraded. */
export const upgradePage = () =>
  addressFrom('wallet.requestKyc', 'urlUpgrade', outcome => {
    const isForeign = outcome.is !== 'unclear' && at(outcome.reply, 'message', 'en') === 'Invalid Phone No';
    if (isForeign) alert('Silakan gunakan nomor Indonesia untuk profil ugrade');
    else tellWhy(outcome);
  });

/** Shows the code for paying and withdrawing at a cash desk. */
export const tokenPage = () => addressFrom('wallet.requestToken', 'urlGenerateToken');
