/** A one-page document with a heading and some lines, in the plainest form that every viewer opens. */
export function pdf(heading: string, lines: readonly string[]): Uint8Array<ArrayBuffer> {
  const safe = (text: string) => text.replace(/[^\x20-\x7e]/g, '').replace(/[\\()]/g, '\\$&');
  const text = [
    `BT /F1 24 Tf 60 760 Td (${safe(heading)}) Tj ET`,
    ...lines.map((line, index) => `BT /F1 13 Tf 60 ${715 - index * 22} Td (${safe(line)}) Tj ET`),
  ].join('\n');
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Resources << /Font << /F1 4 0 R >> >> /Contents 5 0 R >>',
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
  ];
  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return place;
  });
  const rows = places.map(place => `${String(place).padStart(10, '0')} 00000 n \n`).join('');
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${rows}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length - rows.length - `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`.length}\n%%EOF\n`;
  return new TextEncoder().encode(file);
}
