import type { Call } from './calls.ts';

/** One request to a service. */
export type LogEntry = {
  n: number;
  at: string;
  service: string;
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  /** Null while there is no answer, or when the line was cut. */
  status: number | null;
  /** The line has repeated the request by itself. */
  isCopy?: true;
};

/** A form as readable text, with the names and sizes of its files. */
function readable(form: FormData): Record<string, unknown> {
  const fields: Record<string, unknown> = {};
  for (const [name, value] of form) {
    const content = typeof value === 'string' ? value : { name: value.name, type: value.type, size: value.size };
    const former = fields[name];
    fields[name] = former === undefined ? content : Array.isArray(former) ? [...former, content] : [former, content];
  }
  return fields;
}

/** All requests to the services, in their order. */
export class RequestLog {
  #entries: LogEntry[] = [];

  add(service: string, { method, path, query, headers, body, form }: Omit<Call, 'me'>): LogEntry {
    const entry = {
      n: this.#entries.length + 1,
      at: new Date().toISOString(),
      service,
      method,
      path,
      query,
      headers,
      body: form ? readable(form) : body,
      status: null,
    };
    this.#entries.push(entry);
    return entry;
  }

  since = (n: number) => this.#entries.filter(entry => entry.n > n);

  reset() {
    this.#entries = [];
  }
}
