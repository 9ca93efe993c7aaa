import { text } from '../../../src/api/read.ts';
import { isSigned } from '../../../src/tracing/signing.ts';
import { type Call, Refused } from '../../calls.ts';
import { readMessage } from '../../reading.ts';

/**
 * What a phone says under its tracing address, once the signature has proved that it comes from there. Several paths
 * take the same command, so a request is taken only by the one that it has the fields for.
 */
export function signedData({ body, form }: Call, command: string, fields?: readonly string[]) {
  const said = form ? Object.fromEntries(form) : body;
  const [address, data, signature] = [text(said.address), text(said.data), text(said.signature)];
  if (said.command !== command || !isSigned({ address, text: command + data, signature })) {
    throw new Refused('The signature doesn’t fit');
  }
  // A list is read as what it holds under its places.
  const read = readMessage(data.startsWith('[') ? `{"list":${data}}` : data);
  if (fields && Object.keys(read).join() !== fields.join()) throw new Refused('This was said for something else');
  return { address, signature, data: read };
}
