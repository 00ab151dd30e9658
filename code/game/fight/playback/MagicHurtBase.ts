import { PlayerBase } from '#game/actors/PlayerBase';
import { Logics } from '#game/Logics';
import type { MagicEffect } from '#game/net/MagicEffect';
import { MagicBase } from './MagicBase';

/** Sides to which the number of a hurt drifts. */
const Side = { right: 1, left: 2 } as const;

/** The victims' side: each is hurt as soon as the blow lands. */
export class MagicHurtBase extends MagicBase {
  override begin(effect: MagicEffect): void {
    super.begin(effect);
    this.play();
  }

  protected play(): void {
    this.playHurt();
    this.playEffect();
    this.playEnd();
  }

  /** From here on the hurts belong to their victims: they show even when the caster has gone. */
  protected playHurt(): void {
    const { playing: { hurtFrame }, effects, roleId, type } = this.magicEffect!;
    for (const damage of effects) {
      const victim = Logics.storyLogic.getActorById(damage.roleId);
      if (!(victim instanceof PlayerBase)) continue;
      const side = this._sponsor && this._sponsor.position.x > victim.position.x ? Side.left : Side.right;
      victim.fighter?.hurtByFrame(hurtFrame, damage.type, side, roleId, type, null, damage.data1);
    }
  }
}
