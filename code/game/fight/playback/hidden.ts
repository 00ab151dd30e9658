import type { MagicEffect } from '#game/net/MagicEffect';
import { Logics } from '#game/Logics';
import { nodePoint } from '#game/map/nodePoint';
import { destinationOf, takePlace } from './MagicAssault';
import { MagicBase } from './MagicBase';
import { MagicHurtBase } from './MagicHurtBase';

// What still runs while nobody looks at the page. All of it ends at once, so one of each is enough.

/** Dashes and blinks: the caster stands where they lead. */
export class MagicAttackMoveOnly extends MagicBase {
  override begin(effect: MagicEffect): void {
    super.begin(effect);
    const to = destinationOf(effect.dwParam);
    const actor = this._sponsor;
    if (to && actor) {
      actor.stopMoving(false);
      if (actor === Logics.storyLogic.player) takePlace(to.column, to.row);
      actor.nodeX = to.column;
      actor.nodeY = to.row;
      actor.flashTo(nodePoint(to.column, to.row));
    }
    effect.playing.tryBeginHurt();
    this.playEnd();
  }
}

/** Their victims: the server has told what is left of them. */
export class MagicHurtMoveOnly extends MagicBase {
  override begin(effect: MagicEffect): void {
    super.begin(effect);
    this.playEnd();
  }
}

/** Hurts that the client itself takes off. */
export class MagicClientHurtOnly extends MagicHurtBase {}
