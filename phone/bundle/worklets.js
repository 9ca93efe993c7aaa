// Runs the work for a phone's other threads at once, in this one.
const bound =
  work =>
  (...given) =>
    work(...given);
const now = (work, ...given) => work(...given);

module.exports = {
  scheduleOnRN: now,
  scheduleOnUI: now,
  runOnUISync: now,
  runOnJS: bound,
  runOnUI: bound,
  isWorkletFunction: () => false,
  createSerializable: value => value,
};
