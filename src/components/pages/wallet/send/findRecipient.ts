import { unlessLeft } from '@/api/asker';
import { type CallOptions, call } from '@/api/call';
import { at, text } from '@/api/read';
import { inviteUser } from '@/components/organism/chat/inviteUser';
import { type OwnPage, pageInFront } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { textOf } from '@/translations/useText';
import type { Recipient } from './recipient';
import type { FoundWallet } from './useRecipientForm';

/** Tells why the person can't be paid, where the wallet gives no reason. */
const tellUnknown = (reply: unknown) =>
  alert(textOf('viewContact', 'error'), reply ? textOf('viewContact', 'errorMsg') : textOf('app', 'noLine'));

const noWallet = 'No ovra Id associated with this username';

/** Offers to invite a person who has no wallet, since they can't be paid without one. */
async function offerInvitation(page: OwnPage, title: string, text: string, { username }: Recipient) {
  if (await page.ask({ title, text, yes: 'OK', no: 'Cancel' }, { waits: true })) await inviteUser(username);
}

type Lookup = {
  name: 'wallet.checkRequest' | 'wallet.ovraId';
  more?: CallOptions;
  /** The part of the reply that describes the person. */
  person: (reply: unknown) => unknown;
  /** The title of the offer to invite them. */
  title: string;
};

/**
 * Finds a person's wallet, with the name that its owner has there; `undefined` without one, and then the user has been
 * told why.
 */
export async function findRecipient(
  recipient: Recipient,
  { name, more, person, title }: Lookup,
): Promise<(FoundWallet & { reply: unknown }) | undefined> {
  const page = pageInFront();
  const query = { username: recipient.username, ...more?.query };
  const reply = await call(name, { ...more, query }).catch(unlessLeft);
  const accountId = text(at(person(reply), 'ovraId'));
  if (accountId) return { accountId, name: text(at(person(reply), 'name')), reply };
  const message = at(reply, 'message');
  const words = text(at(message, 'id'));
  if (words) await alert('Error', words);
  else if (message === noWallet) void offerInvitation(page, title, noWallet, recipient);
  else await tellUnknown(reply);
  return undefined;
}

/** The same for a number in the phone book whose owner doesn't use the app. */
export async function findStranger(recipient: Recipient): Promise<FoundWallet | undefined> {
  const page = pageInFront();
  const query = { username: recipient.username, walletTransferCheck: true };
  const reply = await call('wallet.ovraId', { query }).catch(unlessLeft);
  const user = at(reply, 'success') === true ? at(reply, 'user') : undefined;
  const [code, accountId] = [text(at(user, 'responseCode')), text(at(user, 'ovraId'))];
  if (code === '0000' && accountId) return { accountId, name: text(at(user, 'customer', 'name')) };
  const words = text(at(reply, 'user', 'responseMessage', 'id'));
  if (code === '5000') void offerInvitation(page, 'Error', 'No ovra Id associated with this number', recipient);
  else if (words) await alert('Error', words);
  else await tellUnknown(reply);
  return undefined;
}
