import { useEffect, useRef, useState } from 'react';
import type { FileAddress } from '@/platform/address';
import { dropPhoto } from '@/platform/photos';

/** A file that belongs to a page. It is deleted when another one replaces it, and when the page closes. */
export function useOwnFile<File extends { uri: FileAddress }>() {
  const [file, setFile] = useState<File>();
  const hasGone = useRef(false);
  const uri = file?.uri;
  useEffect(() => () => void (uri && dropPhoto(uri)), [uri]);
  useEffect(() => {
    hasGone.current = false;
    return () => {
      hasGone.current = true;
    };
  }, []);
  const take = (next: File | undefined) => {
    if (hasGone.current && next) void dropPhoto(next.uri);
    else setFile(next);
  };
  return [file, take] as const;
}
