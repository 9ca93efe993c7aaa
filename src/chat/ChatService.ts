/*
 * Gathers the chat functions of the neighbouring modules into one object, so that callers need a
 * single import. Most entries are passed on as they are; only the access to the current client and
 * the reconnecting are written here. The groups of calls are spread in last, so a name in them
 * that is also listed above would replace that entry.
 */
import { hosts } from '@/config/hosts';
import { currentClient } from './currentClient';
import { loadMessagesForRoom, loadMissedMessages, roomTypeToApiType } from './history';
import { canOpenRoom, subscribeRoom } from './openRoom';
import { clientCalls, directCalls, realtimeCalls } from './operations';
import { getPermalink, getPermissions, getRoom, hasPermission } from './permissions';
import { readMessages } from './readMessages';
import { getRooms } from './rooms';
import { findDirectUser, search } from './search';
import { dropFailed, resendMessage, sendMessage } from './sending';
import {
  connect,
  getToken,
  loginChat,
  logoutChat,
  registerPushToken,
  removePushToken,
  sendToken,
  subscribeRooms,
} from './session';
import { watchUserTyping } from './typing';
import { cancelUpload, isUploadActive, resendFile, sendFileMessage, unsendFile } from './uploads';

/** The functions of the chat server. Rooms and messages are read from the database. */
export const ChatService = {
  QuorinChatURL: hosts.chatProduction,
  // A getter, so that each access asks for the client of that moment; a plain property would keep
  // the one from when this module was loaded.
  get sdk() {
    return currentClient();
  },

  connect,
  // Does nothing without a client, or when its line was never opened.
  reconnectServer: () => currentClient()?.line.reopen(),
  loginChat,
  logoutChat,
  registerPushToken,
  removePushToken,
  getToken,
  sendToken,

  getRooms,
  subscribeRooms,
  subscribeRoom,
  canOpenRoom,
  loadMessagesForRoom,
  loadMissedMessages,
  readMessages,
  roomTypeToApiType,

  watchUserTyping,
  sendMessage,
  resendMessage,
  dropFailed,
  sendFileMessage,
  resendFile,
  cancelUpload,
  isUploadActive,
  unsendFile,

  search,
  findDirectUser,
  getRoom,
  getPermalink,
  getPermissions,
  hasPermission,

  ...directCalls,
  ...clientCalls,
  ...realtimeCalls,
};
