/** Gives up when nothing was heard for a while; whoever hears something says so. */
export function patience(giveUp: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return {
    wait(time: number) {
      clearTimeout(timer);
      timer = setTimeout(giveUp, time);
    },
    end: () => clearTimeout(timer),
  };
}
