import type { Call } from './calls.ts';

/** One thing that a service was asked. */
export type LogEntry = {
  n: number;
  at: string;
  service: string;
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: unknown;
  /** Null while nothing was answered, or when the line was cut. */
  status: number | null;
  /** The line has sent the same once more by itself. */
  isCopy?: true;
};

/** A form as it can be read in the log: its files by name and size. */
function readable(form: FormData): Record<string, unknown> {
  const fields: Record<string, unknown> = {};
  for (const [name, value] of form) {
    const content = typeof value === 'string' ? value : { name: value.name, type: value.type, size: value.size };
    const former = fields[name];
    fields[name] = former === undefined ? content : Array.isArray(former) ? [...former, content] : [former, content];
  }
  return fields;
}

/** What the services were asked, in the order in which it came. */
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
