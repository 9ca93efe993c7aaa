import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useSyncExternalStore } from 'react';
import { call } from '@/api/call';
import { at, isRecord, number } from '@/api/read';
import { type Edition, edition, useEdition } from '@/config/edition';
import type { Build } from '@/config/editions';
import { hasTrait } from '@/config/traits';
import { onAppState } from '@/platform/appState';
import { emitter } from '@/platform/emitter';
import { persistor, store } from '@/store/store';
import { setLastSwitches } from '@/store/user';

/** The service's maps from an edition's `variant` to on or off, in the order in which they are read. */
const maps = ['showWallet', 'showMarketplace', 'showSentrova', 'showFeeds', 'showChat'] as const;

export type Switches = Record<(typeof maps)[number], boolean>;

/** The switches until the service has answered. */
const unanswered: Switches = {
  showWallet: false,
  showMarketplace: false,
  showSentrova: false,
  showFeeds: true,
  showChat: true,
};
const unansweredIn: Record<string, Partial<Switches>> = {
  duveverov: { showMarketplace: true, showFeeds: false },
} satisfies Partial<Record<Build, Partial<Switches>>>;

/** An edition that a map doesn't list is off there. If a map is missing, it and all maps after it are ignored. */
export function readSwitches(keys: unknown, { build, variant }: Pick<Edition, 'build' | 'variant'>): Switches {
  const switches = { ...unanswered, ...unansweredIn[build] };
  for (const name of maps) {
    const map = read(keys, name);
    if (!isRecord(map)) break;
    switches[name] = map[variant] === true;
  }
  return switches;
}

/** The switches of the wallet's parts. Here each map counts by itself: where one is missing, the value below stays. */
const unansweredInWallet = {
  showP2P: false,
  showBiller: false,
  showWalletHistory: false,
  showCashWithdrawl: false,
  topUpActivate: true,
};

export type WalletSwitch = keyof typeof unansweredInWallet;
const walletSwitches = Object.keys(unansweredInWallet) as WalletSwitch[];

function readWalletSwitches(keys: unknown, { variant }: Pick<Edition, 'variant'>) {
  const switches = { ...unansweredInWallet };
  for (const name of walletSwitches) {
    const map = read(keys, name);
    if (isRecord(map)) switches[name] = map[variant] === true;
  }
  return switches;
}

const registrations = {
  basic: 'ActivateBasicMerchantButton',
  proSeller: 'ActivateProSellerMerchantButton',
  merchant: 'ActivateMerchantButton',
} as const;

type Registrations = Record<keyof typeof registrations, boolean>;

/** Whether each way to become a seller is open. It is closed where its map is missing or doesn't list the edition. */
const readRegistrations = (keys: unknown, { variant }: Pick<Edition, 'variant'>): Registrations => {
  const isOn = (way: keyof Registrations) => at(read(keys, registrations[way]), variant) === true;
  return { basic: isOn('basic'), proSeller: isOn('proSeller'), merchant: isOn('merchant') };
};

/** The last build that shows television, unless the service names another one. */
const LAST_BUILD_WITH_TV = 1000;

/** `undefined` while the service is still being asked. */
export function lastBuildWithTv(keys: unknown, isSettled: boolean, edition: Pick<Edition, 'build' | 'variant'>) {
  if (!hasTrait('televisionByBuild', edition)) return LAST_BUILD_WITH_TV;
  return isSettled ? (number(at(read(keys, 'glomerTv'), 'version')) ?? LAST_BUILD_WITH_TV) : undefined;
}

/**
 * The fields of an answer that the app reads. Only these are stored: the whole answer is many times as long, and at
 * each start the first page waits for it.
 */
const needed = [...maps, ...walletSwitches, ...Object.values(registrations), 'glomerTv' as const];

const read = (keys: unknown, name: (typeof needed)[number]): unknown => at(keys, name);

const neededOf = (keys: unknown) =>
  isRecord(keys) ? Object.fromEntries(needed.flatMap(name => (name in keys ? [[name, keys[name]]] : []))) : keys;

type Answer = { keys?: unknown; hasFailed: boolean };

/** The last good answer. It counts until there is a newer one, also for new pages and after a restart. */
let latest: Answer = { hasFailed: false };
const changed = emitter();
const lastAnswer = () => latest;

persistor.onRestored(() => {
  const { switches } = store.getState().cacheData;
  if (isRecord(switches)) latest = { keys: switches, ...latest };
});

async function askNow() {
  const reply = await call('social.getHideAndShow').catch(() => undefined);
  const isGood = at(reply, 'success') === true;
  latest = isGood ? { keys: neededOf(at(reply, 'keys')), hasFailed: false } : { ...latest, hasFailed: true };
  if (isGood) store.dispatch(setLastSwitches(latest.keys));
  changed.send();
}

let asking: Promise<void> | undefined;

/** One request serves all who ask meanwhile. */
function ask(): Promise<void> {
  asking ??= askNow().finally(() => {
    asking = undefined;
  });
  return asking;
}

/** Asks before the tabs are drawn, if there was no answer yet: with it, they have their final places at once. */
export function askSwitchesAhead() {
  if (latest.keys === undefined) void ask();
}

/** The registrations that are open by the newest good answer; `undefined` if there was none. */
export async function askRegistrations(): Promise<Registrations | undefined> {
  await ask();
  return latest.keys === undefined ? undefined : readRegistrations(latest.keys, edition());
}

/** In ms: the time after a failure until the service is asked again. */
const PAUSE = 5000;

/**
 * The features that the service has switched on for the edition. It is asked once for each page that wants to know and,
 * after a failure, again and again while the user is there.
 */
export function useFeatureSwitches() {
  const edition = useEdition();
  const { keys, hasFailed } = useSyncExternalStore(changed.listen, lastAnswer, lastAnswer);
  const isFocused = useIsFocused();
  const hasAsked = useRef(false);

  useEffect(() => {
    if (!isFocused) return;
    const askIfNeeded = () => {
      if (hasAsked.current && !latest.hasFailed) return;
      hasAsked.current = true;
      void ask();
    };
    askIfNeeded();
    return onAppState(state => state === 'active' && askIfNeeded());
  }, [isFocused]);
  useEffect(() => {
    if (!isFocused || !hasFailed) return;
    const timer = setInterval(() => void ask(), PAUSE);
    return () => clearInterval(timer);
  }, [isFocused, hasFailed]);

  const isSettled = keys !== undefined || hasFailed;
  return {
    switches: readSwitches(keys, edition),
    walletSwitches: readWalletSwitches(keys, edition),
    lastBuildWithTv: lastBuildWithTv(keys, isSettled, edition),
    /** The service has answered, now or before an earlier start. */
    hasAnswer: keys !== undefined,
    isSettled,
  };
}
