import { at, record, text } from '../src/api/read.ts';
import type { RunningSandbox } from './sandbox.ts';

const usual = { Authorization: 'Bearer ', appName: 'novaren', androidAppVersion: '', iOSAppVersion: '' };
const social = { ...usual, androidAppVersion: '2.3.18', iOSAppVersion: '1.1.6' };

/** The headers that the services read, with the usual versions and without any. */
export const headers = { usual, social };

/** Asks a running sandbox as the app does. */
export function clientOf(sandbox: () => Pick<RunningSandbox, 'url'>) {
  async function ask(method: string, path: string, body?: unknown, own: Record<string, string> = usual) {
    const isForm = body instanceof FormData;
    const answer = await fetch(`${sandbox().url}${path}`, {
      method,
      headers: { ...(!isForm && { 'Content-Type': 'application/json' }), ...own },
      ...(body !== undefined && { body: isForm ? body : JSON.stringify(body) }),
    });
    const reply: unknown = await answer.json();
    return { status: answer.status, reply };
  }

  /** Signs in by phone and hands back the headers for each service that wants a token. */
  async function signIn(phone: string, app = 'novaren') {
    const person = { phone: `+62${phone}`, userName: `62${phone}`, loggedInApp: app, version: 'v2' };
    await ask('POST', '/service/chat/api/v1/createOtp', person, social);
    const { reply } = await ask('POST', '/service/chat/api/v1/verifyOtp', { ...person, otp: '123456' }, social);
    const bearer = (token: string, others = usual) => ({
      ...others,
      Authorization: `Bearer ${text(at(reply, token))}`,
    });
    return {
      user: record(at(reply, 'user')),
      wallet: bearer('walletAccessToken'),
      market: bearer('marketplaceAccessToken'),
      social: bearer('kavelaAccessToken', social),
      chat: bearer('accessToken', social),
    };
  }

  return { ask, signIn, control: (path: string, body: unknown = {}) => ask('POST', `/sandbox/${path}`, body) };
}
