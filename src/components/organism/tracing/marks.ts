/**
 * The marks in the lists of the health report. They stay while the app runs, even if the report isn't sent, and are
 * deleted when the user signs out.
 */
export const marks = { symptoms: new Set<string>(), conditions: new Set<string>() };

export function forgetMarks() {
  for (const list of Object.values(marks)) list.clear();
}
