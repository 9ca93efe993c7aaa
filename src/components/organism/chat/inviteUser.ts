import { edition } from '@/config/edition';
import { composeSms } from '@/platform/sms';
import { textOf } from '@/translations/useText';

/** The app's addresses in the stores. Not every edition is in both. */
function storeLinks(): string[] {
  const { inviteURlIos, inviteURlAndroid } = edition();
  return Object.entries({ Ios: inviteURlIos, Android: inviteURlAndroid }).flatMap(([phone, link]) =>
    link ? `${phone} Link- ${link}` : [],
  );
}

function invitation(): string {
  const install = `${textOf('viewContact', 'inviteText')} ${edition().appName} ${textOf('viewContact', 'inviteSms')}`;
  return [install, ...storeLinks()].join(' ');
}

/** The invitation for sellers and advisers who don't use the app yet. */
export function businessInvitation(): string {
  const about = `Install the ${edition().appName} Application. Chat, News, Covid-19 Update all in one application  `;
  return [about, storeLinks().join(' \n')].filter(Boolean).join('\n');
}

/** Writes an invitation to the app for a phone number, digits only; the user sends it. */
export async function inviteUser(userName: string, text = invitation()): Promise<void> {
  await composeSms(`+${userName}`, text).catch(error =>
    console.warn('No message could be written on this phone', error),
  );
}
