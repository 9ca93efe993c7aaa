import { HistoryList } from './HistoryList';

/** The wallet's history as a page of its own. */
export const TransactionHistory = () => <HistoryList open={{ label: '', history: 'wallet' }} />;
