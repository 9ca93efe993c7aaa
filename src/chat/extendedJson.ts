import { isRecord } from '../api/read.ts';

// On the realtime line a moment is written as a record: {"$date": milliseconds}.

export function toExtendedJson(value: unknown): unknown {
  if (value instanceof Date) return { $date: value.getTime() };
  if (Array.isArray(value)) return value.map(toExtendedJson);
  if (!isRecord(value)) return value;
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, toExtendedJson(field)]));
}

export function fromExtendedJson(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(fromExtendedJson);
  if (!isRecord(value)) return value;
  if (typeof value.$date === 'number' && Object.keys(value).length === 1) return new Date(value.$date);
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, fromExtendedJson(field)]));
}
