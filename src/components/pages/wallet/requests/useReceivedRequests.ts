import { useReply } from '@/components/organism/loading/useReply';
import { useOnVisit } from '@/components/organism/useOnVisit';
import { moneyAsked } from '@/components/organism/wallet/payments/moneyAsked';
import { useIsAnswered } from '@/components/organism/wallet/payments/openPayments';
import { useNews } from '@/platform/useNews';
import { store } from '@/store/store';
import { showRedDot } from '@/store/wallet';
import { receivedRequests } from './moneyRequest';

async function load(signal: AbortSignal) {
  const requests = await receivedRequests(signal);
  if (requests) store.dispatch(showRedDot(requests.some(({ isRead }) => !isRead)));
  return requests;
}

/** The requests for money to the user. New ones are added while the page is open. */
export function useReceivedRequests() {
  const { data, ...reply } = useReply(load);
  const isAnswered = useIsAnswered();
  useNews(moneyAsked, () => reply.reload());
  useOnVisit(() => {
    if (!reply.isLoading) reply.reload();
  });
  return { ...reply, requests: data?.filter(({ _id }) => !isAnswered(_id)) };
}
