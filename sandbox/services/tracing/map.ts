/*
 * Builds one HTML page that holds a whole Leaflet map, with the library scripts, the style sheet
 * and the country shapes written into it from node_modules. The text is put together on the first
 * request and kept in `page`, and later requests only wrap it in a new response. In the browser
 * its script draws the countries, then the circles on top, and then asks for the position.
 */
import { readFileSync } from 'node:fs';

/**
 * The path starts from this module, three folders up, so it doesn't depend on the folder in which
 * the process was started.
 */
const read = (file: string) => readFileSync(new URL(`../../../node_modules/${file}`, import.meta.url), 'utf8');

/** The cases of the last week. */
const places = [
  ['Jakarta', -6.2, 106.85, 412],
  ['Bandung', -6.91, 107.61, 138],
  ['Semarang', -6.99, 110.42, 86],
  ['Yogyakarta', -7.8, 110.37, 64],
  ['Surabaya', -7.25, 112.75, 205],
  ['Denpasar', -8.65, 115.22, 73],
  ['Medan', 3.59, 98.67, 118],
  ['Padang', -0.95, 100.35, 41],
  ['Palembang', -2.98, 104.76, 57],
  ['Pontianak', -0.03, 109.33, 22],
  ['Banjarmasin', -3.32, 114.59, 35],
  ['Balikpapan', -1.27, 116.83, 48],
  ['Makassar', -5.15, 119.43, 92],
  ['Manado', 1.47, 124.84, 27],
  ['Ambon', -3.66, 128.19, 11],
  ['Jayapura', -2.53, 140.72, 16],
];

/**
 * Kept as long as the process runs, so a change to the places shows only after a restart.
 */
let page: string | undefined;

/** The map of all cases. It needs no map pictures from other sites, and shows the phone's position if allowed. */
export function mapPage(): Response {
  // Nothing is assigned if a file can't be read, so the next request tries again. A circle's
  // radius grows with the root of its cases: Ambon's 11 give about 7.3 and Jakarta's 412 about
  // 24.3. For the two cut countries, a longitude of -170 becomes 190.
  page ??= `<!doctype html>
<html lang="id">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Sentrova Map</title>
<style>${read('leaflet/dist/leaflet.css')}</style>
<style>html, body, #map { height: 100%; margin: 0; background: #dcebf3; font: 14px system-ui, sans-serif }</style>
<div id="map"></div>
<script>${read('leaflet/dist/leaflet.js')}</script>
<script>${read('topojson-client/dist/topojson-client.min.js')}</script>
<script>
  const world = ${read('world-atlas/countries-50m.json')};
  const map = L.map('map', { attributionControl: false, minZoom: 3, maxZoom: 9 }).setView([-2.5, 113], innerWidth < 700 ? 4 : 5);
  const style = ({ id }) => ({ color: '#9fb2bd', weight: 1, fillOpacity: 1, fillColor: id === '360' ? '#fffdf6' : '#eef1f2' });
  // Russia and Fiji lie on both sides of the date line. They are drawn on one side, or they would reach around the
  // world.
  for (const isCut of [false, true]) {
    L.geoJSON(topojson.feature(world, world.objects.countries), {
      style,
      interactive: false,
      filter: ({ id }) => ['643', '242'].includes(id) === isCut,
      coordsToLatLng: ([x, y]) => L.latLng(y, isCut && x < 0 ? x + 360 : x),
    }).addTo(map);
  }
  for (const [name, latitude, longitude, cases] of ${JSON.stringify(places)}) {
    L.circleMarker([latitude, longitude], { radius: 4 + Math.sqrt(cases), color: '#b3261e', weight: 1, fillOpacity: .45 })
      .bindTooltip(name + ': ' + cases).addTo(map);
  }
  map.on('locationfound', ({ latlng }) => L.circleMarker(latlng, { radius: 7, color: '#fff', weight: 2, fillColor: '#1b6ef3', fillOpacity: 1 }).addTo(map));
  map.locate();
</script>
</html>`;
  return new Response(page, { headers: { 'Content-Type': 'text/html; charset=utf-8' } });
}
