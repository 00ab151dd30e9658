import { equipLines } from './equipLines';
import type { Gear } from './growthSteps';
import { effectsOf } from './itemSums';

const WHOLE = 10_000;

/** By how much the first spirit beast that helps with a kind of effect raises it; 0 for none. */
export function spiritBeastShare(gear: Gear, kind: number): number {
  const { first, last } = equipLines.isLingShouEquip;
  for (let place = first; place <= last; place++) {
    const value = effectsOf({ itemTypeId: gear.worn(place)?.id ?? 0 }).find((effect) => effect.kind === kind)?.p1 ?? 0;
    if (value > 0) return value / WHOLE;
  }
  return 0;
}
