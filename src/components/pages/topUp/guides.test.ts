/*
 * Checks the guides against a table of expected shapes, so that a lost step, a changed code or a
 * reordered note shows up without repeating the full texts. One test compares the shapes, one
 * makes sure that no page is left out of the table, and one checks the wording around the codes.
 */
import { type GuideName, guideOf, guides, type TabName } from './guides';

/** For each page: the steps by section, with the controls in them and the notes at the end. */
const pages: [GuideName, TabName, string][] = [
  ['BankMandiri', 'atm', '6 {} soon'],
  ['BankMandiri', 'internet', '8 {} soon'],
  ['BankMandiri', 'mobile', '8 {} soon | 9 {} fee soon'],
  ['BankPermata', 'atm', '8 {} soon'],
  ['BankPermata', 'internet', '8 {} soon'],
  ['BankPermata', 'mobile', '8 {856666} soon'],
  ['BankMegaSyariah', 'mobile', '7'],
  ['BankDanamon', 'atm', '10 {} fee soon'],
  ['BankDanamon', 'mobile', '6 {} soon'],
  ['BankCIMBNiaga', 'atm', '10 {} care'],
  ['BankCIMBNiaga', 'internet', '13 {51490} care'],
  ['BankCIMBNiaga', 'mobile', '12 {51490} care | 9 {} fee soon'],
  ['BankBCA', 'atm', '7 | 7 {856666} fee soon'],
  ['BankBCA', 'mobile', '6 {856666} fee soon'],
  ['BankBRI', 'atm', '7 {856666} soon fee'],
  ['BankBRI', 'internet', '7 {856666} fee soon'],
  ['BankBRI', 'mobile', '7 {} fee soon'],
  ['BankBNI', 'atm', '6 {013856666} fee later'],
  ['BankPanin', 'atm', '7 {} fee soon'],
  ['MayBank', 'atm', '9 {} fee soon'],
  ['MayBank', 'internet', '8 {} soon'],
  ['MayBank', 'mobile', '2 {} soon'],
  ['BankBTN', 'atm', '7 {} fee soon'],
  ['BankLainnya', 'atm', '6'],
  ['BankLainnya', 'mobile', '6 soon'],
];

it.each(pages)('%s, %s: %s', (bank, tab, expected) => {
  const sections = guideOf(bank).channels[tab]?.sections ?? [];
  // A section becomes its step count, the placeholders and the notes, as in '9 {} fee soon'. The
  // pattern takes digits only, so `{sms}` in a step isn't listed.
  const shapes = sections.map(({ steps, notes = [] }) =>
    [steps.length, ...(steps.join().match(/\{\d*\}/g) ?? []), ...notes].join(' '),
  );
  expect(shapes.join(' | ')).toBe(expected);
});

// The test above fails for a listed page that doesn't exist, so equal counts leave no room for an
// unlisted one, provided that no row is repeated.
it('has no other pages', () => {
  expect(Object.values(guides).flatMap(({ channels }) => Object.keys(channels))).toHaveLength(pages.length);
});

it('names a code right before the number that is copied without it', () => {
  for (const [bank, tab] of pages) {
    for (const { steps } of guideOf(bank).channels[tab]?.sections ?? []) {
      for (const step of steps) if (/\{\d+\}/.test(step)) expect(step).toContain('10 digit Ovra ID Anda {');
      // A `Set` drops repeats, so equal sizes mean that no step occurs twice in a section.
      expect(new Set(steps).size).toBe(steps.length);
    }
  }
});
