/*
 * Checks what the stored state and single entries look like after a restart, damage, an older
 * layout or a sign-out. A restart is played by opening another store over the same storage, so
 * changes found in the new store must have come from there. The tests dispatch actions, wait for
 * the queue of writes, and then compare a restarted store or read the raw texts through
 * `keyValue`, which shows them as they are stored. The storage outlives the stores, so it is
 * emptied before each test.
 */
import { keyValue, secure } from '@/platform/storage';
import { setChatCount, setMute, setPrayerLocation } from './preferences';
import { storeKey } from './sentrova';
import { login, onClear } from './session';
import { entries } from './storage';
import { openStore } from './store';
import { saveAllToken, saveUser, saveUserToken, setMerchantUser, setPrayerCache } from './user';
import { addFavourite, incrPinAttempt } from './wallet';

/**
 * The stored tree arrives asynchronously: without waiting for `ready`, a test would see the
 * initial state.
 */
const restart = async () => {
  const opened = openStore();
  await opened.persistor.ready;
  return opened;
};

/** All stored parts of the state. */
async function stored(): Promise<string[]> {
  // Takes the names from the store itself, so a slice added later is checked as well.
  const names = Object.keys(openStore().store.getState()).map(name => `state.${name}`);
  // Includes the older entry, so secrets left behind there would be found too. Slices without an
  // entry are dropped from the list.
  return (await keyValue.getAll(['root', ...names])).flatMap(text => text ?? []);
}

beforeEach(() => entries.clear());

test('a restart brings the tree back, and no secret can be read in the storage', async () => {
  const { store } = await restart();
  store.dispatch(saveUserToken('SECRET-chat'));
  store.dispatch(saveAllToken({ walletAccessToken: 'SECRET-wallet' }));
  store.dispatch(saveUser({ id: 'u1', token: 'SECRET-user' }));
  store.dispatch({ type: 'SDK_LOGIN', user: { id: 'u1', token: 'SECRET-login' } });
  store.dispatch(setMerchantUser({ shop: { token: 'SECRET-shop' } }));
  store.dispatch(storeKey({ address: 'SECRET-key' }));
  store.dispatch(setPrayerLocation({ formatted_address: 'SECRET-street' }));
  store.dispatch(addFavourite([{ username: 'budi', name: 'SECRET-friend', number: '62811' }]));
  store.dispatch(setPrayerCache([{ news: [{ tagged: 'SECRET-friend' }] }]));
  store.dispatch(setMute(false));
  // Waits without a flush: the store writes by itself.
  while ((await stored()).length < 7) await new Promise(resolve => setTimeout(resolve, 10));
  expect((await stored()).join()).not.toContain('SECRET');
  expect((await restart()).store.getState()).toEqual(store.getState());
});

test('a choice is stored as soon as it is made, and a sign-in before anybody sees it', async () => {
  const { store, persistor } = await restart();
  // The number starts at 3, so a 1 after the restart can only come from this change. The wallet is
  // written at once, without the pause.
  store.dispatch(incrPinAttempt(1));
  // Waits for the queue: this read comes after the write.
  await entries.get('');
  expect((await restart()).store.getState().wallet.pinAttempt).toBe(1);

  // Subscribers run during the dispatch, so this reads the entry at the very moment the sign-in
  // becomes visible.
  const seen = new Promise<string | null>(resolve => store.subscribe(() => resolve(keyValue.get('state.auth'))));
  await persistor.storeFirst(login());
  // Puts that early text back over anything written since. The restart then proves that the
  // sign-in was stored before it was shown.
  await keyValue.set('state.auth', (await seen) ?? '');
  expect((await restart()).store.getState()).toMatchObject({ auth: { isLoggedIn: true }, wallet: { pinAttempt: 1 } });
});

/** Stores the state as an older version did. */
const older = (slices: Record<string, string>) => keyValue.set('root', JSON.stringify(slices));

test.each([
  ['text that is no JSON', '{{'],
  ['JSON of another kind', '"root"'],
  ['secrets of another phone', JSON.stringify({ auth: '{"isLoggedIn":true}', userData: 'sealed:AAAA' })],
])('%s starts the app afresh, and the next change is stored again', async (_, damaged) => {
  const log = jest.spyOn(console, 'warn').mockImplementation();
  await keyValue.set('root', damaged);
  const { store, persistor } = await restart();
  // True because `auth` or `userData` is damaged. In the third case `auth` is readable and says
  // true, but without `userData` the whole tree starts from its initial values.
  expect(await persistor.ready).toBe(true);
  expect(store.getState().auth.isLoggedIn).toBe(false);
  // One warning names all damaged slices together.
  expect(log).toHaveBeenCalledTimes(1);
  log.mockRestore();
  store.dispatch(login());
  await persistor.flush();
  expect((await restart()).store.getState().auth.isLoggedIn).toBe(true);
});

test('a damaged slice takes no other along, and is mended', async () => {
  const log = jest.spyOn(console, 'warn').mockImplementation();
  const first = await restart();
  first.store.dispatch(login());
  first.store.dispatch(incrPinAttempt(1));
  await first.persistor.flush();
  // The wallet isn't needed for the sign-in, so its damage leaves `ready` false and the user
  // signed in. Its number falls back from 1 to the initial 3.
  await keyValue.set('state.wallet', 'sealed:AAAA');
  const { store, persistor } = await restart();
  expect(await persistor.ready).toBe(false);
  expect(store.getState()).toMatchObject({ auth: { isLoggedIn: true }, wallet: { pinAttempt: 3 } });
  // Any change will do: the damaged wallet counts as unsaved, so the next write includes it. The
  // last restart then has nothing to warn about.
  store.dispatch(setMute(false));
  await persistor.flush();
  log.mockClear();
  await restart();
  expect(log).not.toHaveBeenCalled();
  log.mockRestore();
});

test('only a slice that has changed is encrypted and written, and presence never', async () => {
  const { store, persistor } = await restart();
  store.dispatch(login());
  store.dispatch(saveUserToken('token'));
  // Brings the storage up to date before the spies are set, so that they count only what follows.
  await persistor.flush();
  const encrypt = jest.spyOn(secure, 'encrypt');
  const write = jest.spyOn(keyValue, 'setAll');
  store.dispatch({ type: 'ACTIVE_USERS', data: { u1: { status: 'online' } } });
  store.dispatch(setChatCount('(1)'));
  await persistor.flush();
  expect(encrypt).toHaveBeenCalledTimes(1);
  // Each call gets a list of pairs of name and text; flattening by two levels leaves the pairs of
  // all calls. Presence changed too, but has no pair.
  expect(write.mock.calls.flat(2)).toEqual([['state.stream', expect.any(String)]]);
  jest.restoreAllMocks();
});

test('a text that is too long to be read again isn’t written, but all others are', async () => {
  const log = jest.spyOn(console, 'warn').mockImplementation();
  const { store, persistor } = await restart();
  // Over the limit for one text. The write leaves out this slice alone, so after the restart it
  // has its initial value while the wallet has its new one.
  store.dispatch(setPrayerCache(['x'.repeat(2_000_000)]));
  store.dispatch(incrPinAttempt(1));
  await persistor.flush();
  log.mockRestore();
  expect((await restart()).store.getState()).toMatchObject({
    cacheData: { prayerData: [] },
    wallet: { pinAttempt: 1 },
  });
  // A single entry reports the failure to its caller, where the state only logs a warning.
  await expect(entries.set('draft.post', 'x'.repeat(2_000_000))).rejects.toThrow();
});

test("an older version's tree gets the fields it lacks, and its slices entries of their own", async () => {
  await older({
    userData: '{"userToken":"SECRET"}',
    stream: '{"mute":false}',
    activeUsers: '{"u1":{"status":"online"}}',
  });
  const { store, persistor } = await restart();
  // The token comes from the older entry, and `userType` from the initial state, since the older
  // slice lacks it.
  expect(store.getState().userData).toMatchObject({ userToken: 'SECRET', userType: 'N' });
  expect(store.getState().stream).toMatchObject({ mute: false, count: '' });
  // The stored presence is ignored, as that slice is never read back.
  expect(store.getState()).toMatchObject({ wallet: { pinAttempt: 3 }, activeUsers: {} });
  await persistor.flush();
  expect((await stored()).join()).not.toContain('SECRET');
  // The older entry goes only after the new ones are written, so a failed write can't lose the
  // state.
  expect(await keyValue.get('root')).toBeNull();
  expect((await restart()).store.getState()).toEqual(store.getState());
});

test('a write under way at sign-out does not bring the user back', async () => {
  const { store, persistor } = await restart();
  store.dispatch(login());
  store.dispatch(saveUserToken('SECRET'));
  // Kept before the spy takes its place, since the replacement still has to encrypt.
  const encrypt = secure.encrypt;
  let finish = () => {};
  const held = new Promise<void>(resolve => {
    finish = resolve;
  });
  const encrypting = new Promise<void>(begun => {
    jest.spyOn(secure, 'encrypt').mockImplementation(async text => {
      begun();
      await held;
      return encrypt(text);
    });
  });
  const writing = persistor.flush();
  // From here on the write has already taken the signed-in state and hangs in the encryption.
  await encrypting;
  store.dispatch(onClear());
  // Both wait behind the held write in the queue. Awaiting them before `finish` would never end.
  const gone = [entries.clear(), persistor.purge()];
  finish();
  await Promise.all([writing, ...gone]);
  jest.restoreAllMocks();
  // Would write any slice that still counted as changed. The removal has set them all back to
  // their initial values, so nothing is stored.
  await persistor.flush();
  expect(await stored()).toEqual([]);

  store.dispatch(setMute(false));
  await persistor.flush();
  expect((await restart()).store.getState()).toMatchObject({ auth: { isLoggedIn: false }, stream: { mute: false } });
});

test('an entry is stored encrypted unless it is named as open, also one from an older version', async () => {
  // Written past `entries`, so it lies there as plain text. The first reading returns it and
  // leaves it encrypted; the second shows that the encrypted text can be read.
  await keyValue.set('quorinToken', 'SECRET');
  expect(await entries.get('quorinToken')).toBe('SECRET');
  expect(await keyValue.get('quorinToken')).not.toContain('SECRET');
  expect(await entries.get('quorinToken')).toBe('SECRET');
  await entries.set('news', 'SECRET');
  expect(await keyValue.get('news')).not.toContain('SECRET');
  // The queue keeps their order, even if the encryption takes longer.
  await Promise.all([entries.set('news', 'late'), entries.clear()]);
  expect(await entries.get('news')).toBeNull();
});
