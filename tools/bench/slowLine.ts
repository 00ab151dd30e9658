import { connect, createServer, type AddressInfo, type Socket } from 'node:net';

export interface LineFacts {
  /** Downwards. */
  mbit: number;
  roundTripMs: number;
}

/** Small enough that files which travel at once share the line. */
const PIECE = 2920;

/** A local port that leads to another one as a player's line does: all connections share its width, each answer takes its time. */
export async function openLine(port: number, { mbit, roundTripMs }: LineFacts): Promise<{ port: number; close(): void }> {
  const bytesPerMs = (mbit * 1e6) / 8 / 1000;
  const waiting: { to: Socket; bytes: Buffer; sent: () => void }[] = [];
  const open = new Set<Socket>();
  let freeAt = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const later = (to: Socket, bytes: Buffer | null, delayMs: number): void => {
    setTimeout(() => {
      if (to.destroyed) return;
      if (bytes) to.write(bytes);
      else to.end();
    }, delayMs);
  };
  const send = (): void => {
    timer = undefined;
    const now = performance.now();
    freeAt = Math.max(freeAt, now - 5);
    while (waiting.length && freeAt <= now) {
      const { to, bytes, sent } = waiting.shift()!;
      const piece = bytes.subarray(0, PIECE);
      freeAt += piece.length / bytesPerMs;
      later(to, piece, roundTripMs / 2);
      if (bytes.length > PIECE) waiting.push({ to, bytes: bytes.subarray(PIECE), sent });
      else sent();
    }
    if (waiting.length) timer = setTimeout(send, freeAt - now);
  };

  const server = createServer((near) => {
    const far = connect(port, '127.0.0.1');
    // The greeting of a new connection goes to and fro once before anything is asked.
    const greetedAt = performance.now() + roundTripMs;
    for (const [one, other] of [[near, far], [far, near]]) {
      one.setNoDelay(true);
      open.add(one);
      one.on('error', () => other.destroy());
      one.on('close', () => open.delete(one));
    }
    near.on('data', (bytes) => later(far, bytes, roundTripMs / 2 + Math.max(0, greetedAt - performance.now())));
    near.on('end', () => later(far, null, roundTripMs / 2));
    far.on('data', (bytes) => {
      far.pause();
      waiting.push({ to: near, bytes, sent: () => far.resume() });
      if (!timer) send();
    });
    far.on('end', () => later(near, null, roundTripMs));
  });
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  return {
    port: (server.address() as AddressInfo).port,
    close() {
      clearTimeout(timer);
      for (const socket of open) socket.destroy();
      server.close();
    },
  };
}
