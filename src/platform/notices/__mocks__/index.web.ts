/** Notices for tests, where the user reads everything at once. */

export const alert = jest.fn(async (..._said: unknown[]) => {});
export const toast = jest.fn((_text: string, _length?: string, ended?: (wasSeen: boolean) => void) => {
  ended?.(true);
  return 0;
});
export const dismiss = jest.fn();
export const endNotices = jest.fn();
export const warn = jest.fn();
export const pageSeen = async () => true;
export const saying = <Result>(_text: string, work: Promise<Result>) => work;
