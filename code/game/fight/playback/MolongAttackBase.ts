import { PlayerRole } from '#game/actors/PlayerRole';
import { companionTarget } from './companionTarget';
import { MagicAttackBase } from './MagicAttackBase';

const STRIKE_MS = 150;

/** The dragon under the role strikes, in one of two ways. */
export class MolongAttackBase extends MagicAttackBase {
  override play(): void {
    const effect = this.magicEffect!;
    const mount = this._sponsor instanceof PlayerRole ? this._sponsor.mount : null;
    const target = companionTarget(effect.roleId, this._target);
    if (target && this._sponsor?.visible) this.oppositeWith(target);
    effect.tryBeginHurt(1);
    if (effect.effect && mount && this.needPlayEffect()) {
      const names = effect.effect.split('-');
      const spots = effect.effectspot.split('-');
      const i = Math.random() > 0.5 ? 1 : 0;
      mount.effectPlay.playAuto(names[i] ?? names[0], spots[i] ?? spots[0]);
    }
    this.after(STRIKE_MS, () => {
      if (mount && !mount.destroyed) mount.playAction('magic0');
      this.playEnd();
    });
  }
}
