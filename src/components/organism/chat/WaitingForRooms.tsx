import { useEffect, useState } from 'react';
import { ChatService } from '@/chat/ChatService';
import { Waiting } from '@/components/Layout/Waiting';
import { LoadFailure } from '../LoadFailure';

/** So long nobody minds, right after a sign-in. */
const PATIENCE = 10_000;

/** Stands in for the user's first rooms. The app goes on trying by itself, but it also says that they don't come. */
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
