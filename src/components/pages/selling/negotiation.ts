import { at } from '@/api/read';
import { ChatService } from '@/chat/ChatService';
import { shareCard } from '@/chat/shareCard';
import { productCard } from '@/components/organism/chat/cards';
import { createGroup } from '@/components/organism/chat/createGroup';
import type { Product } from '@/components/organism/market/product';
import { AppDatabase } from '@/database/AppDatabase';
import { stateIs } from '@/store/stateIs';
import { store } from '@/store/store';

const me = () => store.getState().userData.user.username ?? '';

function fieldsOf(customFields: unknown): unknown {
  try {
    return JSON.parse(String(customFields));
  } catch {
    return undefined;
  }
}

/** In ms: right after a sign-in the phone has no rooms yet. */
const LONGEST_WAIT = 10_000;

/** The room in which buyer and seller talk about a product's price; `undefined` if there is none yet. */
export async function findRoom({ _id }: Product): Promise<string | undefined> {
  const areRead = await stateIs(({ rooms, auth }) => rooms.roomPresent || auth.isLoggedInSdk, LONGEST_WAIT);
  if (!areRead) throw new Error('No rooms have come');
  const groups = await AppDatabase.active.fetch('subscriptions', {
    where: { open: true, t: 'p' },
    newest: 'roomUpdatedAt',
  });
  const room = groups.findLast(({ customFields, roomType }) => {
    const fields = !roomType && fieldsOf(customFields);
    return at(fields, 'makeOffer') === true && at(fields, 'offeredBy') === me() && at(fields, 'product') === _id;
  });
  return room?.rid;
}

/** Makes that room, with a card of the product in it. */
export async function openRoomFor(product: Product, name: string) {
  const request = {
    name,
    users: [product.shop.username],
    type: true,
    readOnly: false,
    broadcast: false,
    customFields: { groupName: name, makeOffer: true, product: product._id, offeredBy: me() },
  };
  const made = await createGroup(request);
  if (made.is !== 'done') return made;
  // A card that can't be sent waits in the room to be sent again.
  await shareCard(made.group.rid, productCard(product, 'minimart')).catch(() => undefined);
  return made;
}

export const roomPicture = (rid: string) =>
  `${ChatService.QuorinChatURL}/roomavatar/${rid}?T=${encodeURIComponent(new Date().toISOString())}&format=png&height=15&width=15`;
