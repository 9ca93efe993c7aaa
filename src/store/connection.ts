import { appTypes } from './actionTypes';
import { plainAction } from './slice';

// What the chat's line reports. No slice keeps it.
export const connectRequest = plainAction(appTypes.METEOR.REQUEST);
export const lineSuccess = plainAction(appTypes.METEOR.SUCCESS);
export const disconnect = (err?: unknown) => ({ type: appTypes.METEOR.DISCONNECT, err });
