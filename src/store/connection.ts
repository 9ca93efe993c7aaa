import { appTypes } from './actionTypes';
import { plainAction } from './slice';

// Reports of the chat's line. No slice keeps them.
export const connectRequest = plainAction(appTypes.METEOR.REQUEST);
export const lineSuccess = plainAction(appTypes.METEOR.SUCCESS);
export const disconnect = (err?: unknown) => ({ type: appTypes.METEOR.DISCONNECT, err });
