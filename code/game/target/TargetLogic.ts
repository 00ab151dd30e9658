import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import { DOUBLE_CLICK_MS } from '#engine/pointer';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { BossSight } from './BossSight';
import type { TargetBossView } from './TargetBossView';
import type { TargetListView } from './TargetListView';
import { hasTubes } from './targetRows';

/** The line round the target's figure. It is wider than the ink lines that figures bring. */
const OUTLINE = { outlineWidth: 0.04, outlineColor: [1, 0.35, 0.2, 1], outlineLightness: 0.9 } as const;

/** Whom the player has chosen, as the frame at the top shows him. The battle decides who that is. */
export class TargetLogic extends LogicBase {
  /** Who owns the spoils of a boss, by the boss's id. */
  readonly extraNameMap: Record<number, string | undefined> = {};
  readonly extraIdMap: Record<number, number | undefined> = {};

  private shown: PlayerBase | null = null;
  private readonly sight = new BossSight();
  private readonly view = new SingleView<TargetBossView>('common', 'TargetBossView', (view) => Logics.mainScreenLogic.addViewClean(view), 'keeps');
  private readonly list = new SingleView<TargetListView>('common', 'TargetListView', (list) => Logics.mainScreenLogic.addView(list), 'keeps');
  private listedAtMs = -Infinity;

  get target(): PlayerBase | null { return this.shown; }
  /** The boss that the player fights. */
  get boss(): PlayerBase | null { return this.shown && hasTubes(this.shown) ? this.shown : null; }

  /** Whether somebody's name would stand before that boss. */
  isNameBefore(role: PlayerBase): boolean { return this.sight.isNameBefore(role); }

  /** Shows another target, or none. */
  showTarget(actor: PlayerBase | null): void {
    if (actor === this.shown) return;
    if (this.shown) this.shown.outlineColor = null;
    if (actor) assign(actor, OUTLINE);
    this.shown = actor;
    this.sight.watch(this.boss);
    if (actor) this.view.show({ target: actor });
    else this.view.close();
    Common.evtMgr.dispatch(!actor ? ModuleEvent.flag_null : hasTubes(actor) ? ModuleEvent.flag_boss : ModuleEvent.flag_normal);
  }

  /** Opens the list of those around, or closes it. Two quick presses are one. */
  switchList(): void {
    if (!this.list.shown) {
      this.listedAtMs = frames.time;
      this.list.show();
    } else if (frames.time - this.listedAtMs >= DOUBLE_CLICK_MS) this.list.close();
  }

  /** Lets go of the target if it is this one. */
  closeTarget(id: number): void {
    if (this.shown?.id === id) this.showTarget(null);
  }
}
