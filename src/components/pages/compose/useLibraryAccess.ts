import { useEffect, useState } from 'react';
import { alert } from '@/platform/notices';
import { askPermission, openSettings, type PermissionAnswer } from '@/platform/permissions';
import { isLimited } from '@/platform/photoLibrary';

type Access = { answer?: PermissionAnswer; isLimited: boolean };

/** Asks for access to the phone's photos when the page opens, and again when the user wants. */
export function useLibraryAccess() {
  const [access, setAccess] = useState<Access>({ isLimited: false });

  const request = async () => {
    try {
      const answer = await askPermission('photos');
      setAccess({ answer, isLimited: answer === 'granted' && (await isLimited()) });
    } catch (error) {
      alert('Error', error instanceof Error ? error.message : '');
      setAccess({ answer: 'denied', isLimited: false });
    }
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: it asks once a visit
  useEffect(() => void request(), []);

  return { ...access, request, goToSettings: () => openSettings().then(request) };
}
