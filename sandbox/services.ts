import type { Sandbox } from './sandbox.ts';
import { account } from './services/account.ts';
import { chat } from './services/chat/chat.ts';
import { shop } from './services/shop.ts';
import { signIn } from './services/signIn.ts';
import { wallet } from './services/wallet.ts';

/** Every service that the sandbox offers: one module a feature, each with its own data. */
export const services: ((sandbox: Sandbox) => void)[] = [signIn, account, chat, wallet, shop];
