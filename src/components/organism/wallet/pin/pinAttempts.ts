import { text } from '@/api/read';

/** The PIN tries that are left, and when the last but one was used up. The service itself locks the wallet. */
export type PinAttempts = { pinAttempt: number; pinReset: number | '' };

const DAY = 24 * 60 * 60 * 1000;

/** Gives back all tries a day after the warning, unless none was left. */
export function attemptsOnOpening(attempts: PinAttempts, now: Date): PinAttempts {
  const { pinAttempt, pinReset } = attempts;
  if (!pinReset || pinAttempt === 0) return attempts;
  return Math.abs(now.getTime() - pinReset) < DAY ? attempts : { pinAttempt: 3, pinReset: '' };
}

export function attemptsAfterRightPin(attempts: PinAttempts): PinAttempts {
  const { pinAttempt, pinReset } = attempts;
  if (pinAttempt === 0 && pinReset) return { pinAttempt: 3, pinReset: '' };
  return pinAttempt === 1 ? { pinAttempt: 3, pinReset } : attempts;
}

/** Counts a refused PIN. Only two of the service's refusals cost a try. */
export function attemptsAfterRefusal(attempts: PinAttempts, responseCode: unknown, now: Date): PinAttempts {
  const { pinAttempt, pinReset } = attempts;
  const code = text(responseCode);
  if (pinAttempt === 0 || (code !== '4024' && code !== '4002')) return attempts;
  return {
    pinAttempt: pinAttempt - 1,
    pinReset: code === '4024' && pinAttempt === 2 ? now.getTime() : pinReset,
  };
}
