import { useState } from 'react';
import { PersonalInfo } from './PersonalInfo';
import { noInfo } from './purchase';
import { SelectDate } from './SelectDate';
import { noDays } from './tripDays';

/** The wizard's steps as separate pages, with nothing chosen. */

export function SelectDatePage() {
  const [trip, setTrip] = useState(noDays);
  return <SelectDate trip={trip} onDateChange={setTrip} />;
}

export function PersonalInfoPage() {
  const [info, setInfo] = useState(noInfo);
  return <PersonalInfo info={info} failures={0} onChange={change => setInfo({ ...info, ...change })} />;
}
