import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openUnasked } from '#game/module/openUnasked';
import { askPlayer } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { ClientControlActionEnum } from '#game/net/clientTexts';
import { StatusType } from '#game/status/StatusType';
import { SystemConstEnum } from './SystemConstEnum';

/** What a role has in its first half hour: it is faster, and offers leave it in peace. */
export class NewcomerLogic extends LogicBase {
  private _showTimer = -1;
  private _removeTimer = -1;
  private _shengdianTimer = -1;
  /** The new player's days are over, and he has been told. */
  isShengdianMode = false;

  override loginOk(): void {
    // His speed went with the line that was lost.
    if (this._isLoginOk) return this.speedUpNewcomer();
    this._checkNewBuff();
    // Only now it is known where the server's clock stands, and with it how old the role is.
    Common.evtMgr.listen(ModuleEvent.server_time_init, this, this._checkNewBuff, 1);
  }

  /** A role of whom nobody knows when he was created is no new one. */
  private get sinceCreation(): number { return Common.timMgr.serverTime - Game.player.createTimeStamp; }
  /** In the first half hour of a role. */
  get isNewcomer(): boolean { return this.sinceCreation < SystemConstEnum.STATUS_MOVE_BUFF_LEVEL; }

  private _checkNewBuff(): void {
    const { timMgr } = Common;
    const { sinceCreation } = this;
    for (const task of [this._removeTimer, this._shengdianTimer]) timMgr.clearTask(task);
    this._removeTimer = this._shengdianTimer = -1;
    this.speedUpNewcomer();
    if (this.isNewcomer) this._removeTimer = timMgr.setInterval(this, this._delayremovebuff, 1000);
    if (sinceCreation >= SystemConstEnum.STATUS_SHENGDIANMOSHI) Logics.sysClientControlLogic.query(ClientControlActionEnum.TYPE_SHENGDIANMOSHI);
    else this._shengdianTimer = timMgr.setInterval(this, this.checkShengdian, 60_000);
  }

  private speedUpNewcomer(): void {
    const { timMgr } = Common;
    timMgr.clearTask(this._showTimer);
    const isNew = this.isNewcomer && !Logics.statusLogic.hasStatus(Game.player.id, StatusType.newcomerSpeed);
    this._showTimer = isNew ? timMgr.setTimeout(this, this.delayShowBuff, 3000) : -1;
  }

  /** New players move faster for a while. */
  private delayShowBuff(): void {
    const left = SystemConstEnum.STATUS_MOVE_BUFF_LEVEL - Math.max(0, this.sinceCreation);
    if (left > 0) Logics.statusSimulatorLogic.addStatus(Game.player.id, StatusType.newcomerSpeed, left, 1);
  }

  private _delayremovebuff(): void {
    if (this.isNewcomer) return;
    Common.timMgr.clearTask(this._removeTimer);
    this._removeTimer = -1;
    const { id } = Game.player;
    if (Logics.statusLogic.hasStatus(id, StatusType.newcomerSpeed)) Logics.statusSimulatorLogic.removeStatus(StatusType.newcomerSpeed, id);
  }

  private checkShengdian(): void {
    if (this.sinceCreation < SystemConstEnum.STATUS_SHENGDIANMOSHI) return;
    Common.timMgr.clearTask(this._shengdianTimer);
    this._shengdianTimer = -1;
    this.isShengdianMode = true;
    Logics.sysClientControlLogic.save(ClientControlActionEnum.TYPE_SHENGDIANMOSHI, '1');
    openUnasked('common', 'MessageBoxDialog', () => askPlayer(StringTable.RECHARGE_TIPS, this._useItemHandler));
  }

  private _useItemHandler(accepted: boolean | null): void {
    if (accepted) DialogUtils.show(GameFunNumber.RECHARGE);
  }

  /** The server's note of whether the new player's days have been called over. */
  updateShengdianMode(text: string): void {
    this.isShengdianMode = text === '1';
  }
}
