import { test } from './journey.ts';
import { signIn } from './steps.ts';

test('messages and files arrive once and under their names, also after a lost line and a restart', async ({
  phone,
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
