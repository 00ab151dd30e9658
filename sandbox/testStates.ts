import { Logics } from '#game/Logics';
import { type ScreenStates, screenSamples } from '#game/ui/screenSamples';
import { openFeatures } from '../tools/faults/families';

/*
 * How else a screen may stand: what a feature names under `states` in its `samples.ts`. There a button asks for what the role in mid-growth cannot ask for.
 */

const files = import.meta.glob<{ samples?: typeof screenSamples; states?: ScreenStates }>(['../modules/*/samples.ts', '../code/game/ui/screenSamples.ts'], {
  eager: true,
});

/** What all screens are opened with that need anything. */
export const samples: typeof screenSamples = Object.assign({}, screenSamples, ...Object.values(files).map((file) => file.samples));

/** Hands over each state with its screen: what brings it about also gives what the screen is opened with. Afterwards all is as it was. */
export function inEachState(run: (screen: string, state: string, begin: () => unknown) => void): void {
  const kept = (openFeatures() as [string, { module: object }][]).flatMap(([, { module }]) => [module, ...Object.values(module)] as unknown[]);
  const owners = new Set([...kept, ...Object.values(Logics)].filter((one): one is object => typeof one === 'object' && one !== null && !Array.isArray(one)));
  for (const { states = {} } of Object.values(files))
    for (const [screen, all] of Object.entries(states))
      for (const [state, begin] of Object.entries(all)) {
        const before = [...owners].map((owner) => [owner, { ...owner }] as const);
        run(screen, state, begin);
        for (const [owner, values] of before) {
          for (const name of Object.keys(owner)) if (!(name in values)) Reflect.deleteProperty(owner, name);
          for (const [name, value] of Object.entries(values)) if (Reflect.get(owner, name) !== value) Reflect.set(owner, name, value);
        }
      }
}
