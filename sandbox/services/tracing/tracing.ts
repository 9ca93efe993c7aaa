/*
 * Puts the parts of the tracing service together on one sandbox and adds its map, its tutorial
 * film and its terms.
 */
import { terms } from '../../pages/texts.ts';
import { pdf } from '../../pdf.ts';
import type { Sandbox } from '../../sandbox.ts';
import { healthRecords } from './healthRecords.ts';
import { mapPage } from './map.ts';
import { testReports } from './testReports.ts';
import { visits } from './visits.ts';

export function tracing(sandbox: Sandbox) {
  visits(sandbox);
  // testReports runs first: it registers its own paths and returns the check for positive tests
  // that healthRecords needs.
  healthRecords(sandbox, testReports(sandbox));

  sandbox.control('GET', '/pages/sentrova-map', mapPage);
  sandbox.control('GET', '/service/files/TestKit_Tutorial.mp4', () => {
    return new Response(null, { status: 302, headers: { Location: '/service/files/wide-usap.mp4' } });
  });
  sandbox.control('GET', '/assets/EULA.pdf', () => {
    // Takes the first entry of each heading and text, with an empty line after every section.
    const lines = terms.flatMap(([heading, text]) => [heading[0], text[0], '']);
    return new Response(pdf('Terms of Use', lines), { headers: { 'Content-Type': 'application/pdf' } });
  });
}
