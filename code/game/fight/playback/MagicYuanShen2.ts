/*
 * Passes the damages on, lets the caster strike, then starts eight lights 125 ms apart. They fly
 * on the screen, not in the scene, so both ends are projected through the map camera as each one
 * starts.
 */
import { numbersFrom } from '#engine/counts';
import { Common } from '#game/Common';
import { YuanShenSkillEffect } from '#game/map/effects/YuanShenSkillEffect';
import { aimOf, placeOf } from './aim';
import { MagicHurtBase } from './MagicHurtBase';

const FLIGHTS = 8;
const NEXT_MS = 125;

/** Lights leave the caster one by one, each on a way of its own, and meet in the target. */
export class MagicYuanShen2 extends MagicHurtBase {
  protected override play(): void {
    this.playHurt();
    const { action, pointeffect, nodeX, nodeY } = this.magicEffect!;
    const caster = this._sponsor;
    caster?.attack(action);
    if (!caster || !pointeffect || !this.needPlayEffect()) return this.playEnd();
    // i sets when a light starts, number is handed to flyTo; being a shuffle, no number comes
    // twice in a volley.
    shuffled(FLIGHTS).forEach((number, i) => this.after(NEXT_MS * i, () => {
      const light = YuanShenSkillEffect.pool.request();
      const from = Common.mapCamera.projectToScreen(placeOf(caster, 'hurt'));
      // Aimed at the start of each light, so later ones follow a target that moves, or go to the
      // struck cell once it has fallen.
      const to = Common.mapCamera.projectToScreen(aimOf(this._target, nodeX, nodeY));
      light.position(from.x, from.y);
      light.flyTo(to.x, to.y, pointeffect, number);
      // Ends as the last light starts, at 875 ms, without waiting for it to arrive.
      if (i === FLIGHTS - 1) this.playEnd();
    }));
  }
}

/** The numbers from 1 on in any order. */
function shuffled(count: number): number[] {
  const numbers = numbersFrom(1, count);
  for (let i = count - 1; i > 0; i--) {
    // May equal i, which leaves that number where it is; without this chance not every order could
    // come up.
    const other = Math.floor(Math.random() * (i + 1));
    [numbers[i], numbers[other]] = [numbers[other], numbers[i]];
  }
  return numbers;
}
