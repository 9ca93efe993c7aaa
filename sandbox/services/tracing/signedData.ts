import { text } from '../../../src/api/read.ts';
import { isSigned } from '../../../src/tracing/signing.ts';
import { type Call, Refused } from '../../calls.ts';
import { readMessage } from '../../reading.ts';

/** What a phone says under its tracing address, once the signature has proved that it comes from there. */
export function signedData({ body, form }: Call, command: string) {
  const said = form ? Object.fromEntries(form) : body;
  const [address, data, signature] = [text(said.address), text(said.data), text(said.signature)];
  if (said.command !== command || !isSigned({ address, text: command + data, signature })) {
    throw new Refused('The signature doesn’t fit');
  }
  return { address, signature, data: readMessage(data) };
}
