/*
 * Brings the player to the place in info when a fly button is pressed, then starts the talk, task
 * or transport that info names. A press of the button acts at once if he already stands there,
 * asks for a flight to one of the listed cities, or else makes him run. Only a flight is followed
 * up here: its result comes back as an event, and after a success the errand starts ARRIVE_MS
 * later. The flying flag ties request and result together, and puts off the release of info and
 * listener while a flight is under way.
 */
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { TransferResult } from '#game/map/TransferKind';
import { ModuleEvent } from '#game/ModuleEvent';
import { type AutoTransferInfo, TransferTarget } from './AutoTransferInfo';

/** Cities that one flies to; everywhere else one runs. */
const flownTo: readonly number[] = [1102, 1103];
const ARRIVE_MS = 300;

/** Brings the player where a fly button leads, and does there what he came for. */
export class TransferProxy {
  info: AutoTransferInfo | null = null;
  private flying = false;
  private disposed = false;
  private timer = -1;

  constructor(private readonly button: Sprite) {
    Common.evtMgr.listen(ModuleEvent.msgTransferSuccessedChangeMap, this, this.onTransfer);
  }

  onClickFly(): void {
    const { info } = this;
    const { mapLogic } = Logics;
    if (!info || this.flying || !mapLogic.isCanFly(true) || info.mapID === -1) return;
    const { posX, posY } = Game.player;
    if (info.mapID === mapLogic.mapId && posX === info.nodeX && posY === info.nodeY) this._afterSuccess();
    else if (flownTo.includes(info.mapID)) this.flying = mapLogic.requestTransfer(info.mapID, info.nodeX, info.nodeY);
    else mapLogic.autoRunToMpos(info.mapID, info.nodeX, info.nodeY);
  }

  getTipsString(): string {
    return StringTable.goThereNow;
  }

  /** During a flight what it carries is let go of only when that has ended. */
  dispose(): void {
    this.disposed = true;
    if (!this.flying) this.release();
  }

  private onTransfer(_kind?: number, result?: number): void {
    // The event names no button, so a proxy without a flight of its own ignores it; otherwise
    // somebody else's arrival would start its errand.
    if (!this.flying) return;
    this.flying = false;
    if (!this.button.destroyed) this.button.visible = false;
    if (result === TransferResult.done) {
      Common.timMgr.clearTask(this.timer);
      this.timer = Common.timMgr.setTimeout(this, this._afterSuccess, ARRIVE_MS);
      return;
    }
    if (result === TransferResult.badPlace) Logics.messageLogic.showMouseTips(StringTable.MAP_POS_INVALID);
    // A failed flight has no errand to follow, so a proxy disposed on the way is released here;
    // after a success _afterSuccess does that.
    if (this.disposed) this.release();
  }

  private _afterSuccess(): void {
    this.timer = -1;
    Logics.effectLogic.autoRun(false);
    const { info } = this;
    if (info?.type === TransferTarget.npc) Logics.taskLogic.getAutoTask.autoTalk(Number(info.data));
    // Who has only pointed at a place of the map stays there.
    else if (info?.type === TransferTarget.task && info.data) Logics.taskLogic.autoTask(Number(info.data));
    else if (info?.type === TransferTarget.transport) Logics.mapLogic.tryTransport(info.nodeX, info.nodeY);
    if (this.disposed) this.release();
  }

  private release(): void {
    Common.timMgr.clearTask(this.timer);
    this.timer = -1;
    this.info = null;
    Common.evtMgr.cancel(ModuleEvent.msgTransferSuccessedChangeMap, this, this.onTransfer);
  }
}
