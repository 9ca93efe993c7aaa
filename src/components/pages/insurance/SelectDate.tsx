/*
 * Shows a calendar in which taps mark the days of a trip. It keeps no trip of its own:
 * `tripAfterTap` makes a new trip from the present one and the tapped day, and the parent stores
 * it and passes it back.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { MonthGrid } from '@/components/organism/calendar/MonthGrid';
import { space } from '@/config/theme';
import { bookableDays, type Trip, tripAfterTap } from './tripDays';

type Props = { trip: Trip; onDateChange: (trip: Trip) => void };

/** The first and the last day of a trip, marked in a calendar. */
export function SelectDate({ trip, onDateChange }: Props) {
  // Worked out once on opening, so the range doesn't move between two taps.
  const [[first, last]] = useState(() => bookableDays(new Date()));
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <MonthGrid
        {...{ first, last }}
        from={trip.selectedStartDate}
        to={trip.selectedEndDate}
        onChoose={day => onDateChange(tripAfterTap(trip, day))}
      />
    </ScrollView>
  );
}

/**
 * The bottom padding of 100 keeps the last weeks clear of the floating buttons.
 */
const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 480, alignSelf: 'center', padding: space.m, paddingTop: 20, paddingBottom: 100 },
});
