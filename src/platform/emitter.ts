/** Tells its listeners of one kind of event. */
export function emitter<News = void>() {
  const listeners = new Set<(news: News) => void>();
  return {
    listen(listener: (news: News) => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
    send(news: News) {
      for (const listener of [...listeners]) listener(news);
    },
    heard: () => listeners.size > 0,
  };
}

export type Emitter<News> = ReturnType<typeof emitter<News>>;
