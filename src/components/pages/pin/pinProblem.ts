/** What keeps a new PIN from being sent; nothing when both entries are complete and alike. */
export function pinProblem(pin: string, confirmPin: string): string | undefined {
  if (pin.length < 4) return 'Please enter 4 digit pin';
  if (confirmPin.length < 4) return 'Please enter 4 digit confirmation pin';
  return pin === confirmPin ? undefined : 'Entered pin and confirm pin are not same';
}
