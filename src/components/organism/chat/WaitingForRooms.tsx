import { useEffect, useState } from 'react';
import { ChatService } from '@/chat/ChatService';
import { Waiting } from '@/components/Layout/Waiting';
import { LoadFailure } from '../LoadFailure';

/** In ms: right after a sign-in, rooms may take this long before the user is told that they are late. */
const PATIENCE = 10_000;

/**
 * Shown until the user's first rooms have come. The app goes on trying by itself; after a while it says that they are
 * late.
 */
export function WaitingForRooms() {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (isLate) return;
    const timer = setTimeout(() => setLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, [isLate]);
  const retry = () => {
    setLate(false);
    void ChatService.connect();
  };
  return isLate ? <LoadFailure ground="light" onRetry={retry} /> : <Waiting />;
}
