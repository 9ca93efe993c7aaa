import { text } from '@/api/read';
import { store } from '@/store/store';
import { initChat } from '../chat/initChat';
import { businessInvitation, inviteUser } from '../chat/inviteUser';
import type { Order, OrderItem } from './order';

/** The chat knows people by their phone numbers, without the "+". */
const userNameOf = (phone: string) => phone.slice(1);

/** Opens the chat with the seller, with a text about the purchase. A seller who doesn't use the app yet is invited. */
export function askSeller({ _id, address }: Order, { shop, product }: OrderItem) {
  const { name, username } = store.getState().userData.user;
  const buyer = address?.fullName || text(name) || text(username);
  const about = `${buyer} just bought your product "${product.title}",please let me know if you have any questions to ask.`;
  return initChat(userNameOf(shop.phone), {
    preText: seller => `Hi ${seller},\n${about}\nOrder id: "${_id}`,
    whenUnknown: userName => inviteUser(userName, businessInvitation()),
  });
}

/** Opens the chat with the buyer. */
export const askBuyer = ({ user }: Order) =>
  initChat(userNameOf(user.phone), { givenName: user.name, whenUnknown: () => undefined });
