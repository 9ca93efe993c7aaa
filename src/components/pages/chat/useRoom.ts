import { useState } from 'react';
import type { SubscriptionRecord } from '@/database/tables';
import { useLiveQuery } from '@/database/useLiveQuery';

/** The user's record of a room. It stays known if they are taken out of the group while it is open. */
export function useRoom(rid: string) {
  const found = useLiveQuery('subscriptions', { where: { id: rid } });
  const [last, setLast] = useState<SubscriptionRecord>();
  const room = found?.[0] ?? last;
  if (room !== last) setLast(room);
  return { room, isOut: found?.length === 0 && room !== undefined && room.t !== 'd' };
}
