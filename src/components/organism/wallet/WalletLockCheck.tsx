import { useEffect } from 'react';
import { call, change } from '@/api/call';
import { at, text } from '@/api/read';
import { type AlertButton, alert, toast } from '@/platform/notices';
import { store } from '@/store/store';
import { maskedEmail, maskedPhone } from './masked';

/** Tells the user when the service has locked the wallet, and offers the link that unlocks it. It draws nothing. */
export function WalletLockCheck() {
  useEffect(() => {
    let gone = false;
    void call('wallet.customerInquiry', { body: {} }).then(
      reply => !gone && at(reply, 'customer', 'status') === 'L' && tellLocked(),
      () => !gone && failed(),
    );
    return () => {
      gone = true;
    };
  }, []);
  return null;
}

const failed = () => toast('Failed, Please try again', 'long');

const ask = (title: string, message: string, buttons: AlertButton[]) =>
  alert(title, message, buttons, { cancelable: false });
const never = { text: 'Tidak Jadi' };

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
type Way = (typeof ways)[keyof typeof ways];

const tellLocked = () =>
  ask('Akun Terkunci', 'Kesempatan kamu untuk memasukan PIN sudah habis dan mohon maaf akunya kami kunci dulu ya', [
    { text: 'Buka Akun', onPress: chooseWay },
  ]);

const chooseWay = () =>
  ask('Kirim Buka Kunci Tautan', 'Pulihkan akun Anda melalui email/sms?', [
    never,
    ...Object.values(ways).map(way => ({ text: way.choose, onPress: () => confirm(way) })),
  ]);

const confirm = (way: Way) =>
  ask('Buka Akun', `${way.confirm} ${way.to()}`, [never, { text: 'Kirim', onPress: () => void send(way) }]);

async function send({ type, sent, notSent }: Way) {
  const { is } = await change('wallet.sendLinkUnlock', { body: { type } });
  if (is === 'unclear') return failed();
  const [title, message] = is === 'done' ? sent : notSent;
  ask(title, message, [{ text: 'Ok' }]);
}
