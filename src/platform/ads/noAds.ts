/**
 * Logs the note about missing ads once per run, however often it is called.
 */
let told = false;

export function noAds() {
  if (!told) console.info('Ads are off: this build has no ad unit.');
  told = true;
}
