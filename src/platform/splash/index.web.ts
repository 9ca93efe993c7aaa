/** The page that serves the app may show an element `#splash` until the app is ready. */
export function hideSplash() {
  const splash = globalThis.document?.getElementById('splash');
  if (!splash) return;
  splash.style.transition = 'opacity 200ms';
  splash.style.opacity = '0';
  splash.style.pointerEvents = 'none';
  setTimeout(() => splash.remove(), 200);
}
