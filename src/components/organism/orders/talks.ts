import { text } from '@/api/read';
import { edition } from '@/config/edition';
import { store } from '@/store/store';
import { initChat } from '../chat/initChat';
import { inviteUser } from '../chat/inviteUser';
import type { Order, OrderLine } from './order';

/** The chat knows people by their phone numbers, without the "+". */
const userNameOf = (phone: string) => phone.slice(1);

function invitation(): string {
  const { appName, inviteURlIos, inviteURlAndroid } = edition();
  const about = `Install the ${appName} Application. Chat, News, Covid-19 Update all in one application  `;
  return [about, `Ios Link- ${inviteURlIos} `, `Android Link- ${inviteURlAndroid}`].join('\n');
}

/** Opens the chat with who sells, with words about what was bought. Who isn't there yet is invited. */
export function askSeller({ _id, address }: Order, { shop, product }: OrderLine) {
  const { name, username } = store.getState().userData.user;
  const buyer = address?.fullName || text(name) || text(username);
  const about = `${buyer} just bought your product "${product.title}",please let me know if you have any questions to ask.`;
  return initChat(userNameOf(shop.phone), {
    preText: seller => `Hi ${seller},\n${about}\nOrder id: "${_id}`,
    whenUnknown: userName => inviteUser(userName, invitation()),
  });
}

/** Opens the chat with who has bought. */
export const askBuyer = ({ user }: Order) =>
  initChat(userNameOf(user.phone), { givenName: user.name, whenUnknown: () => undefined });
