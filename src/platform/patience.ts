/** Gives up once nothing was heard for a while. */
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
