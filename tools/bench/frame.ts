import { make } from '#sandbox/art/figures/makeFigure';
import { openSourcePage } from '../browser';

export const name = 'frame';

const ROUNDS = 300;

/**
 * Script time of a frame with 100 walking players, their names and life bars, by that of the bare renderer with the same
 * figures.
 */
export async function run(): Promise<number> {
  const { page, close } = await openCrowd('tools/bench/framePage.ts');
  try {
    const { game, bare } = await page.evaluate<{ game: number; bare: number }>(`parts.measure(${ROUNDS})`);
    if (process.env.BENCH_DETAILS) console.log({ game, bare });
    return game / bare;
  } finally {
    await close();
  }
}

/** A page for a crowd of figures. */
export function openCrowd(module: string): ReturnType<typeof openSourcePage> {
  return openSourcePage(module, {
    width: 700,
    height: 800,
    packages: ['three', 'three/addons/loaders/GLTFLoader.js', 'three/addons/loaders/KTXLoader.js', 'three/addons/utils/SkeletonUtils.js'],
    prepare: (page) => page.route(/\/res\/actors\/.*\.(lh|glb)/, async (route) => {
      const [, actor, id, ending] = /actors\/(\w+)\/([\w/-]+)\.(lh|glb)/.exec(route.request().url())!;
      const figure = await make({ actor, id, form: ending === 'glb' ? 'gltf' : undefined });
      await route.fulfill({ body: Buffer.from(figure!) });
    }),
  });
}
