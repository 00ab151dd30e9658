import { expect } from 'vitest';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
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

/** What a state may change: the player, features, their parts, the game's logics, and on what he plays. */
function owners(): Record<string, unknown>[] {
  const modules = (openFeatures() as [string, { module: object }][]).flatMap(([, { module }]) => [module, ...Object.values(module)] as unknown[]);
  const all = new Set([...modules, ...Object.values(Logics), Logics.commonLogic['values'], Game.player, stage]);
  return [...all].filter((one): one is Record<string, unknown> => typeof one === 'object' && one !== null && !Array.isArray(one));
}

/** What it holds, by its names: a thousand of them are compared for each state. */
function standing(owner: Record<string, unknown>): { names: readonly string[]; values: readonly unknown[] } {
  const names = Object.keys(owner);
  return { names, values: names.map((name) => owner[name]) };
}

/** `ONLY=forge,email` tries the screens of these features alone. */
const only = process.env.ONLY?.split(',');
export const isMeant = (name: string): boolean => !only || only.some((one) => name.startsWith(`${one}.`) || name.endsWith(`.${one}`));

/** Holds what was told against the list `file`. Of some features alone it is printed instead. */
export async function expectList(lines: readonly string[], file: string): Promise<void> {
  if (only) process.stdout.write(`${lines.join('\n')}\n`);
  else await expect(`${lines.join('\n')}\n`).toMatchFileSnapshot(file);
}

/** The feature that a file belongs to. */
export const featureAt = (path: string): string => /modules\/(\w+)/.exec(path)?.[1] ?? 'main';

/** Hands over each state with its screen: what brings it about also gives what the screen is opened with. Afterwards it is undone. */
export function inEachState(run: (screen: string, state: string, begin: () => unknown) => void): void {
  const all = owners();
  const features = new Map(openFeatures() as [string, { module: { dots?: unknown } }][]);
  const failures: string[] = [];
  for (const [path, { states = {} }] of Object.entries(files)) {
    if (!isMeant(`${featureAt(path)}.`)) continue;
    for (const [screen, own] of Object.entries(states))
      for (const [state, begin] of Object.entries(own)) {
        const undo: (() => void)[] = [];
        run(screen, state, () => {
          const before = all.map(standing);
          try {
            const given = begin();
            // What waits in this state has its dot.
            const dots = features.get(featureAt(path))?.module.dots;
            if (dots instanceof Dots) dots.count();
            return given;
          } catch (error) {
            failures.push(`${screen}, "${state}": ${String(error)}`);
            throw error;
          } finally {
            for (const [i, owner] of all.entries()) {
              const { names, values } = before[i];
              for (const [j, name] of Object.keys(owner).entries()) {
                const place = names[j] === name ? j : names.indexOf(name);
                // What is only read follows by itself.
                if (place < 0) undo.push(() => Reflect.deleteProperty(owner, name));
                else if (owner[name] !== values[place]) undo.push(() => Reflect.set(owner, name, values[place]));
              }
            }
          }
        });
        for (const back of undo.reverse()) back();
      }
  }
  if (failures.length) throw new Error(`These states do not come about:\n${[...new Set(failures)].join('\n')}`);
}
