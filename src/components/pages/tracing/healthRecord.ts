/*
 * Holds the choices of the health forms, loads the user's record from the service and saves
 * changes to it. Saving first signs the data and then passes the signed report to a `once` sender,
 * so a repeat sends the same signed data. Status and symptoms are saved separately, and only an
 * arrived status sets the report date in the store.
 */
import dayjs from 'dayjs';
import { once } from '@/api/once/once';
import { at, list, text } from '@/api/read';
import { storeReportDate } from '@/store/sentrova';
import { store } from '@/store/store';
import { notSigned, sendAgain, sendSigned, signFor } from '@/tracing/sendSigned';
import type { SignedRequest } from '@/tracing/signed';
import { wordOf } from '@/translations/words';
import { words } from './words';

/** These texts are sent and stored exactly as they are. */
export const ageGroups = ['Under 18', '19-29', '30-49', '50-69', '70 and older'] as const;
export const sexes = ['Male', 'Female'] as const;

export const symptoms = [
  'Fever,chills, or sweating',
  'Tiredness',
  'Dry cough',
  'Aches and Pains',
  'Nasal congestion',
  'Runny nose',
  'Sore throat',
  'Diarrhea, nausea, vomiting',
  'Difficulty breathing(not severe)',
  'Loss of smell or taste',
  'other',
];

export const noCondition = 'None of the above';
export const conditions = [
  'Asthama(moderate to severe)',
  'Chronic kidney disease(treated with dialysis)',
  'Chronic lung disease',
  'Diabetese',
  'Hemoglobin disorder',
  'Immunocompromised',
  'Liver disease',
  'Seroius heart conditions',
  'Severe obesity',
  noCondition,
];

export type Status = { zipCode: string; age: string; gender: string; medicalConditons: string[] };
export type HealthRecord = Status & { symptoms: string[] };

export const blankRecord: HealthRecord = {
  zipCode: '',
  age: ageGroups[0],
  gender: sexes[0],
  medicalConditons: [],
  symptoms: [],
};

/**
 * An unknown or missing value falls back to the first option: an age of '25' becomes 'Under 18'.
 */
const oneOf = (options: readonly string[], value: unknown) =>
  options.find(option => option === value) ?? options[0] ?? '';
/**
 * Entries that give no text are dropped, so a damaged list still loads.
 */
const texts = (value: unknown) => list(value).map(text).filter(Boolean);

/** The service's health record of this phone's user; `undefined` if it can't be loaded. */
export async function loadRecord(): Promise<HealthRecord | undefined> {
  const outcome = await sendSigned('healthRecord', { title: 'fetching-reportData' });
  // An outcome other than 'done' and a reply without a report both end as undefined, which callers
  // can tell from a blank record.
  const report = outcome.is === 'done' ? at(outcome.reply, 'report') : undefined;
  if (!report) return undefined;
  return {
    zipCode: text(at(report, 'zipCode')),
    age: oneOf(ageGroups, at(report, 'age')),
    gender: oneOf(sexes, at(report, 'gender')),
    medicalConditons: texts(at(report, 'medicalConditons')),
    symptoms: texts(at(report, 'symptoms')),
  };
}

/** The report is sent as it was first signed, even if its user has signed in again since and has another key. */
const sendReport = once<SignedRequest>({
  name: 'health',
  what: () => wordOf(words, 'ownReport'),
  // The field names are part of the subject, so status and symptoms from one address are separate
  // matters. Symptoms from address 'a' give 'a
  // symptoms,longitude,latitude,fitst_time_symptoms_date'.
  subject: ({ address, data }) => `${address} ${Object.keys(JSON.parse(data))}`,
  repeat: 'sets',
  send: report => sendAgain('health', report),
  arrived({ data }) {
    // The date is stored on arrival, not on sending, and in English whatever the app's language,
    // such as 'Jan 1'.
    if (!('symptoms' in JSON.parse(data))) store.dispatch(storeReportDate(dayjs().locale('en').format('MMM D')));
  },
});

async function save(said: object) {
  // signFor gives a string instead of a request when it couldn't sign; nothing is sent then.
  const report = await signFor('health', said);
  return typeof report === 'string' ? notSigned : sendReport(report);
}

const nowhere = { longitude: '', latitude: '' };

/**
 * This must not gain a `symptoms` field: its absence is how an arrived report is recognised as a
 * status.
 */
export const saveStatus = ({ medicalConditons, gender, zipCode, age }: Status) =>
  save({ medicalConditons, ...nowhere, gender, zipCode, age });

export const saveSymptoms = (marked: readonly string[], since: string) =>
  save({ symptoms: marked, ...nowhere, fitst_time_symptoms_date: since });
