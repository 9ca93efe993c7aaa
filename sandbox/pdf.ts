const LINES_A_PAGE = 26;
const SIGNS_A_LINE = 62;

/** The text in lines that fit between the margins. */
function wrap(text: string): string[] {
  const lines = [''];
  for (const word of text.split(' ')) {
    const line = lines.at(-1) ?? '';
    if (line && line.length + word.length >= SIGNS_A_LINE) lines.push(word);
    else lines[lines.length - 1] = line ? `${line} ${word}` : word;
  }
  return lines;
}

/** A document with a heading and some paragraphs, in the simplest format, which every viewer can open. */
export function pdf(heading: string, paragraphs: readonly string[]): Uint8Array<ArrayBuffer> {
  const plain = (text: string) => text.replace(/[‘’]/g, "'").replace(/–/g, '-');
  const safe = (text: string) =>
    plain(text)
      .replace(/[^\x20-\x7e]/g, '')
      .replace(/[\\()]/g, '\\$&');
  const write = (text: string, size: number, height: number) =>
    `BT /F1 ${size} Tf 60 ${height} Td (${safe(text)}) Tj ET`;

  const lines = paragraphs.flatMap(wrap);
  const pages = Array.from({ length: Math.max(1, Math.ceil(lines.length / LINES_A_PAGE)) }, (_, page) =>
    [
      write(page === 0 ? heading : '', 24, 760),
      ...lines
        .slice(page * LINES_A_PAGE, (page + 1) * LINES_A_PAGE)
        .map((line, index) => write(line, 15, 710 - index * 25)),
    ].join('\n'),
  );

  // Objects 1 to 3 are the catalogue, the list of pages and the font; then come each page and its text.
  const numberOf = (page: number) => 4 + page * 2;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${pages.map((_, page) => `${numberOf(page)} 0 R`).join(' ')}] /Count ${pages.length} >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    ...pages.flatMap((text, page) => [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Resources << /Font << /F1 3 0 R >> >> /Contents ${numberOf(page) + 1} 0 R >>`,
      `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    ]),
  ];

  let file = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const end = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${end}\n%%EOF\n`;
  return new TextEncoder().encode(file);
}
