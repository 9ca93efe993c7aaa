/*
 * Keeps the chat's state in six slices: the sign-in, other users' presence, the list of rooms, the
 * open room, the messages with their menus, and the creation of a channel. Each slice gives a
 * reducer for the store and the action creators that change its record. Nothing here talks to the
 * chat service: request, success and failure actions only record how far such work has come. A
 * request clears the mark of an earlier failure in the slices for rooms and channels, so their
 * success actions can rely on that.
 */
import { userTypes } from './actionTypes';
import { type Received, slice } from './slice';
import type { ChatUser } from './user';

const { ROOMS, ROOM, MESSAGES, CREATE_CHANNEL } = userTypes;

type ServerLogin = { isLoggedIn: boolean; user: ChatUser | '' };

/**
 * The user is an empty record at first and an empty text after a failure. Only `isLoggedIn` tells
 * whether somebody is signed in.
 */
const serverlogin = slice<ServerLogin>({ isLoggedIn: false, user: {} });
export const serverloginReducer = serverlogin.reducer;
export const loginSuccess = serverlogin.change(userTypes.SDK_LOGIN, 'user', (_, user: ChatUser) => ({
  isLoggedIn: true,
  user,
}));
/**
 * The error travels in the action but isn't kept in the state.
 */
export const loginFailure = serverlogin.change(userTypes.SDK_FAILURE, 'err', () => ({ isLoggedIn: false, user: '' }));
/**
 * Merges the given fields into the known user: { id: 'u1', name: 'a' } and { name: 'b' } give {
 * id: 'u1', name: 'b' }. `isLoggedIn` stays as it is.
 */
export const setUser = serverlogin.change(userTypes.SDK_SET_USER, 'user', (state, user: ChatUser) => ({
  ...state,
  user: { ...(state.user || {}), ...user },
}));

/** Other users' presence, as far as it is known, by their id. */
const activeUsers = slice<Record<string, Received>>({});
export const activeUsersReducer = activeUsers.reducer;
/**
 * Users missing from the data keep their last presence. For a user who is in it, the new record
 * replaces the old one whole, without a merge of its fields.
 */
export const setActiveUser = activeUsers.change(
  userTypes.ACTIVE_USERS,
  'data',
  (state, data: Record<string, Received>) => ({ ...state, ...data }),
);

type Rooms = {
  isFetching: boolean;
  failure: boolean;
  errorMessage: unknown;
  /** The rooms were read since the app started. */
  roomPresent: boolean;
};

const rooms = slice<Rooms>({ isFetching: false, failure: false, errorMessage: {}, roomPresent: false });
export const roomsReducer = rooms.reducer;
export const roomsRequest = rooms.put(ROOMS.REQUEST, { isFetching: true, failure: false, errorMessage: {} });
export const roomsReset = rooms.put(ROOMS.RESET, { roomPresent: false });
export const roomsSuccess = rooms.put(ROOMS.SUCCESS, { isFetching: false, roomPresent: true });
/**
 * `roomPresent` is left alone: after an earlier success it stays true, even if a later reading
 * fails.
 */
export const roomsFailure = rooms.change(ROOMS.FAILURE, 'err', (state, errorMessage: unknown) => ({
  ...state,
  isFetching: false,
  failure: true,
  errorMessage,
}));

export type Typing = { _rid: string; username: string; typing: boolean };

/** The open room. Someone typing and a message that arrives replace the whole record, so each field can be missing. */
type Room = {
  usersTyping?: string[];
  userTypingData?: Partial<Typing>;
  roomLeaveSuccess?: boolean;
  isMessageReceived?: boolean;
  lastOpen?: string;
};

/**
 * The record of a closed room, and the base that `openRoom` builds on.
 */
const noRoom: Room = { usersTyping: [], userTypingData: {}, roomLeaveSuccess: false, isMessageReceived: false };
/**
 * The default covers a record whose `usersTyping` was dropped by a replacement: without it, the
 * next name would fail on undefined.
 */
const others = (names: string[] = [], name: string) => names.filter(other => other !== name);

const room = slice(noRoom);
export const roomReducer = room.reducer;
export const someoneTyping = room.change(ROOM.SOMEONE_TYPING, 'payload', (_, userTypingData: Typing) => ({
  userTypingData,
}));
export const roomMessageReceived = room.replace(ROOM.MESSAGE_RECEIVED, { isMessageReceived: true });
export const roomReset = room.replace(ROOM.RESET, { isMessageReceived: false });
/**
 * The order of the spreads matters: fields of an earlier room are gone, the new room's fields win
 * over the defaults, and `lastOpen` is the present time even if the room brings its own.
 */
export const openRoom = room.change(ROOM.OPEN, 'room', (_, fields: Received) => ({
  ...noRoom,
  ...fields,
  lastOpen: new Date().toISOString(),
}));
export const closeRoom = room.replace(ROOM.CLOSE, noRoom);
export const setLastOpen = room.set(ROOM.SET_LAST_OPEN, 'lastOpen', 'date');
export const leaveRoomSuccess = room.put(ROOM.LEAVESUCCESS, { roomLeaveSuccess: true });
/**
 * Takes the name out before adding it at the end, so nobody is listed twice: adding 'a' to ['a',
 * 'b'] gives ['b', 'a'].
 */
export const addUserTyping = room.change(ROOM.ADD_USER_TYPING, 'username', (state, name: string) => ({
  ...state,
  usersTyping: [...others(state.usersTyping, name), name],
}));
export const removeUserTyping = room.change(ROOM.REMOVE_USER_TYPING, 'username', (state, name: string) => ({
  ...state,
  usersTyping: others(state.usersTyping, name),
}));

type Messages = {
  isFetching: boolean;
  failure: boolean;
  /** The message that gets a reaction, or that is edited. */
  message: Received | undefined;
  /**
   * The message that a menu was opened for, whether the usual one or the one for errors. Hiding
   * the menu doesn't empty it.
   */
  actionMessage: Received;
  /** The message that is being answered. */
  replyMessage: Received;
  editing: boolean;
  showActions: boolean;
  showErrorActions: boolean;
  showReactionPicker: boolean;
  isCache: boolean;
};

const messages = slice<Messages>({
  isFetching: false,
  failure: false,
  message: {},
  actionMessage: {},
  replyMessage: {},
  editing: false,
  showActions: false,
  showErrorActions: false,
  showReactionPicker: false,
  isCache: false,
});
export const messagesReducer = messages.reducer;
/**
 * Ends an edit however it went: after a failure, too, the message is no longer held here.
 */
const noEdit = { message: {}, editing: false };
export const messagesRequest = messages.put(MESSAGES.REQUEST, { isFetching: true, isCache: false });
export const messagesSuccess = messages.put(MESSAGES.SUCCESS, { isFetching: false, isCache: true });
export const actionsShow = messages.change(
  MESSAGES.ACTIONS_SHOW,
  'actionMessage',
  (state, actionMessage: Received) => ({ ...state, showActions: true, actionMessage }),
);
export const actionsHide = messages.put(MESSAGES.ACTIONS_HIDE, { showActions: false });
export const errorActionsShow = messages.change(
  MESSAGES.ERROR_ACTIONS_SHOW,
  'actionMessage',
  (state, actionMessage: Received) => ({ ...state, showErrorActions: true, actionMessage }),
);
export const errorActionsHide = messages.put(MESSAGES.ERROR_ACTIONS_HIDE, { showErrorActions: false });
/**
 * `message` is shared with the reaction picker, so opening the picker during an edit replaces the
 * message being edited.
 */
export const editInit = messages.change(MESSAGES.EDIT_INIT, 'message', (state, message: Received) => ({
  ...state,
  message,
  editing: true,
}));
export const editCancel = messages.put(MESSAGES.EDIT_CANCEL, noEdit);
export const editSuccess = messages.put(MESSAGES.EDIT_SUCCESS, noEdit);
export const editFailure = messages.put(MESSAGES.EDIT_FAILURE, noEdit);
export const replyInit = messages.set(MESSAGES.REPLY_INIT, 'replyMessage', 'message');
export const replyCancel = messages.put(MESSAGES.REPLY_CANCEL, { replyMessage: {} });
/**
 * Each call flips the flag, so opening and closing have to alternate. The message is overwritten
 * each time, also with undefined when there is none.
 */
const togglePicker = messages.change(
  MESSAGES.TOGGLE_REACTION_PICKER,
  'message',
  (state, message: Received | undefined) => ({ ...state, showReactionPicker: !state.showReactionPicker, message }),
);
/** Opens the picker for a message, and closes it when called without one. */
export const toggleReactionPicker = (message?: Received) => togglePicker(message);

/** The creation of a group or a discussion. */
type CreateChannel = { isFetching: boolean; failure: boolean; result: Received; error: unknown };

const createChannel = slice<CreateChannel>({ isFetching: false, failure: false, result: {}, error: {} });
export const createChannelReducer = createChannel.reducer;
/**
 * The data of the request isn't kept. `result` still holds the previous creation until the next
 * success.
 */
export const createChannelRequest = createChannel.change(CREATE_CHANNEL.REQUEST, 'data', (state, _: unknown) => ({
  ...state,
  isFetching: true,
  failure: false,
  error: {},
}));
export const createChannelSuccess = createChannel.change(CREATE_CHANNEL.SUCCESS, 'data', (state, result: Received) => ({
  ...state,
  isFetching: false,
  failure: false,
  result,
}));
/**
 * An older `result` survives a failure, so `failure` has to be looked at before it.
 */
export const createChannelFailure = createChannel.change(CREATE_CHANNEL.FAILURE, 'err', (state, error: unknown) => ({
  ...state,
  isFetching: false,
  failure: true,
  error,
}));
