/** Calls `giveUp` after `time` milliseconds without a sign of life; `hear` notes one. */
export function patience(time: number, giveUp: () => void) {
  let timer = setTimeout(giveUp, time);
  return {
    hear() {
      clearTimeout(timer);
      timer = setTimeout(giveUp, time);
    },
    end: () => clearTimeout(timer),
  };
}
