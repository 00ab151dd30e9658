import { PlayerRole } from '#game/actors/PlayerRole';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import type { StatusChangedInfo } from '#game/WorldEvent';
import type { Form } from './form';
import * as forms from './forms/index';
import { spiritStatuses } from './spirits';

/** By their statuses, the highest form first. */
const all = Object.values(forms)
  .sort((a: Form, b: Form) => b.order - a.order)
  .flatMap((form: Form) => form.statuses.map((status): { status: number; form: Form } => ({ status, form })));
const known = new Set(all.map(({ status }) => status));

/** Which figure roles have turned into, the player's own and those of others. */
export class ChangeBodyLogic extends LogicBase {
  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    if (!changedIDs.some((status) => known.has(status))) return;
    const role = Logics.storyLogic.getActorById(roleID);
    if (role instanceof PlayerRole) this.dress(role);
  }

  /** Gives a role the figure that its statuses say, or its own. */
  dress(role: PlayerRole): void {
    for (const { status, form } of all) {
      const cell = Logics.statusLogic.getStatus(role.id, status);
      const model = cell && form.model(cell);
      if (model) return role.makeOver(true, model, undefined, form.scale?.(cell));
    }
    role.makeOver(false);
  }

  /** The status by which a role is a primordial spirit, or -1. */
  hasyuanshenBuff(roleId = Game.player?.id ?? 0): number {
    return spiritStatuses.find((status) => Logics.statusLogic.hasStatus(roleId, status)) ?? -1;
  }
}
