/*
 * Checks with a fake socket that a line which is reopened while still opening leaves just one
 * socket in use. The test decides when each socket opens, and so can let the abandoned one open
 * last.
 */
import { RealtimeLine } from './RealtimeLine';

/** A socket as on Android, where closing one that is still opening does nothing. */
class PhoneSocket {
  /**
   * The line compares `readyState` with this before it sends; without it no greeting would go out.
   */
  static readonly OPEN = 1;
  static readonly all: PhoneSocket[] = [];
  readonly sent: string[] = [];
  readyState = 0;
  isOpen = false;
  onopen = () => {};

  constructor() {
    PhoneSocket.all.push(this);
  }

  opens() {
    this.readyState = 1;
    this.isOpen = true;
    this.onopen();
  }

  send(message: string) {
    this.sent.push(JSON.parse(message).msg);
  }

  close() {
    this.readyState = 2;
    this.isOpen = false;
  }
}

test('a socket that opens after it was given up is closed, and the next one is greeted once', () => {
  jest.spyOn(globalThis, 'WebSocket', 'get').mockReturnValue(PhoneSocket as unknown as typeof WebSocket);
  const line = new RealtimeLine('wss://kavela.test');
  line.open().catch(() => {});
  // Gives up the first socket, which rejects the pending `open()`, and makes the second at once.
  line.reopen();
  const [given, next] = PhoneSocket.all;
  next?.opens();
  // Opens late: the line has to close it without a greeting.
  given?.opens();
  expect([given, next].map(socket => [socket?.isOpen, socket?.sent])).toEqual([
    [false, []],
    [true, ['connect']],
  ]);
  line.close();
});
