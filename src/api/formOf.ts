import { appendFile, type FormFile } from '@/platform/files';

/** A form as services read it, with its fields in the given order. */
export async function formOf(fields: readonly (readonly [name: string, value: string | FormFile])[]) {
  const form = new FormData();
  for (const [name, value] of fields) {
    if (typeof value === 'string') form.append(name, value);
    else await appendFile(form, name, value);
  }
  return form;
}
