import type { Sandbox } from './sandbox.ts';
import { chat } from './services/chat/chat.ts';
import { codes } from './services/codes.ts';
import { drawings } from './services/drawings.ts';
import { infoPages } from './services/infoPages.ts';
import { insurance } from './services/insurance/insurance.ts';
import { market } from './services/market/market.ts';
import { news } from './services/news.ts';
import { partnerPages } from './services/partnerPages.ts';
import { places } from './services/places.ts';
import { prayers } from './services/prayers.ts';
import { press } from './services/press.ts';
import { shop } from './services/shop.ts';
import { signIn } from './services/signIn.ts';
import { social } from './services/social/social.ts';
import { student } from './services/student.ts';
import { television } from './services/television.ts';
import { tracing } from './services/tracing/tracing.ts';
import { videos } from './services/videos.ts';
import { wallet } from './services/wallet/wallet.ts';
import { webPages } from './services/webPages.ts';

/** Every service that the sandbox offers: one module a feature, each with its own data. */
export const services: ((sandbox: Sandbox) => void)[] = [
  signIn,
  student,
  tracing,
  social,
  chat,
  wallet,
  shop,
  market,
  insurance,
  drawings,
  codes,
  infoPages,
  news,
  press,
  partnerPages,
  television,
  videos,
  places,
  prayers,
  webPages,
];
