/*
 * Accepts web-socket connections for the services and remembers the open ones so that they can be
 * cut. A service first registers its exact path with listen; connect then looks that path up, asks
 * the faults, and either destroys the line or completes the upgrade and calls the listener. Closed
 * sockets leave the map by themselves, also after cut.
 */
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Faults } from './faults.ts';

export type Connected = (socket: WebSocket, call: { origin: string }) => void;

/** The web-socket connections of the services. */
export class Sockets {
  #listeners = new Map<string, Connected>();
  #open = new Map<WebSocket, string>();
  #upgrades = new WebSocketServer({ noServer: true });

  listen(address: string, connected: Connected) {
    this.#listeners.set(address, connected);
  }

  listensTo = (request: IncomingMessage) => this.#listeners.has(pathOf(request));

  /** Connects a caller to the service, unless a fault prevents it. */
  connect(request: IncomingMessage, line: Duplex, head: Buffer, faults: Faults) {
    const address = pathOf(request);
    // For /service/chat/api/live the service is chat, and the faults are asked about GET
    // /api/live.
    const [, , service = '', ...path] = address.split('/');
    const connected = this.#listeners.get(address);
    if (!connected || faults.isDown(service) || faults.take('GET', `/${path.join('/')}`)) {
      line.destroy();
      return;
    }
    this.#upgrades.handleUpgrade(request, line, head, socket => {
      this.#open.set(socket, service);
      socket.on('close', () => this.#open.delete(socket));
      socket.on('error', () => socket.terminate());
      connected(socket, { origin: `http://${request.headers.host}` });
    });
  }

  /** Closes all connections, or those of one service. */
  cut(service?: string) {
    for (const [socket, of] of this.#open) if (!service || of === service) socket.terminate();
  }
}

/**
 * A request's url lacks a host, so parsing needs a base; the query is dropped.
 */
export const pathOf = ({ url = '/' }: IncomingMessage) => new URL(url, 'http://sandbox').pathname;
