import { chances } from '../src/test/chances.ts';
import type { User } from './user.ts';

/** Texts that people type to try things out. */
const texts = ['1', '50000', 'Siti Aminah', '08110000222', 'a b@c.id', '😀 “Assalamu’alaikum”', ''];

/** Somebody who presses everything that is there, unknown things first, and so gets everywhere sooner or later. */
export function wandererOf(user: User, goBack: () => void) {
  const chance = chances();
  const pick = <Thing>(things: readonly Thing[]) => things[Math.floor(chance() * things.length)];
  const pressed = new Map<string, number>();
  const timesOf = ({ label }: { label: string }) => pressed.get(label) ?? 0;

  /** Does one thing, and describes it. */
  return function step(): string {
    const field = chance() < 0.5 ? pick(user.fields()) : undefined;
    field?.write(pick(texts) ?? '');
    const buttons = user.buttons();
    const least = Math.min(...buttons.map(timesOf));
    const button = chance() < 0.9 ? pick(buttons.filter(each => timesOf(each) === least)) : undefined;
    if (!button) goBack();
    else {
      pressed.set(button.label, timesOf(button) + 1);
      button.press();
    }
    return button ? button.label.slice(0, 50) : 'back';
  };
}
