/*
 * Replaces the whole play step: the role turns to its foe, the hurts may show at once, and the
 * mount acts 150 ms later, which ends this side.
 */
import { PlayerRole } from '#game/actors/PlayerRole';
import { companionTarget } from './companionTarget';
import { MagicAttackBase } from './MagicAttackBase';

const STRIKE_MS = 150;

/** The dragon under the role strikes, in one of two ways. */
export class MolongAttackBase extends MagicAttackBase {
  override play(): void {
    const effect = this.magicEffect!;
    const mount = this._sponsor instanceof PlayerRole ? this._sponsor.mount : null;
    // For the player's own role the foe is chosen here on the client; for others it is the
    // effect's target.
    const target = companionTarget(effect.roleId, this._target);
    if (target && this._sponsor?.visible) this.oppositeWith(target);
    effect.playing.tryBeginHurt();
    if (this.needPlayEffect()) mount?.effectPlay.playEither(effect.effect, effect.effectspot);
    this.after(STRIKE_MS, () => {
      // The mount was looked up 150 ms earlier and may have been destroyed since; the playback
      // ends either way.
      if (mount && !mount.destroyed) mount.playAction('magic0');
      this.playEnd();
    });
  }
}
