// Runs in a process of its own, started by `Maker`: makes what it is asked for, several orders side by side.
import type { ArtKind, Made } from './Maker';

const kinds: Record<ArtKind, () => Promise<{ make(order: never): Promise<Uint8Array | undefined> }>> = {
  pictures: () => import('./look/makePicture'),
  figures: () => import('./figures/makeFigure'),
  maps: () => import('./maps/makeMap'),
  sounds: () => import('./sounds/makeSound'),
};

const kind = process.argv[2] as ArtKind;
const program = kinds[kind]();

process.on('message', async ({ number, order }: { number: number; order: never }) => {
  let made: Made = { number };
  try {
    made.bytes = await (await program).make(order);
  } catch (error) {
    made = { number, error: error instanceof Error ? error.message : String(error) };
  }
  process.send?.(made);
});
process.on('disconnect', () => process.exit());
