/*
 * Answers the wallet's account requests: opening it, looking it up, and setting, checking,
 * changing and resetting its PIN. A wallet opens only after two steps, signing up and confirming
 * an e-mail address; each records itself in the shared state and then calls `open`, which acts
 * once both are there. Validating and changing a PIN both go through `refusePin`, so their wrong
 * tries add up to one lock. The wallet itself hangs on the user, while unfinished sign-ups and
 * remaining tries are kept by user name.
 */
import { text } from '../../../src/api/read.ts';
import { type User, walletOf } from '../../people.ts';
import type { Sandbox } from '../../sandbox.ts';
import { deposit } from './outside.ts';
import { done, invalidPhone, isIndonesian, locked, no, noPin, noWallet } from './replies.ts';

/** The code in every e-mail. */
export const CODE = '1234';
/**
 * The first wrong PIN leaves 2 tries, the second leaves 1, and the third leaves 0 and locks the
 * wallet.
 */
const TRIES = 3;

const badPin = no('4005', 'A PIN has four digits', 'PIN terdiri dari empat angka');
/** The money in a new wallet. */
const GIFT = 100_000;

/** A day as identity cards write it. */
const dayOf = (moment: string) =>
  moment &&
  new Date(moment).toLocaleDateString('id-ID', {
    timeZone: 'Asia/Jakarta',
    day: '2-digit',
    month: '2-digit',
    year: 'numeric',
  });

/** Gives a user a wallet, with some money in it. */
export function openWallet({ money }: Sandbox, user: User, pin: string) {
  // The wallet must be on the user first, because the deposit goes to the id that it has just been
  // given.
  user.wallet = walletOf(user.username, { pin });
  deposit(money(), user.wallet.ovraId, GIFT, { title: 'Hadiah selamat datang' });
}

/** The wallet's account: opening it, its PIN, its lock and its upgrade. */
export function account(sandbox: Sandbox) {
  const { users } = sandbox;
  const state = sandbox.state(() => ({
    /** The e-mail addresses whose code has yet to be typed, by user name. */
    waiting: new Map<string, string>(),
    verified: new Set<string>(),
    signedUp: new Set<string>(),
    triesLeft: new Map<string, number>(),
  }));

  /** Opens a wallet once its owner has signed up and confirmed the e-mail address, in either order. */
  function open(user: User) {
    // Safe to call after either step: a user who has a wallet already gets neither a second one
    // nor the gift again.
    const { verified, signedUp } = state();
    if (!user.wallet && verified.has(user.username) && signedUp.has(user.username)) {
      openWallet(sandbox, user, '');
    }
  }

  /** Refuses a wrong PIN, and locks the wallet after the third in a row; a right one resets the tries. */
  function refusePin({ username, wallet }: User, pin: string) {
    // Returns the refusal to send, or undefined if the PIN is right. The lock is checked before
    // the PIN, so a locked wallet refuses the right one too.
    if (!wallet) return noWallet;
    if (wallet.status === 'L') return locked;
    if (!wallet.pin) return noPin;
    const { triesLeft } = state();
    if (wallet.pin === pin) {
      triesLeft.delete(username);
      return undefined;
    }
    // A user without an entry still has every try, so the map holds only those who have mistyped
    // since their last right PIN.
    const left = (triesLeft.get(username) ?? TRIES) - 1;
    if (left > 0) triesLeft.set(username, left);
    else {
      wallet.status = 'L';
      // After unlocking, the owner has all tries again.
      triesLeft.delete(username);
    }
    // The try that locks the wallet is still answered as a wrong PIN. Only the next request hears
    // of the lock.
    return no('4024', 'Wrong PIN', 'PIN yang kamu masukkan salah');
  }

  sandbox.answer('wallet.walletBalance', ({ me }) => {
    if (!isIndonesian(me)) return invalidPhone;
    return me.wallet
      ? { ...done, ovraId: me.wallet.ovraId, lastBalance: sandbox.money().balance(me.wallet.ovraId) }
      : noWallet;
  });

  sandbox.answer('wallet.customerInquiry', ({ me }) => {
    const { wallet, profile, phone } = me;
    if (!wallet) {
      const { message } = invalidPhone;
      // Somebody without a wallet is a success here, not an error. If the phone number isn't
      // Indonesian, the same reply carries the message about the number in place of the usual one.
      const newcomer = { ...done, responseMessage: { en: 'New customer', id: 'Pelanggan baru' } };
      return isIndonesian(me) ? newcomer : { ...newcomer, message };
    }
    const { ovraId, pin, type, status, identity } = wallet;
    // Tells only whether a PIN is set, never the PIN. Without an identity, its fields are sent
    // empty rather than left out.
    const customer = {
      statusPin: pin !== '',
      type,
      status,
      name: profile.name,
      email: profile.emails[0]?.address,
      phone,
      dateOfBirth: dayOf(profile.dob),
      ...(identity ?? { identityNo: '', address: '', placeOfBirth: '', gender: '', job: '' }),
    };
    return { ...done, ovraId, customer };
  });

  sandbox.answer('wallet.sendEmailOtp', ({ me, body }) => {
    const email = text(body.email).trim();
    if (!/^\S+@\S+\.\S+$/.test(email)) return { success: false, message: 'Please enter valid email address' };
    // Asking again replaces the address, so only the one asked for last can be confirmed.
    state().waiting.set(me.username, email);
    sandbox.deliver({ to: email, text: `${CODE} is the code for your OVRA wallet.` });
    return { success: true, message: `We have sent a code to ${email}` };
  });

  sandbox.answer('wallet.verifyToken', ({ me, body }) => {
    const { waiting, verified } = state();
    // The code counts only for the address it was sent to. If none is waiting, this compares
    // undefined with a text and refuses as well.
    if (waiting.get(me.username) !== text(body.email).trim()) return { success: false, message: 'Ask for a new code' };
    if (text(body.otp) !== CODE) return { success: false, message: 'The code is wrong' };
    // Removed only after a right code: a mistyped one can be tried again, a used one can't.
    // `verified` must be set before `open`, which reads it.
    waiting.delete(me.username);
    verified.add(me.username);
    open(me);
    return { success: true, message: 'Otp verified successfully' };
  });

  sandbox.answer('wallet.signUp', ({ me, body }) => {
    if (!isIndonesian(me)) return invalidPhone;
    if (text(body.phone) !== me.phone) return no('2117', 'The phone number belongs to another account');
    const email = text(body.email).trim();
    // Only users with a wallet block an address, and only by the first address in their profile.
    const owner = users.all().find(user => user.wallet && user.profile.emails[0]?.address === email);
    if (owner && owner !== me) return no('2116', 'The e-mail address belongs to another account');
    const { signedUp } = state();
    // `signedUp` also catches a second sign-up while the e-mail address is still unconfirmed and
    // there is no wallet yet.
    if (me.wallet || signedUp.has(me.username)) return no('2118', 'You have signed up before');
    signedUp.add(me.username);
    open(me);
    return done;
  });

  sandbox.answer('wallet.createPin', ({ me, body }) => {
    const pin = text(body.pin);
    if (!me.wallet) return noWallet;
    if (!/^\d{4}$/.test(pin)) return badPin;
    // This path sets only the first PIN. Replacing one goes through `wallet.updatePin`, which asks
    // for the old PIN.
    if (me.wallet.pin) return no('4006', 'You have a PIN already', 'Kamu sudah punya PIN');
    me.wallet.pin = pin;
    return { ...done, message: 'PIN saved' };
  });

  // `refusePin` gives undefined for a right PIN, so `done` is the answer only then.
  sandbox.answer('wallet.validatePin', ({ me, body }) => refusePin(me, text(body.pin)) ?? done);

  sandbox.answer('wallet.updatePin', ({ me, body }) => {
    // The old PIN is checked first, so a wrong one costs a try here too. Once it is right, a badly
    // chosen new PIN costs none.
    const refused = refusePin(me, text(body.pin));
    // `refusePin` has already refused a user without a wallet; the second test tells the type
    // checker so.
    if (refused || !me.wallet) return refused ?? noWallet;
    const pin = text(body.newpin);
    if (!/^\d{4}$/.test(pin)) return badPin;
    if (pin !== text(body.confirmnewpin)) return no('4007', 'The new PINs differ', 'PIN baru tidak sama');
    me.wallet.pin = pin;
    return done;
  });

  sandbox.answer('wallet.resetPin', ({ me }) => {
    if (!me.wallet) return noWallet;
    // Never the PIN before: a change request that is still on its way contains that one.
    const pin = me.wallet.pin === CODE ? '4321' : CODE;
    // Only the PIN changes: a lock stays, and so do the tries that are already used up.
    me.wallet.pin = pin;
    sandbox.deliver({ to: me.phone, text: `Your OVRA PIN is ${pin} now. Please change it.` });
    return done;
  });

  sandbox.answer('wallet.sendLinkUnlock', ({ me, body, origin }) => {
    if (!me.wallet) return noWallet;
    // The type is compared as text, so the number 1 is refused like any other value.
    const byEmail = body.type === '1';
    if (!byEmail && body.type !== '2') return no('4000', '"type" is "1" for an e-mail or "2" for a text message');
    // This only sends the link. The wallet's status doesn't change here.
    sandbox.deliver({
      to: byEmail ? (me.profile.emails[0]?.address ?? '') : me.phone,
      text: 'Open this link to unlock your OVRA wallet.',
      link: `${origin}/pages/unlock?ticket=${users.token('ticket', me)}`,
    });
    return { ...done, message: 'The link is on its way' };
  });

  sandbox.answer('wallet.requestKyc', ({ me, origin }) =>
    isIndonesian(me)
      ? { ...done, urlUpgrade: `${origin}/pages/kyc?ticket=${users.token('ticket', me)}` }
      : invalidPhone,
  );

  sandbox.answer('wallet.requestToken', ({ me, origin }) => {
    const { wallet } = me;
    if (!wallet) return noWallet;
    // The lock is reported before the missing upgrade, so the owner of a locked wallet hears of
    // the lock first.
    if (wallet.status === 'L') return locked;
    if (wallet.type !== 'P') return no('4009', 'Upgrade your account first', 'Tingkatkan akun kamu dulu');
    return { ...done, urlGenerateToken: `${origin}/pages/token?ticket=${users.token('ticket', me)}` };
  });

  // The message is only checked for being there; nothing is stored.
  sandbox.answer('wallet.sendFeedBack', ({ body }) =>
    text(body.message)
      ? { success: true, message: 'Thank you. We will answer within two working days.' }
      : { success: false, message: 'The message is empty' },
  );
}
