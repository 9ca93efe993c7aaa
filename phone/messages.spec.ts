import { expect, test } from './journey.ts';
import { signIn } from './steps.ts';

test('messages and files arrive once and under their names, also after a lost line and a restart', async ({
  phone,
  control,
  log,
}) => {
  await signIn(phone);
  await phone.press('Social');
  await phone.press('Chats');
  await phone.press(/^Budi Santoso/);
  await phone.type(/^Type your message/, 'Assalamualaikum');
  await phone.press('Send');
  await phone.offers(/^You, Assalamualaikum, .*Sent/);

  for (const document of [{ name: 'Laporan 50% – Café #2.pdf' }, { name: 'tanpa akhiran', mimeType: '' }]) {
    await phone.holds({ photos: [], document });
    await phone.press('Attach');
    await phone.press(/^Document/);
    await phone.press('YES');
    await phone.offers(new RegExp(`^You, Document, ${document.name}, .*Sent`));
  }

  // A photo is still being sent, and will fail, when a document is opened.
  await phone.press(/^You, Photo, Ada/);
  await phone.press('Download');
  const photos = async () => (await log()).flatMap(({ path }) => (path.endsWith('.webp') ? path : []));
  await expect.poll(photos).toHaveLength(1);
  const [photo] = await photos();
  await control('faults', { match: `GET ${photo}`, times: 1, do: { delay: 2000, status: 500, reply: {} } });
  await phone.press('Download');
  await phone.press('Close');
  await phone.press(/^You, Document, Laporan/);
  await phone.sees('Failed to download');
  await expect.poll(phone.notes).toContainEqual(expect.stringMatching(/^opened Laporan 50% – Café #2.pdf/));

  await phone.setLine(false);
  await phone.type(/^Type your message/, 'Dari terowongan');
  await phone.press('Send');
  await phone.restart();
  await phone.press('Social');
  await phone.press('Chats');
  await phone.press(/^Budi Santoso/);
  await phone.press(/^You, Dari terowongan, .*Not sent/);
  await phone.press('Resend Message');
  await phone.offers(/^You, Dari terowongan, .*Sent/);
});
