/*
 * Asks once, on opening, for the phone's position with its own reason; the map shows without
 * awaiting the answer.
 */
import { useEffect } from 'react';
import { locateWithReason } from '@/components/organism/prayer/places';
import { TracingMap } from './TracingMap';

const reason = {
  title: 'Location Accessing Permission',
  message: 'Sentrova requires your location to find the current place',
};

export function SentrovaMap() {
  useEffect(() => void locateWithReason(reason), []);
  return <TracingMap />;
}
