const drawn = new Map<string, Promise<Uint8Array<ArrayBuffer>>>();

async function draw(vectors: string) {
  // Loaded late: most runs of the sandbox in tests never need it.
  const { default: sharp } = await import('sharp');
  return new Uint8Array(await sharp(Buffer.from(vectors)).png().toBuffer());
}

/** Turns a drawing into pixels: phones can't show vectors, and real services send none. */
export async function inPixels(vectors: string, caching: string): Promise<Response> {
  const pixels = drawn.get(vectors) ?? draw(vectors);
  drawn.set(vectors, pixels);
  return new Response(await pixels, { headers: { 'Content-Type': 'image/png', 'Cache-Control': caching } });
}
