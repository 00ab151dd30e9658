/*
 * Passes the damages to their victims first, then drops 20 effects round the struck cell by
 * timers, in five waves of four sides. With effects hidden it ends right after the hurts.
 */
import { Logics } from '#game/Logics';
import { nodePoint } from '#game/map/nodePoint';
import { MagicHurtBase } from './MagicHurtBase';

const WAVES = 5;
const [WAVE_MS, NEXT_MS] = [400, 50];
const JITTER = 15;
const sides = [[0, 5], [0, -5], [5, 0], [-5, 0]] as const;

/** Wave after wave falls round the place that was struck. */
export class MagicYuanShen1 extends MagicHurtBase {
  protected override play(): void {
    this.playHurt();
    if (!this.needPlayEffect()) return this.playEnd();
    const { pointeffect, nodeX, nodeY } = this.magicEffect!;
    const { x, z } = nodePoint(nodeX, nodeY);
    for (let wave = 0; wave < WAVES; wave++) {
      // One draw for the whole wave, from -7.5 to 7.5; loose then shifts each coordinate by at
      // most half of it.
      const size = JITTER * (Math.random() - 0.5);
      sides.forEach(([aside, ahead], i) => this.after(WAVE_MS * wave + NEXT_MS * i, () => {
        const loose = (): number => (Math.random() - 0.5) * size;
        Logics.effectLogic.show3DEffectInMap(pointeffect, { x: x + aside + loose(), y: 0, z: z + ahead + loose() });
      }));
    }
    // The last drop falls at 1600 + 150 = 1750 ms, before this end at 2000.
    this.after(WAVE_MS * WAVES, this.playEnd);
  }
}
