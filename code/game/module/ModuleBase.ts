import type { Carried } from '#core/EName';
import type { Occasion } from '#game/activity/Occasion';
import { Common } from '#game/Common';
import { ItemEvents } from '#game/items/ItemEvents';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import type { NotifyData } from '#game/mainscreen/NotifyData';
import { ModuleEvent } from '#game/ModuleEvent';
import { WorldEvent } from '#game/WorldEvent';
import type { Dots } from './Dots';

/** Kills follow each other quickly. */
const KILLS_MS = 1000;

/** The object of one feature, for the whole run: its state and rules. World events reach it as they reach the logics. */
export class ModuleBase extends LogicBase {
  private readonly pending = new Set<() => void>();

  /** The function whose icon stands on the main screen from the start; 0 for none. */
  protected readonly icon: number = 0;
  protected _notifyData: NotifyData | undefined;

  /** What waits in the feature. */
  readonly dots: Dots | undefined;
  /** Offers and goals of its own, with their icons and dots. */
  readonly occasions: readonly Occasion[] = [];

  /** The manager calls it once, after loading. The login is over by then, so who listens to it is told now. */
  initModule(): void {
    this.registerUI();
    this.registerEvent();
    this.registerProxy();
    this.dots?.start();
    for (const occasion of this.occasions) Logics.funnyActLogic.join(occasion);
    if (this.icon) this.showIcon(this.icon);
    this.execute(WorldEvent.loginOk, []);
  }

  /** Registers screens and cells, and what opens them. */
  protected registerUI(): void {}
  protected registerEvent(): void {}
  protected registerProxy(): void {}

  /** Hears a notification, for the whole run. */
  protected listen<Name extends string>(name: Name, method: (this: this, ...values: Carried<Name>) => unknown): void {
    Common.evtMgr.listen(name, this, method as (...values: never[]) => unknown);
  }

  /** Shows an icon of the feature on the main screen. */
  protected showIcon(functionId: number): void {
    this._notifyData = Logics.mainScreenLogic.registerIcon(functionId);
    if (this._notifyData) this._notifyData.isShow = true;
  }

  /** Something waits in the feature, or no longer: its icon's red dot and the growth hints tell. Where rules decide it, `dots` are simpler. */
  protected markIcon(isOn: boolean): void {
    if (this._notifyData) Logics.dotLogic.mark(this._notifyData.funID, isOn);
  }

  /** Asks how things stand whenever the player has used one of these items: the server need not tell by itself. */
  protected askAfterUse(types: readonly number[], ask: () => void): void {
    this.listen(ItemEvents.ITEM_USED, (typeId) => { if (types.includes(typeId)) ask(); });
  }

  /** Asks whenever somebody has fallen in view whether it counts for the player: the server need not tell by itself. */
  protected askAfterKills(ask: () => void): void {
    this.listen(ModuleEvent.actor_kill, () => this.soon(ask, KILLS_MS));
  }

  /** Runs a check once for all that asks for it within a moment: a login brings hundreds of records. */
  protected soon(check: () => void, ms = 100): void {
    if (this.pending.has(check)) return;
    this.pending.add(check);
    Common.timMgr.setTimeout(this, () => {
      this.pending.delete(check);
      check.call(this);
    }, ms);
  }
}
