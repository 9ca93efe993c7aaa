const drawn = new Map<string, Promise<Uint8Array<ArrayBuffer>>>();

async function draw(vectors: string) {
  // Most runs of the sandbox that tests start never need it.
  const { default: sharp } = await import('sharp');
  return new Uint8Array(await sharp(Buffer.from(vectors)).png().toBuffer());
}

/** Phones can't show vectors, and services send none: what the sandbox draws leaves it as pixels. */
export async function inPixels(vectors: string, caching: string): Promise<Response> {
  const pixels = drawn.get(vectors) ?? draw(vectors);
  drawn.set(vectors, pixels);
  return new Response(await pixels, { headers: { 'Content-Type': 'image/png', 'Cache-Control': caching } });
}
