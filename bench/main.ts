// Measures what users feel: all of it, or what is named (`npm run bench startUp`).
import { chat } from './chat.ts';
import { checkout } from './checkout.ts';
import { feed } from './feed.ts';
import { legend, print } from './figures.ts';
import { films } from './films.ts';
import { goods } from './goods.ts';
import { insurance } from './insurance.ts';
import { market } from './market.ts';
import { news } from './news.ts';
import { orders } from './orders.ts';
import { products } from './products.ts';
import { rooms } from './rooms.ts';
import { scan } from './scan.ts';
import { selling } from './selling.ts';
import { startUp } from './startUp.ts';
import { tracing } from './tracing.ts';
import { wallet } from './wallet.ts';

/** What users feel first, and most often, stands first. */
const benches = {
  startUp,
  feed,
  products,
  orders,
  rooms,
  market,
  checkout,
  wallet,
  goods,
  news,
  scan,
  selling,
  insurance,
  films,
  tracing,
  chat,
};

const asked = process.argv.slice(2);
console.log(legend);
for (const [name, measure] of Object.entries(benches)) {
  if (asked.length && !asked.includes(name)) continue;
  for (const figure of await measure()) print(figure);
}
