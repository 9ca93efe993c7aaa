import { appTypes } from './actionTypes';
import { type Received, slice } from './slice';

/** The ids of devices that were near, and the time. */
export type Sighting = { bluetoothIds: string[]; time: string };

type Sentrova = {
  /** The user takes part in tracing. */
  sentrovaUser: boolean;
  gpsEnabled: boolean;
  bluetoothEnabled: boolean;
  language: string;
  scanning: boolean;
  /** The tracing key; an empty list while there is none. */
  key: Received | never[];
  /** The signed requests that the scanner sends. */
  getidsParam: Received;
  setidsParam: Received;
  /** This phone's id for others nearby. */
  uuidv4: string;
  privateKey: Received | never[];
  reportDate: string;
  testSubmitDate: string;
  /** Alerts and signals that wait for their upload. */
  alerts: Sighting[];
  signalsExchanged: Sighting[];
  sentrovaFCMToken: string;
  /** The user has switched tracing off; only they can switch it on again. */
  isSwitchedOff: boolean;
  /** Addresses of keys: the last one that was saved outside this phone, and the last one that signed a report. */
  savedKey: string;
  reportingKey: string;
};

const { reducer, set } = slice<Sentrova>({
  sentrovaUser: false,
  gpsEnabled: false,
  bluetoothEnabled: false,
  language: 'bahasa',
  scanning: false,
  key: [],
  getidsParam: {},
  setidsParam: {},
  uuidv4: '',
  privateKey: [],
  reportDate: '',
  testSubmitDate: '',
  alerts: [],
  signalsExchanged: [],
  sentrovaFCMToken: '',
  isSwitchedOff: false,
  savedKey: '',
  reportingKey: '',
});
export const sentrovaReducer = reducer;

export const sentrovaUser = set(appTypes.SENTROVA_USER, 'sentrovaUser', 'isUser');
export const gpsEnable = set(appTypes.GPS_PERMISSION, 'gpsEnabled', 'status');
export const bluetoothEnable = set(appTypes.BLUETOOTH_PERMISSION, 'bluetoothEnabled', 'status');
export const changeLanguage = set('LANGUAGE', 'language');
export const scanningState = set(appTypes.SCANNING_STATE, 'scanning', 'state');
export const storeKey = set(appTypes.KEY_GENERATED, 'key');
export const setGetIdParam = set('GETID_PARAMS', 'getidsParam', 'param');
export const setSetIdParam = set('SETID_PARAMS', 'setidsParam', 'param');
export const setUuidv4 = set('UUIDV4', 'uuidv4', 'str');
export const privateKey = set('PRIVATE_KEY', 'privateKey', 'key');
export const storeReportDate = set('REPORT_SUBMISSION_DATE', 'reportDate');
export const storeTestSubmitDate = set('TEST_SUBMIT_DATE', 'testSubmitDate');
export const setAlerts = set(appTypes.SET_ALERTS, 'alerts', 'payload');
export const setSignalsExchanges = set(appTypes.SET_SIGNAL_EXCHANGED, 'signalsExchanged', 'payload');
export const sentrovaFCMToken = set('FCM', 'sentrovaFCMToken');
export const switchedOff = set('SWITCHED_OFF', 'isSwitchedOff');
export const keySaved = set('KEY_SAVED', 'savedKey');
export const keyReported = set('KEY_REPORTED', 'reportingKey');
