import { openPage } from '@/navigation/go';

/** Opens the pad over the page. `closed`: by its cross; `left`: it went some other way. */
export const askPin = () =>
  new Promise<'accepted' | 'closed' | 'left'>(resolve =>
    openPage('OTPScreen', {
      validatePin: () => resolve('accepted'),
      cancelValidate: () => resolve('closed'),
      leavePad: () => resolve('left'),
    }),
  );
