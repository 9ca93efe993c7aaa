/*
 * Checks which tabs an edition has, which one it starts on, and how the service's answer becomes
 * switches. Most cases go through `bar`, which joins `tabsOf` and `firstTab` into one readable
 * line.
 */
import { readSwitches, type Switches } from '@/components/organism/featureSwitches';
import { editions } from '@/config/editions.ts';
import { firstTab, tabAfterSettings, tabsOf } from './editionTabs';

const everything: Switches = {
  showWallet: true,
  showMarketplace: true,
  showSentrova: true,
  showFeeds: true,
  showChat: true,
};
/**
 * Writes the tabs from left to right with the starting one in brackets, such as "Wallet [Social]".
 */
const bar = (build: string, switches: Switches, isLoggedIn = true) => {
  const tabs = tabsOf(build, switches);
  const first = firstTab(build, tabs, isLoggedIn);
  return tabs.map(tab => (tab === first ? `[${tab}]` : tab)).join(' ');
};

// The second column is the row before any answer, the third with everything on. Before the answer,
// "pelka" wants the wallet, which isn't there yet, so it starts on its first tab.
test.each([
  ['novaren', 'Social [NovarenHome]', 'Wallet Social [NovarenHome] MarketPlace SentrovaMain'],
  ['ov', 'Social [NovarenHome]', 'Wallet Social [NovarenHome] MarketPlace SentrovaMain'],
  ['morv', 'Social [MorvinHome]', 'Wallet Social [MorvinHome] MarketPlace SentrovaMain'],
  ['fenvik', 'Social [FenvikHome]', 'Wallet Social [FenvikHome] MarketPlace SentrovaMain'],
  ['rasmol', 'Social [RasmolHome]', 'Wallet Social [RasmolHome] MarketPlace SentrovaMain'],
  ['pelka', '[Social]', '[Wallet] Social MarketPlace SentrovaMain'],
  ['duveverov', '[MarketPlace]', 'Wallet Social [MarketPlace] SentrovaMain'],
])('%s has its tabs before and after the service has answered', (build, before, after) => {
  expect(bar(build, readSwitches(undefined, { build, variant: build }))).toBe(before);
  expect(bar(build, everything)).toBe(after);
});

test('guests of an edition without a home start on the social tab', () => {
  expect(bar('lintro', everything, false)).toBe('Wallet [Social] MarketPlace SentrovaMain');
});

test('only the edition’s own entries switch a tab on, and nothing behind a missing map counts', () => {
  const novaren = { build: 'novaren', variant: 'novaren' };
  const on = { novaren: true };
  const others = { pelka: true };
  expect(readSwitches({ showWallet: on, showMarketplace: others, showSentrova: on, showFeeds: {} }, novaren)).toEqual({
    showWallet: true,
    showMarketplace: false,
    showSentrova: true,
    showFeeds: false,
    showChat: true,
  });
  // Here the map for the market is missing, so the entry for `showSentrova` doesn't count,
  // although it names this edition. The wallet's still does.
  expect(readSwitches({ showWallet: on, showSentrova: on }, novaren)).toMatchObject({
    showWallet: true,
    showSentrova: false,
  });
});

// Goes through all editions, so a new one is covered without a change here.
test('the settings lead back to a tab that the edition has', () => {
  for (const edition of Object.values(editions)) {
    expect(tabsOf(edition.build, everything)).toContain(tabAfterSettings(edition));
  }
});
