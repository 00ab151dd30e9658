import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { RowOf } from '#game/data/table';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openOnceStoryWaits } from '#game/module/openUnasked';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { vipLevels } from './levels';
import { VipAttribute } from './VipAttribute';

/** The VIP level, its awards and the free revivals that come with it. */
export class VipLogic extends LogicBase {
  /** A currency item of some mall prices. */
  static readonly PINKDIAMOND_ITEMTYPE = 95040020;

  progress = 0;
  /** Bit n - 1: the award of level n was taken. */
  awardFlot = 0;
  readonly vipAttribute = new VipAttribute();

  private hasRecord = false;
  private isToBeTold = false;

  get vipLevel(): number { return Logics.commonLogic.viplev; }
  get freeDeathTimes(): number { return Logics.commonLogic.freeDeathTimes; }

  override loginOk(): void {
    DialogUtils.register(GameFunNumber.VIP_BASE, 'vip.VipDialog');
  }

  onVipInfo(level: number, progress: number, claimed: number): void {
    this.progress = progress;
    this.awardFlot = claimed;
    const isNew = level !== this.vipLevel;
    Logics.commonLogic.viplev = level;
    if (isNew && this.hasRecord) {
      Common.evtMgr.dispatch(ModuleEvent.openFunDataChange);
      this.tellLevel();
    }
    this.hasRecord = true;
    Common.evtMgr.dispatch(ModuleEvent.vipInfoChange);
  }

  /** Of several levels that come while the player is at something else, the last is told. */
  private tellLevel(): void {
    if (this.isToBeTold) return;
    this.isToBeTold = true;
    openOnceStoryWaits('vip', 'VipResultDialog', () => {
      this.isToBeTold = false;
      Common.dlgMgr.openByName('vip', 'VipResultDialog', this.vipLevel);
    });
  }

  onVipLessFreeTime(count: number): void {
    Logics.commonLogic.freeDeathTimes = count;
  }

  /** The levels with their awards, lowest first. */
  vipInfo(): readonly RowOf<typeof vipLevels>[] {
    return vipLevels.rows();
  }

  /** What a level brings once, "id*count" each. */
  awards(level: number): string[] {
    return vipLevels.row(level)?.prizeitem?.split('|') ?? [];
  }

  toVipAward(level: number): void {
    once(() => Game.commander.msgAction.toVipAward(level));
  }

  checkIsHasAward(level: number): boolean {
    return this.vipLevel >= level && vipLevels.row(level) !== undefined && !this.hasTaken(level);
  }

  hasTaken(level: number): boolean {
    return Math.floor(this.awardFlot / 2 ** (level - 1)) % 2 === 1;
  }

  getDiamond(): void {
    Game.commander.msgAction.sendQueryDiamondBag(2);
  }
}
