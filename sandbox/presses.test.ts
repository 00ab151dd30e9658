import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { features } from '#game/module/features';
import type * as costs from '#game/shop/costs';
import { screenSamples } from '#game/ui/screenSamples';
import { randomOf } from '../tools/faults/Clock';
import { type EventPlay, startWithEverything } from './testEvents';
import { isAllowed, pressEverything } from './testPresses';

/**
 * What every button of the game asks for, and what the player reads beside it, stands in `presses.txt` of each feature: whoever changes one
 * sees there whether he meant it. `npx vitest run sandbox/presses -u` writes them anew.
 */

vi.mock('#game/shop/costs', async (original) => {
  const known = await original<typeof costs>();
  return {
    ...known,
    can: (refusal: costs.Refusal, tells?: boolean) => isAllowed() || known.can(refusal, tells),
    shortOf: (...asked: Parameters<typeof known.shortOf>) => (isAllowed() ? undefined : known.shortOf(...asked)),
  };
});

const samples = import.meta.glob<{ samples: typeof screenSamples }>('../modules/*/samples.ts', { eager: true });
let play: EventPlay;
let told: Map<string, string[]>;

beforeAll(async () => {
  Math.random = randomOf(1);
  play = await startWithEverything();
  await play.answered();
  told = await pressEverything(Object.assign({}, screenSamples, ...Object.values(samples).map((file) => file.samples)));
});
afterAll(() => play.stop());

test.each(Object.keys(features).filter((name) => features[name].screens))('%s: each press asks for what stands beside it', async (name) => {
  await expect(`${told.get(name)!.join('\n')}\n`).toMatchFileSnapshot(`../modules/${name}/presses.txt`);
});
