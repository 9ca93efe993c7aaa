/*
 * Answers account and shop requests of the marketplace from the user's own record. One function
 * builds the shop's record for all of them, so the detail, login and mall answers agree. It gives
 * undefined for a user without a shop, and each caller deals with that.
 */
import { text } from '../../src/api/read.ts';
import type { User } from '../people.ts';
import type { Sandbox } from '../sandbox.ts';
import { addressesOf } from './market/addresses.ts';
import { registrations } from './market/registrations.ts';

/** The user's account at the marketplace and the shop that may belong to it. */
export function shop(sandbox: Sandbox) {
  const { users } = sandbox;

  /** The shop's record, with the token for its owner's calls. */
  function shopOf(owner: User) {
    // The stored shop is spread after the personal fields and wins where names coincide; the token
    // comes last, so nothing replaces it.
    const { profile, phone, shop } = owner;
    return (
      shop && {
        _id: `shop-${owner.username}`,
        firstName: profile.firstName,
        lastName: profile.lastName,
        email: profile.emails[0]?.address ?? '',
        phone,
        ...shop,
        token: users.token('shopToken', owner),
      }
    );
  }

  registrations(sandbox, shopOf);

  sandbox.answer('market.getShopDetail', ({ me }) => {
    const { profile, phone, username } = me;
    // Without a shop, the `shop` key is left out of the answer altogether.
    const found = shopOf(me);
    return {
      success: true,
      user: {
        _id: `market-${username}`,
        username,
        name: profile.name,
        email: profile.emails[0]?.address ?? '',
        phone,
        ...addressesOf(me),
        ...(found && { shop: found }),
      },
    };
  });

  sandbox.answer('market.shopDetails', ({ me }) => ({ success: true, shop: shopOf(me) }));

  sandbox.answer('market.shopLogin', ({ body }) => {
    const owner = users.byName(text(body.username));
    const found = owner && shopOf(owner);
    // An unknown username, a user without a shop and a different email all get the same message.
    if (!found || found.email !== text(body.email)) return { success: false, message: 'Shop not found' };
    return { success: true, token: found.token, shop: found };
  });

  sandbox.answer('market.updateToMall', ({ me }) => {
    if (!me.shop) return { success: false, message: 'You have no shop' };
    if (me.shop.shop_account_type !== 'premium')
      return { success: false, message: 'Only premium shops can join the mall' };
    // The change is made on the user's stored shop before the record is built, so the answer
    // already shows `mall`.
    me.shop.shopFor = 'mall';
    return { success: true, message: 'Successfully updated to Mall!!', shop: shopOf(me) };
  });
}
