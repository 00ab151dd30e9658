/*
 * Turns the caster's `demonsoul` to the target and plays its action, while the parent class draws
 * the line and begins the hurt.
 */
import { PlayerRole } from '#game/actors/PlayerRole';
import { Logics } from '#game/Logics';
import { companionTarget } from './companionTarget';
import { GodAnimalMaigcLink } from './GodAnimalMaigcLink';

/** The magic weapon strikes with a line of light. */
export class GodAnimalAttackBase extends GodAnimalMaigcLink {
  protected override playAttack(): void {
    const { roleId } = this.magicEffect!;
    const role = Logics.storyLogic.getActorById(roleId);
    const weapon = role instanceof PlayerRole ? role.demonsoul : null;
    // Without a weapon the playback ends before the parent's step, so no line is drawn.
    if (!weapon) return this.playEnd();
    const target = companionTarget(roleId, this._target);
    if (target && weapon.visible) this.oppositeWith(target, weapon);
    super.playAttack();
    weapon.playAction('magic0');
  }
}
