/*
 * Keeps a number of slots round the caster busy, each bursting, pausing and bursting again until
 * the row's time is nearly up. The field open counts the slots still at work, and the last to stop
 * ends the playback. The hurts are released before the first blast, and the effect's deadline is
 * moved back so that it does not cut the blasts short.
 */
import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { aoeeffect, effectTimes } from '../effectTables';
import { MagicAttackBase } from './MagicAttackBase';

/** One blast by the skill's level. */
const blasts = ['s_lxhy_danti', 's_hjbx_danti', 's_sfly_danti'];
const USUAL_MS = 700;
/** Between two blasts at one side. */
const [LEAST_GAP_MS, MORE_GAP_MS] = [50, 100];

/** Blasts burst all round the caster for a while. */
export class SpecialAoeAttackBase extends MagicAttackBase {
  private readonly shown: Effect[] = [];
  private open = 0;

  protected override playAttack(): void {
    const effect = this.magicEffect!;
    const caster = this._sponsor;
    caster?.attack(effect.action);
    this.playShake();
    const row = aoeeffect.row(effect.level);
    // Level 2 takes the second name; a level beyond the third falls back to the first.
    const blast = blasts[effect.level - 1] ?? blasts[0];
    if (!row || !caster || !this.needPlayEffect()) return this.playEnd();
    // They are hurt from the first blast on.
    effect.playing.tryBeginHurt();
    effect.playing.takesTime(row.time);
    const oneMs = effectTimes.row(blast)?.time || USUAL_MS;
    const endMs = performance.now() + row.time;
    const burst = (i: number): void => {
      // The slots share the circle evenly: with six of them they lie 60 degrees apart.
      const angle = (i * 2 * Math.PI) / row.num;
      const away = Math.floor(Math.random() * row.radius);
      // Read at each burst, so the blasts go along with a caster that moves.
      const { x, z } = caster.position;
      const one = (this.shown[i] ??= new Effect());
      one.reload(blast);
      one.scale = row.scale || 1;
      one.position = { x: x + away * Math.cos(angle), y: 0, z: z + away * Math.sin(angle) };
      Common.scene3D.addChild(one.mesh);
      one.once(Events.complete, this, () => {
        const gap = LEAST_GAP_MS + Math.floor(Math.random() * MORE_GAP_MS);
        // A slot goes on only if another whole blast fits: with 700 ms a blast and a gap of 80,
        // more than 780 ms must be left.
        if (endMs - performance.now() > oneMs + gap) this.after(gap, () => burst(i));
        else if (--this.open === 0) this.playEnd();
      });
    };
    // Starts are spread over one blast's length: 700 ms and seven slots put them 100 ms apart.
    this.open = listOf(row.num, (i) => this.after(Math.floor(oneMs / row.num) * i, () => burst(i))).length;
  }

  /**
   * A delayed shake asks this before it ends the playback; otherwise it would cut off blasts still
   * to come.
   */
  protected override get isUnderWay(): boolean { return this.open > 0; }

  override reset(): void {
    this.open = 0;
    for (const one of this.shown) {
      // Listeners go first, so that no completion reaches a playback already given back and counts
      // open below zero.
      one.offAllCaller(this);
      one.destroy();
    }
    this.shown.length = 0;
    super.reset();
  }
}
