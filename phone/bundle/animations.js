// Animations that end as soon as they begin.
const { createElement, useEffect, useRef, useState } = require('react');
const native = require('react-native');
const { runOnJS, runOnUI } = require('./worklets');

const noop = () => undefined;
const same = value => value;

/** Called soon after a shared value has changed. */
const followers = new Set();
let isTold = true;
function tell() {
  if (isTold)
    setTimeout(() => {
      isTold = true;
      for (const follow of [...followers]) follow();
    });
  isTold = false;
}

const shared = now => ({
  get value() {
    return now;
  },
  set value(next) {
    now = next;
    tell();
  },
  get() {
    return this.value;
  },
  set(next) {
    this.value = typeof next === 'function' ? next(this.value) : next;
  },
  addListener: noop,
  removeListener: noop,
});
const useShared = make => useState(() => shared(make))[0];

/** The result of shared values. Its component is drawn again when the result changes. */
function useFollowed(work) {
  const latest = useRef();
  latest.current = work;
  const [, draw] = useState('');
  useEffect(() => {
    const follow = () => draw(JSON.stringify(latest.current()) ?? '');
    followers.add(follow);
    return () => void followers.delete(follow);
  }, []);
  return work();
}

/** The last value of an animation; the callback for its end is called soon. */
const ended = (to, _how, done) => {
  if (done) setTimeout(() => done(true, to));
  return to;
};

const animated = new Map();
function createAnimatedComponent(Component) {
  if (!animated.has(Component))
    animated.set(Component, ({ animatedProps, ...props }) => createElement(Component, { ...props, ...animatedProps }));
  return animated.get(Component);
}

/** The value between two points; outside of them, the nearer one's. */
function interpolate(value, from, to) {
  const next = Math.max(
    1,
    from.findIndex(point => point >= value),
  );
  const share = (value - from[next - 1]) / (from[next] - from[next - 1]);
  return to[next - 1] + Math.min(1, Math.max(0, share)) * (to[next] - to[next - 1]);
}

const Animated = { createAnimatedComponent };
for (const name of ['View', 'Text', 'ScrollView', 'Image', 'FlatList'])
  Object.defineProperty(Animated, name, { get: () => createAnimatedComponent(native[name]) });

const handler = { workletEventHandler: { registerForEvents: noop, unregisterFromEvents: noop } };

module.exports = {
  __esModule: true,
  default: Animated,
  createAnimatedComponent,
  useSharedValue: useShared,
  makeMutable: shared,
  useDerivedValue: work => shared(useFollowed(work)),
  useAnimatedStyle: useFollowed,
  useAnimatedProps: useFollowed,
  useAnimatedRef: () => useState(() => Object.assign(noop.bind(), { current: null }))[0],
  useAnimatedReaction: noop,
  useAnimatedScrollHandler: () => noop,
  useComposedEventHandler: () => handler,
  useEvent: () => handler,
  useHandler: () => ({ context: {}, doDependenciesDiffer: false, useWeb: false }),
  useReducedMotion: () => false,
  withTiming: ended,
  withSpring: ended,
  withDelay: (_time, value) => value,
  withSequence: (...values) => values.at(-1),
  withRepeat: same,
  cancelAnimation: noop,
  runOnJS,
  runOnUI,
  scrollTo: noop,
  interpolate,
  interpolateColor: (_value, _from, colours) => colours[0],
  clamp: (value, least, most) => Math.min(most, Math.max(least, value)),
  isSharedValue: value => typeof value?.addListener === 'function',
  Easing: new Proxy({}, { get: () => same }),
  Extrapolation: { CLAMP: 'clamp' },
  ReduceMotion: { System: 'system' },
};
