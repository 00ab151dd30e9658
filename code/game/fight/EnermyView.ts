/*
 * Shows one attacker's face, name and level, marks him when he is the current target, and lets the
 * player strike back or dismiss him. Filling the row turns the record's id into an actor and keeps
 * that id, on which the clicks and the mark then rely. The fight events redraw only the mark, not
 * the rest.
 */
import { PlayerRole } from '#game/actors/PlayerRole';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { attackPlayer } from '#game/target/attack';
import { attackersHead, showHead } from '#game/ui/head/showHead';
import { EnermyViewUI } from '#layouts/mainscreen/EnermyViewUI';
import type { EnermyInfo } from './EnermyList';

/** One who attacks the player. */
export class EnermyView extends EnermyViewUI {
  private targetId = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.visible = this.__imgxzk.visible = false;
    this.__name.text = this.__txtLevel.text = '';
    // Whoever misses the face would walk away from the fight.
    for (const part of [this.__imgHead, this.__plate]) {
      part.mouseEnabled = true;
      this.onClick(part, this.strikeBack);
    }
    this.onClick(this.__closeBtn, () => Logics.magicLogic.removeEnermy(this.targetId));
    const { auto_fight_star, auto_fight_end, flag_boss, flag_normal, flag_null } = ModuleEvent;
    for (const event of [auto_fight_star, auto_fight_end, flag_boss, flag_normal, flag_null]) this.listen(event, this.updateAll);
  }

  setEnermyInfo(record: EnermyInfo | undefined): void {
    const role = record && Logics.storyLogic.getActorById(record.roleId);
    // Without a record `role` is undefined, so this one test hides the row both for an empty place
    // and for an id that yields no PlayerRole.
    this.visible = role instanceof PlayerRole;
    if (!(role instanceof PlayerRole)) return;
    this.targetId = role.id;
    showHead(this.__imgHead, { profession: role.sex, headunreal: role.headunreal, headframeunreal: role.headframeunreal }, attackersHead);
    this.__name.text = role.actor2dName?.actorName ?? '';
    this.__txtLevel.text = `Lv.${role.level}`;
    this.updateAll();
  }

  /** Marks the enemy when it is the target. */
  updateAll(): void {
    // With no target the left side is undefined, which equals no id, so the mark goes out.
    this.__imgxzk.visible = Logics.battleLogic.targetEnemy?.id === this.targetId;
  }

  /**
   * Looks the actor up anew, since he may be gone since the row was filled; then the click does
   * nothing.
   */
  private strikeBack(): void {
    const actor = Logics.storyLogic.getActorById(this.targetId);
    if (actor instanceof PlayerRole) attackPlayer(actor);
  }
}
