/** Requests for money that were paid since the app started. Lists that were loaded before still have them. */
const paidRequests = new Set<string>();

export const notePaid = (requestId: string) => void paidRequests.add(requestId);
export const isNotedPaid = (requestId = '') => paidRequests.has(requestId);
