import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { color } from '@/config/theme';
import { alert } from '@/platform/notices';
import { isIOS } from '@/platform/os';
import {
  askPermission,
  openSettings,
  type Permission,
  type PermissionAnswer,
  type Reason,
} from '@/platform/permissions';
import { useWords, type Words } from '@/translations/words';
import { Button } from './Button';
import { NotAllowed } from './NotAllowed';

type Props = {
  /** Another permission that Android needs besides the camera's. */
  also?: Permission;
  reason?: Reason;
  /** Shown until the user has answered; without it the place stays empty until then. */
  text?: string;
  children: ReactNode;
};

/** Asks for all permissions. One refusal counts for all of them. */
async function askAll(permissions: readonly Permission[], reason?: Reason): Promise<PermissionAnswer> {
  const answers: PermissionAnswer[] = [];
  for (const permission of permissions) answers.push(await askPermission(permission, reason));
  return (['never', 'denied'] as const).find(answer => answers.includes(answer)) ?? 'granted';
}

/** Shows its content once the camera may be used; until then, a button to allow it. */
export function CameraGate({ also, reason, text, children }: Props) {
  const w = useWords(words);
  const [answer, setAnswer] = useState<PermissionAnswer>();

  const request = async () => {
    try {
      setAnswer(await askAll(also && !isIOS ? ['camera', also] : ['camera'], reason));
    } catch (error) {
      alert('Error', error instanceof Error ? error.message : String(error));
    }
  };
  // Asked once, when the page opens; after that only the buttons ask.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => void request(), []);
  const allow = async () => {
    await openSettings();
    await request();
  };

  if (answer === 'granted') return children;
  // An iPhone asks only once.
  const settled = answer === 'never' || (isIOS && answer === 'denied');
  if (!answer) return text ? <NoCamera text={text} /> : <View style={styles.panel} />;
  return (
    <NoCamera text={text ?? w('off')}>
      {settled ? (
        <Button title="Go To Settings" onPress={() => void allow()} />
      ) : (
        <Button title="Request Permission" onPress={() => void request()} />
      )}
    </NoCamera>
  );
}

export const NoCamera = (props: { text: string; children?: ReactNode }) => <NotAllowed icon="camera" {...props} />;

const words = {
  off: { en: 'The camera is off for this app.', id: 'Kamera belum diizinkan untuk aplikasi ini.' },
} satisfies Words;

const styles = StyleSheet.create({ panel: { flex: 1, backgroundColor: color.surface } });
