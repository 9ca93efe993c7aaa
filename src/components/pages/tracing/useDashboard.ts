/*
 * Gathers the dashboard's data from two sides. useServiceSide asks the service for its switch and
 * the country figures whenever the page gains focus and something is still missing. useCounters
 * watches the phone's own database and recomputes its counts when the tables change; it also
 * resumes tracing when the page is first shown.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { call } from '@/api/call';
import { at, list, record, text } from '@/api/read';
import { locateWithReason } from '@/components/organism/prayer/places';
import { useBusy } from '@/components/organism/useBusy';
import { useLate } from '@/components/organism/useLate';
import { AppDatabase } from '@/database/AppDatabase';
import { usePage } from '@/navigation/go';
import { isAndroid } from '@/platform/os';
import { useAppSelector } from '@/store/store';
import { resumeTracing } from '@/tracing/service';
import { textOf } from '@/translations/useText';
import { nearest, sessionCounters } from './counters';

type Statistics = { countries: unknown[]; updatedAt: string };

const ownSwitch = isAndroid ? 'myReportForAndorid' : 'myReportForIOS';

/** Whether the service has switched the whole dashboard on for this kind of phone. */
async function askSwitch(): Promise<boolean | undefined> {
  // There are three answers: true or false when the service replied with success, and undefined
  // when it didn't, so that a failure isn't taken for a switch turned off.
  const reply = await call('social.myReport', { versions: ['4.0.0', '3.0.0'] });
  return at(reply, 'success') === true ? at(reply, 'myReport', ownSwitch) === true : undefined;
}

async function askStatistics(): Promise<Statistics | undefined> {
  const reply = await call('social.getStatistics');
  if (at(reply, 'success') !== true) return undefined;
  const { countries, updatedAt } = record(at(reply, 'statisticsData'));
  return { countries: list(countries), updatedAt: text(updatedAt) };
}

const none = () => undefined;

const PATIENCE = 500;

/** The services' data for the dashboard. Missing figures are asked for again. */
export function useServiceSide() {
  const isFocused = useIsFocused();
  const page = usePage();
  const { busy, busyWith } = useBusy();
  const country = useAppSelector(({ prefrences }) => text(at(prefrences.language, 'country_code')));
  const [isFull, setFull] = useState<boolean>();
  const [statistics, setStatistics] = useState<Statistics>();

  // Mostly the answer is there at once, so the page needn't change afterwards. But the switches don't wait for it
  // longer than this.
  const isLate = useLate(isFull === undefined, PATIENCE);

  // A failed request leaves the statistics undefined, which is what makes the next focus ask
  // again.
  const count = async () => setStatistics(await askStatistics().catch(none));
  const askOnce = async () => {
    const answer = await askSwitch().catch(none);
    // Without an answer the dashboard counts as full. This also settles isFull, so the switch
    // isn't asked again while the page stays mounted.
    setFull(answer ?? true);
    // The position is asked for only after a clear yes, and only if the user hasn't moved to
    // another page meanwhile.
    if (!answer || !page.isInFront()) return;
    const reason = {
      title: textOf('sentrovaAbout', 'locationPermission'),
      message: textOf('sentrovaAbout', 'locationPermissionMsg'),
    };
    await locateWithReason(reason, page);
  };
  // As an effect event this sees the latest state without making the effect depend on it, so an
  // arriving answer doesn't start another round. The figures run under their own name, which
  // isCounting looks for.
  const look = useEffectEvent(() => {
    if (!statistics) void busy(count, 'figures');
    if (isFull === undefined) void busy(askOnce);
  });
  useEffect(() => {
    if (isFocused) look();
  }, [isFocused]);

  // If a country is listed more than once, its last entry counts.
  const own = record(statistics?.countries.findLast(each => at(each, 'countryCode') === country));
  // Waiting ends with the answer or when it is late, whichever comes first; from then on isFull is
  // true until a no arrives.
  return {
    isWaiting: isFull === undefined && !isLate,
    isFull: isFull ?? true,
    hasFigures: statistics !== undefined,
    isCounting: busyWith.includes('figures'),
    figures: { cases: text(own.cases), deaths: text(own.deaths), recovered: text(own.recovered) },
    updatedAt: statistics?.updatedAt ?? '',
  };
}

const atFirst = { signalsSent: 0, todaysExposure: '00:00', totalExposure: '00:00' };

/** The counts of what this phone has seen. */
export function useCounters() {
  const [sessions, setSessions] = useState(atFirst);
  const [sightings, setSightings] = useState({ received: 0, distance: '0' });
  /** Switching tracing on reads everything again. */
  const [round, setRound] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    const { active } = AppDatabase;
    const ends = [
      active.observe('sentrova_sessions', { columns: ['startedAt', 'endAt'] }, rows =>
        setSessions(sessionCounters(rows, new Date())),
      ),
      active.observe('sentrova', { columns: ['uuid', 'time'] }, rows => {
        // An empty table leaves the shown count and distance as they were.
        if (rows.length) setSightings({ received: rows.length, distance: nearest(rows) });
      }),
    ];
    // Both subscriptions end before a new round opens its own, and when the page goes.
    return () => {
      for (const end of ends) end();
    };
  }, [round]);
  // Runs once per mount, and a failure is swallowed because the dashboard works without it.
  useEffect(() => void resumeTracing().catch(() => undefined), []);
  return {
    ...sessions,
    ...sightings,
    // A new round number reruns the effect above, which observes both tables afresh.
    begin: () => setRound(round + 1),
    // On Android stopping resets the distance but keeps the number received; elsewhere it changes
    // nothing.
    end: () => isAndroid && setSightings({ ...sightings, distance: '0' }),
  };
}
