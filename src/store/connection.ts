import { appTypes } from './actionTypes';
import { plain } from './slice';

// What the chat's line reports. No slice keeps it.
export const connectRequest = plain(appTypes.METEOR.REQUEST);
export const lineSuccess = plain(appTypes.METEOR.SUCCESS);
export const disconnect = (err?: unknown) => ({ type: appTypes.METEOR.DISCONNECT, err });
