/** Names that lead to this machine, and bare addresses, which no other site can claim as its name. */
const own = /^(localhost|.+\.localhost|[\d.]+|\[.+\])$/;

/** Whether a page with this origin is served from this machine or its neighbourhood. */
export function isOwnAddress(origin: string): boolean {
  try {
    return own.test(new URL(origin).hostname);
  } catch {
    return false;
  }
}
