let told = false;

/** Stands in for the analytics service in builds without its keys. */
export function noAnalytics() {
  if (!told) console.info('Analytics are off: this build has no keys for them.');
  told = true;
}
