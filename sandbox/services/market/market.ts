/*
 * Sets up the buyers' side of the market by handing the sandbox to each part, then adds control
 * routes that read and change products directly, without the checks a seller's form goes through.
 * A change can reach the product, its variants or both, depending on whether a variantId is sent.
 */
import { number, text } from '../../../src/api/read.ts';
import { reply } from '../../calls.ts';
import { newId } from '../../ids.ts';
import type { Sandbox } from '../../sandbox.ts';
import { addresses } from './addresses.ts';
import { cart } from './cart.ts';
import { lists } from './lists.ts';
import { orders } from './orders/orders.ts';
import { pages } from './pages.ts';
import { photoSearch } from './photoSearch.ts';
import { pictures } from './pictures.ts';
import type { Piece } from './products.ts';

/** The fields that change a product's price and stock, for all of its variants. */
const pieceFields = ['original_price', 'base_price', 'discount_price', 'quantity', 'isSoldOut'] as const;

/** The marketplace for buyers. */
export function market(sandbox: Sandbox) {
  for (const part of [lists, pages, cart, addresses, orders, pictures, photoSearch]) part(sandbox);
  const { control } = sandbox;

  control('GET', '/sandbox/products', () =>
    Response.json(
      sandbox
        .market()
        .all()
        .map(product => sandbox.market().recordOf(product)),
    ),
  );

  /** Changes a product, or adds that many copies of the existing ones. */
  control('POST', '/sandbox/products', ({ body }) => {
    const { _id, count, variantId, ...changes } = body;
    const all = sandbox.market().all();
    for (let n = 0; n < (number(count) ?? 0); n++) {
      // Goes round the existing products as often as needed. With none, n % 0 is NaN and model is
      // undefined, which ends the loop.
      const model = all[n % all.length];
      if (!model) break;
      const title = `${model.title} ${n + 1}`;
      sandbox.market().add({ ...model, _id: newId(), title, reviews: new Map(), listedAt: new Date(Date.now() - n) });
    }
    if (_id === undefined) return { success: true };
    const product = sandbox.market().productById(text(_id));
    if (!product) return reply(404, { success: false, message: `No product ${text(_id)}` });
    const chosen = product.variants.filter(variant => variantId === undefined || variant._id === variantId);
    // Only fields that were sent are copied, so the others keep their values.
    const ofPieces = Object.fromEntries(
      pieceFields.flatMap(field => (field in changes ? [[field, changes[field]]] : [])),
    );
    // With a variantId the product itself stays as it is and only that variant takes the price and
    // stock fields.
    Object.assign(product, variantId === undefined ? changes : {});
    for (const variant of chosen) Object.assign(variant, ofPieces satisfies Partial<Record<keyof Piece, unknown>>);
    return { success: true, product: sandbox.market().recordOf(product) };
  });
}
