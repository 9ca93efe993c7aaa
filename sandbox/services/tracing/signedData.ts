import { text } from '../../../src/api/read.ts';
import { isSigned } from '../../../src/tracing/signing.ts';
import { type Call, Refused } from '../../calls.ts';
import { readMessage } from '../../reading.ts';

/**
 * The data of a signed request, once the signature has proved its sender's address. Several paths accept the same
 * command, so each accepts only a request with exactly its own fields.
 */
export function signedData({ body, form }: Call, command: string, fields?: readonly string[]) {
  const said = form ? Object.fromEntries(form) : body;
  const [address, data, signature] = [text(said.address), text(said.data), text(said.signature)];
  if (said.command !== command || !isSigned({ address, text: command + data, signature })) {
    throw new Refused('The signature doesn’t fit');
  }
  // A list is read as a record with one field, `list`.
  const read = readMessage(data.startsWith('[') ? `{"list":${data}}` : data);
  if (fields && Object.keys(read).join() !== fields.join()) throw new Refused('This was said for something else');
  return { address, signature, data: read };
}
