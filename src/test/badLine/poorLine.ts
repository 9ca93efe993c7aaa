import { createServer, connect as dial, type Socket } from 'node:net';

/** The ways in which a line can fail, or not; the same seed gives the same order. */
const fates = ['refused', 'answer lost', 'answer cut', 'late', 'good', 'good', 'good', 'good', 'good', 'good'] as const;

/** Passes connections on to a port of this machine, with faults until `mend` is called. */
export async function poorLine(port: number, chance: () => number) {
  const lines = new Set<Socket>();
  let bad = true;

  const server = createServer(near => {
    const fate = bad ? fates[Math.floor(chance() * fates.length)] : 'good';
    const far = dial(port, '127.0.0.1');
    const end = () => {
      near.destroy();
      far.destroy();
      lines.delete(near);
    };
    lines.add(near);
    for (const socket of [near, far]) socket.on('error', end).on('close', end);
    if (fate === 'refused') return end();
    near.on('data', data => far.write(data));
    far.on('data', data => {
      if (fate === 'answer lost') end();
      else if (fate === 'answer cut') near.write(data.subarray(0, data.length / 2), end);
      else if (fate === 'late') setTimeout(() => near.write(data), 20 + chance() * 200);
      else near.write(data);
    });
  });
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));

  // Connections that stay open for long break as well.
  const breaks = setInterval(() => {
    if (bad && chance() < 0.5) for (const line of lines) line.destroy();
  }, 400);

  const address = server.address();
  return {
    url: `http://127.0.0.1:${typeof address === 'object' ? address?.port : ''}`,
    mend() {
      bad = false;
    },
    close() {
      clearInterval(breaks);
      for (const line of lines) line.destroy();
      server.close();
    },
  };
}
