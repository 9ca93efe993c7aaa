import { useState } from 'react';
import type { SubscriptionRecord } from '@/database/tables';
import { useLiveQuery } from '@/database/useLiveQuery';

/** The user's record of a room. Whoever is taken out of a group while it is open still sees which one it was. */
export function useRoom(rid: string) {
  const found = useLiveQuery('subscriptions', { where: { id: rid } });
  const [last, setLast] = useState<SubscriptionRecord>();
  const room = found?.[0] ?? last;
  if (room !== last) setLast(room);
  return { room, isOut: found?.length === 0 && room !== undefined && room.t !== 'd' };
}
