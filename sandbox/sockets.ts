import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Faults } from './faults.ts';
import { isOwnAddress } from './hostNames.ts';

export type Connected = (socket: WebSocket, call: { origin: string }) => void;

/** The web-socket connections of the services. */
export class Sockets {
  #listeners = new Map<string, Connected>();
  #open = new Map<WebSocket, string>();
  #upgrades = new WebSocketServer({ noServer: true });

  listen(address: string, connected: Connected) {
    this.#listeners.set(address, connected);
  }

  listensTo = ({ url = '/' }: IncomingMessage) => this.#listeners.has(pathOf(url));

  /** Joins a caller to the service, unless a fault stands in the way. */
  connect(request: IncomingMessage, line: Duplex, head: Buffer, faults: Faults) {
    const address = pathOf(request.url ?? '/');
    const [, , service = '', ...path] = address.split('/');
    const connected = this.#listeners.get(address);
    const { origin, host } = request.headers;
    const foreign = origin && !isOwnAddress(origin);
    if (!connected || foreign || faults.isDown(service) || faults.take('GET', `/${path.join('/')}`)) {
      line.destroy();
      return;
    }
    this.#upgrades.handleUpgrade(request, line, head, socket => {
      this.#open.set(socket, service);
      socket.on('close', () => this.#open.delete(socket));
      socket.on('error', () => socket.terminate());
      connected(socket, { origin: `http://${host}` });
    });
  }

  /** Cuts every line, or those of one service. */
  cut(service?: string) {
    for (const [socket, of] of this.#open) if (!service || of === service) socket.terminate();
  }
}

const pathOf = (url: string) => new URL(url, 'http://sandbox').pathname;
