import { firstRule, type Rule } from '@/components/organism/firstRule';
import type { Opening } from '@/navigation/go';

type Entry = { name: string; url: string; isLoggedIn: boolean };

type EntryPress = Opening | { say: string } | { signInFor: string };

/**
 * The results of a press on the server's entries; some entries are recognised by their names. The first rule that fits
 * counts.
 */
const rules: readonly Rule<Entry, EntryPress>[] = [
  { when: ({ name }) => name === 'Asuransi Mikro' || name === 'Fit & Fun', do: () => ({ say: 'Coming Soon' }) },
  { when: ({ name, isLoggedIn }) => name === 'Polis Saya' && !isLoggedIn, do: ({ name }) => ({ signInFor: name }) },
  {
    when: ({ name }) => name === 'Polis Saya',
    do: () => ({ open: 'InsuranceResult', params: { from: 'insurance', title: 'Insurance' } }),
  },
  {
    when: ({ name, url }) => name !== '' && url !== '',
    do: ({ name, url }) => ({ open: 'NewsWebView', params: { url, title: name, noShareIcon: true } }),
  },
  { when: ({ name }) => name === 'e-Claim', do: () => ({ open: 'EClaimHome' }) },
];

export const pressOf = (entry: Entry): EntryPress => firstRule(rules, entry) ?? { open: 'Insurance' };
