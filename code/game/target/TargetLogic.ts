import type { Sprite } from '#engine/Sprite';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { TargetBossView } from './TargetBossView';
import { TargetListView } from './TargetListView';
import { hasTubes } from './targetRows';

/** Whom the player has chosen, as the frame at the top shows him. The battle decides who that is. */
export class TargetLogic extends LogicBase {
  /** Who owns the spoils of a boss, by the boss's id. */
  readonly extraNameMap: Record<number, string | undefined> = {};
  readonly extraIdMap: Record<number, number | undefined> = {};

  private shown: PlayerBase | null = null;
  private view: TargetBossView | null = null;
  private list: TargetListView | null = null;

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.monster_life_change, this, (monster) => this.updateActorLife(monster.id, monster.life));
  }

  get target(): PlayerBase | null { return this.shown; }

  /** Shows another target, or none. */
  showTarget(actor: PlayerBase | null): void {
    if (actor === this.shown) return;
    this.shown = actor;
    if (!actor) this.view?.removeSelf();
    else {
      this.view ??= new TargetBossView();
      this.view.target = actor;
      Logics.mainScreenLogic.addViewClean(this.view);
    }
    Common.evtMgr.dispatch(!actor ? ModuleEvent.flag_null : hasTubes(actor) ? ModuleEvent.flag_boss : ModuleEvent.flag_normal);
  }

  /** Opens the list of those around, beside the button that was pressed, or closes it. */
  switchList(button: Sprite): void {
    this.list ??= new TargetListView();
    if (this.list.parent) return void this.list.removeSelf();
    this.list.button = button;
    Logics.mainScreenLogic.addView(this.list);
  }

  /** Lets go of the target if it is this one. */
  closeTarget(id: number): void {
    if (this.shown?.id === id) this.showTarget(null);
  }

  updateShield(): void {
    this.view?.updateDunPre();
  }

  updateActorLife(id: number, life: number): void {
    if (this.shown?.id === id) this.view?._setCurLife(life);
  }
}
