/**
 * What was marked in the lists of the health report stays marked while the app runs, also unsent; it is its user's
 * alone.
 */
export const marks = { symptoms: new Set<string>(), conditions: new Set<string>() };

export function forgetMarks() {
  for (const list of Object.values(marks)) list.clear();
}
