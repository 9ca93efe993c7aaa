import { change } from '@/api/call';
import { text } from '@/api/read';
import { tellFailure } from '@/api/tellFailure';
import { store } from '@/store/store';
import { maskedEmail, maskedPhone } from './masked';

/** The two ways to get the link that unlocks a wallet. */
const ways = {
  email: {
    type: '1',
    choose: 'Kirim Email',
    confirm: 'selanjutnya proses pembukaan akun kamu, akan kami kirimkan email berikut',
    to: () => maskedEmail(text(store.getState().userData.user.emails?.[0]?.address)),
    sent: ['Email Berhasil Dikirim', 'Untuk proses berikutnya, silahkan lihat inbox email kamu'],
    notSent: ['Email Gagal Dikirim', 'Mohon maaf, email kamu gagal dikirim. Silahkan dicoba beberapa saat lagi.'],
  },
  sms: {
    type: '2',
    choose: 'Kirim SMS',
    confirm: 'Untuk membuka kunci akun Anda, kami akan mengirimkan SMS ke nomor berikut',
    to: () => maskedPhone(store.getState().userData.phoneNumber),
    sent: ['SMS Berhasil Dikirim', 'Untuk proses selanjutnya silahkan cek SMS'],
    notSent: ['SMS Gagal Dikirim', 'Mohon maaf, SMS kamu gagal dikirim. Silahkan dicoba beberapa saat lagi.'],
  },
} as const;

type Way = keyof typeof ways;

/** The steps from a locked wallet to the link that opens it. */
export type LockStep =
  | { is: 'locked' | 'choice' }
  | { is: 'confirm' | 'sending' | 'sent' | 'notSent'; way: Way }
  /** Nothing more to say. */
  | { is: 'over' };

type Shown = { title: string; text: string; buttons: { text: string; next: LockStep }[] };

const ok = [{ text: 'Ok', next: { is: 'over' } }] satisfies Shown['buttons'];

/** The dialog of a step, and where its buttons lead; `undefined` for steps without one. */
export function shownAt(step: LockStep): Shown | undefined {
  switch (step.is) {
    case 'locked':
      return {
        title: 'Akun Terkunci',
        text: 'Kesempatan kamu untuk memasukan PIN sudah habis dan mohon maaf akunya kami kunci dulu ya',
        buttons: [{ text: 'Buka Akun', next: { is: 'choice' } }],
      };
    case 'choice':
      return {
        title: 'Kirim Buka Kunci Tautan',
        text: 'Pulihkan akun Anda melalui email/sms?',
        buttons: (['email', 'sms'] as const).map(way => ({ text: ways[way].choose, next: { is: 'confirm', way } })),
      };
    case 'confirm': {
      const { confirm, to } = ways[step.way];
      const buttons: Shown['buttons'] = [{ text: 'Kirim', next: { is: 'sending', way: step.way } }];
      return { title: 'Buka Akun', text: `${confirm} ${to()}`, buttons };
    }
    case 'sent':
    case 'notSent': {
      const [title, text] = ways[step.way][step.is];
      return { title, text, buttons: ok };
    }
    default:
      return undefined;
  }
}

/** Has the service send the link, and returns the next step. Without an answer the user can ask again. */
export async function sendLink(way: Way): Promise<LockStep> {
  const outcome = await change('wallet.sendLinkUnlock', { body: { type: ways[way].type } });
  if (outcome.is === 'unclear') tellFailure(outcome);
  return { is: ({ done: 'sent', refused: 'notSent', unclear: 'confirm' } as const)[outcome.is], way };
}
