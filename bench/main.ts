// Measures what users feel: all of it, or what is named (`npm run bench startUp`).
import { chat } from './chat.ts';
import { checkout } from './checkout.ts';
import { feed } from './feed.ts';
import { print } from './figures.ts';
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

const benches = {
  startUp,
  feed,
  chat,
  rooms,
  wallet,
  scan,
  goods,
  news,
  films,
  market,
  checkout,
  orders,
  products,
  selling,
  tracing,
  insurance,
};

const asked = process.argv.slice(2);
for (const [name, measure] of Object.entries(benches)) {
  if (asked.length && !asked.includes(name)) continue;
  for (const figure of await measure()) print(figure);
}
