/*
 * Turns a service, a method and a key into a full address. The key is looked up in the endpoint
 * table of that service and method, and the path found there is joined to a host.
 */
import { hosts } from '@/config/hosts';
import { settings } from '@/config/settings';
import { type Endpoint, endpoints, type ServiceName } from './endpoints.ts';

export type Method = 'GET' | 'POST';

/** Each service's own address. */
export const baseUrl: Record<ServiceName, string> = {
  social: hosts.kavelaProduction,
  chat: hosts.chatProduction,
  wallet: hosts.walletProduction,
  market: hosts.marketProduction,
};

/**
 * Hosts that an endpoint can name in place of its service's own.
 */
const otherHosts = { google: settings.googleHost, store: settings.storeLookupHost, wallet: hosts.walletProduction };

export function findEndpoint(service: ServiceName, method: Method, key: string): Endpoint | undefined {
  const table: Record<string, Endpoint> = endpoints[service][method];
  // Without the own-property check, a key such as "toString" would find an inherited function.
  return Object.hasOwn(table, key) ? table[key] : undefined;
}

function urlOf(service: ServiceName, method: Method, key: string): string | undefined {
  const endpoint = findEndpoint(service, method, key);
  // An unknown key stays undefined here, so no address without a path is ever built.
  return endpoint && `${endpoint.host ? otherHosts[endpoint.host] : baseUrl[service]}${endpoint.path}`;
}

/** The address of a key; empty for a key that the service doesn't have. */
export const getUrlApi = (service: ServiceName, key: string) => urlOf(service, 'GET', key);
export const postUrlApi = (service: ServiceName, key: string) => urlOf(service, 'POST', key);
