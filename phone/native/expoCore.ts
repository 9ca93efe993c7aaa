/**
 * Provides the base classes of Expo's packages in plain JavaScript: an emitter with a set of
 * listeners for each event, and the shared objects and native modules that extend it. Listeners
 * run synchronously inside emit, in the order in which they were added, so an error in one reaches
 * the emitter's caller and stops the rest.
 */
type Work = (...given: unknown[]) => void;

/** The base classes of Expo's packages, which are written in C++ on phones. */
class EventEmitter {
  listeners = new Map<string, Set<Work>>();

  addListener(event: string, work: Work) {
    // In a set, a function that is added twice for an event still runs once, and a single removal
    // ends it.
    const own = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, own.add(work));
    return { remove: () => void own.delete(work) };
  }
  removeListener(event: string, work: Work) {
    this.listeners.get(event)?.delete(work);
  }
  removeAllListeners(event: string) {
    this.listeners.delete(event);
  }
  emit(event: string, ...given: unknown[]) {
    // Runs over a copy, so listeners may add or remove others meanwhile without changing who hears
    // this event.
    for (const work of [...(this.listeners.get(event) ?? [])]) work(...given);
  }
  listenerCount(event: string) {
    return this.listeners.get(event)?.size ?? 0;
  }
}

export class SharedObject extends EventEmitter {
  release() {}
}
class SharedRef extends SharedObject {
  nativeRefType = 'unknown';
}
class NativeModule extends EventEmitter {}

export const expoCore = { EventEmitter, SharedObject, SharedRef, NativeModule };

/** The user grants every permission. */
export const granted = async () => ({ granted: true, canAskAgain: true, status: 'granted', accessPrivileges: 'all' });
