/*
 * Lets the user start recording attendance, then watches the stored beacon sightings for the one
 * at the door. The button runs `useActivation`, whose callback mounts `Attendances`; that filters
 * the live table and mounts a card for each matching row. A card shows the time, uploads its
 * sighting by itself and offers another try if that fails.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Outcome } from '@/api/call';
import { failureText } from '@/api/tellFailure';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { ModaLoading } from '@/components/organism/ModaLoading';
import { Text } from '@/components/organism/Text';
import { useBusy } from '@/components/organism/useBusy';
import { color, radius, space, type } from '@/config/theme';
import type { SentrovaSightingRecord } from '@/database/tables';
import { useLiveQuery } from '@/database/useLiveQuery';
import { radio } from '@/platform/beacons';
import { longDate } from '@/platform/days';
import { sendSightings } from '@/tracing/uploads';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { Limits } from './Limits';
import { ForwardButton } from './TracingPage';
import { useActivation } from './useActivation';
import { words } from './words';

/** The id of the beacon at the door. */
const DOOR = '386D2569-8892-43D8-B229-252F35637368';

/** Records the user's attendance when their phone sees the beacon at the door. */
export function AttendanceService() {
  // Nothing here sets this back to false, so the watch goes on until the page is left.
  const [isOn, setOn] = useState(false);
  const { start, isSigning, loginPrompt } = useActivation(() => setOn(true));
  return (
    <>
      <FormPage>
        <Limits />
        <ForwardButton title="Give attendance through BLE Service" onPress={start} />
        {isOn && <Attendances />}
      </FormPage>
      <ModaLoading isVisible={isSigning} desc="verifying your data. please hold" />
      {loginPrompt}
    </>
  );
}

function Attendances() {
  const w = useWords(words);
  // Fixed when the list first appears, and later renders don't move it. A sighting from earlier
  // the same day is thus left out too, not just yesterday's.
  const [since] = useState(() => Date.now());
  const sightings = useLiveQuery('sentrova', { columns: ['uuid', 'time'] }) ?? [];
  // A beacon's row stays in the database, but yesterday's attendance isn't today's.
  const atDoor = sightings.filter(({ uuid, time }) => uuid.toUpperCase() === DOOR && Number(time) >= since);
  // Where the radio doesn't look for beacons, an empty list falls through to `map` and nothing is
  // drawn, so the user isn't told of a search.
  if (!atDoor.length && radio.looks) return <Text style={styles.text}>{w('looksForDoor')}</Text>;
  // The row's id as key keeps the card mounted while the row changes, so a newer time doesn't
  // start a second upload.
  return atDoor.map(sighting => <Attendance key={sighting.id} newest={sighting} />);
}

function Attendance({ newest }: { newest: SentrovaSightingRecord }) {
  // Kept as it was first seen: a user who stays at the door has come only once.
  const [sighting] = useState(newest);
  const t = useText('app');
  const w = useWords(words);
  const { isBusy, busy } = useBusy();
  // Undefined until the first upload ends; up to then the card shows only the time.
  const [end, setEnd] = useState<Outcome>();
  const upload = () => void busy(async () => setEnd(await sendSightings([sighting])));
  // The effect event lets the effect call `upload` without naming it as a dependency. Otherwise
  // the function, which is new on each render, would set off an upload after every render.
  const uploadOnce = useEffectEvent(upload);
  useEffect(() => uploadOnce(), []);
  const time = sighting.time ? longDate(sighting.time) : '';
  return (
    <View style={styles.card}>
      <Text style={styles.text}>Time: {time}</Text>
      <Text style={styles.text}>Attendance is Marked on:{time}</Text>
      {end?.is === 'done' && <Text style={styles.text}>Data also uploaded. Please switch off your bluetooth</Text>}
      {end && end.is !== 'done' && (
        <>
          <Text style={styles.text}>{failureText(end, w('notUploaded'))}</Text>
          <Button title={t('tryAgain')} look="outlined" busy={isBusy} onPress={upload} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.s, padding: space.l, borderRadius: radius.m, backgroundColor: color.ground },
  text: { ...type.body, color: color.text },
});
