import { type RootState, store } from '@/store/store';
import { setMerchantUser, setShopKnown, setShopToken } from '@/store/user';
import { asker, forAsker } from './asker';
import { parseAnswer, sendAsApp } from './client';
import { at, isRecord, record, text } from './read';
import type { Answer } from './request';
import { postUrlApi } from './urls';

/** The user's shop as the marketplace describes it; undefined while they have none, or before it was read. */
export function ownShopOf({ userData }: Pick<RootState, 'userData'>): Record<string, unknown> | undefined {
  const { shop } = userData.merchantUser;
  return isRecord(shop) ? shop : undefined;
}

/** A seller's phone number and email: those of their marketplace account, or else of their shop. */
export function sellerContactOf(state: Pick<RootState, 'userData'>) {
  const [account, shop] = [state.userData.merchantUser, ownShopOf(state)];
  return { phone: text(account.phone) || text(shop?.phone), email: text(account.email) || text(shop?.email) };
}

/** Keeps the shop and the token of a reply; false where it holds none. */
export function keepShopOf(reply: unknown): boolean {
  const token = text(at(reply, 'token')) || text(at(reply, 'shop', 'token'));
  if (!token || !isRecord(at(reply, 'shop'))) return false;
  store.dispatch(setMerchantUser(record(reply)));
  store.dispatch(setShopToken(token));
  store.dispatch(setShopKnown(true));
  return true;
}

async function logIn(): Promise<boolean> {
  const { user } = store.getState().userData;
  const email = text(ownShopOf(store.getState())?.email) || text(user.emails?.[0]?.address);
  const body = { email, username: user.username };
  const reply = parseAnswer(
    await forAsker(sendAsApp(postUrlApi('market', 'shopLogin') ?? '', 'POST', '', body, '', '', '')),
  );
  if (at(reply, 'success') !== true) return false;
  if (keepShopOf(reply)) return true;
  // Some answers bring only a token: the shop is the same.
  const token = text(at(reply, 'token'));
  if (token) store.dispatch(setShopToken(token));
  return token !== '';
}

let renewal: { of: string; work: Promise<boolean> } | undefined;

/** Fetches a new token, once for all of a user's calls that wait for it; false where none came. */
function renew(): Promise<boolean> {
  if (renewal?.of === asker()) return renewal.work;
  const own = { of: asker(), work: logIn() };
  renewal = own;
  return own.work.finally(() => {
    if (renewal === own) renewal = undefined;
  });
}

const isExpired = ({ status, body }: Answer) =>
  status === 401 || /"message":\s*"Unauthorized"/.test(body.slice(0, 500));

/**
 * Makes a call again with a new token where its shop token had expired. The service has refused it then, so this is
 * safe.
 */
export async function withShopToken(attempt: () => Promise<Answer>): Promise<Answer> {
  const asked = store.getState().userData.shopToken;
  const answer = await attempt();
  if (!asked || !isExpired(answer)) return answer;
  const hasNew = store.getState().userData.shopToken !== asked || (await renew());
  return hasNew ? attempt() : answer;
}
