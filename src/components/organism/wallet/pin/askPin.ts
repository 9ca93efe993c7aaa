import { openPage } from '@/navigation/go';

/** Opens the PIN pad over the page. `closed`: the user has closed it with its cross; `left`: it went in another way. */
export const askPin = () =>
  new Promise<'accepted' | 'closed' | 'left'>(resolve =>
    openPage('OTPScreen', {
      validatePin: () => resolve('accepted'),
      cancelValidate: () => resolve('closed'),
      leavePad: () => resolve('left'),
    }),
  );

/**
 * Opens the pad for the code that the wallet has sent by e-mail. The next balance shows whether there is a wallet now.
 */
export const openCodePad = () =>
  openPage('OTPScreen', { fromScreen: 'walletHome', validatePin: () => undefined, cancelValidate: () => undefined });
