import { sendSMSAsync } from 'expo-sms';

/** Opens the phone's messages with this text; the user sends it. */
export async function composeSms(recipient: string, body: string): Promise<void> {
  await sendSMSAsync([recipient], body);
}
