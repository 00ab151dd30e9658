import { Image } from '#engine/Image';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { SystemConst } from '#game/data/SystemConst';
import { Game } from '#game/Game';
import { ItemConst } from '#game/items/ItemConst';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { StatusType } from '#game/status/StatusType';
import { coverScreen } from '#game/ui/darken';
import { TimeUtils } from '#game/utils/TimeUtils';

const IN_DANGER = 0.15;
const WEAK = 0.8;
/** Below this part of his life whoever fights on by himself learns that he has no potion left. */
const HURT = 0.4;
/** A potion works so long. */
const POTION_MS = 10_000;
/** Who was refused one asks again so soon: in a hard fight much life is lost meanwhile. */
const REFUSED_MS = 1000;

/** Warns the player when his life runs out, and refills it from the potions in his pack. */
export class LifeWatch {
  /** Server time from which on the next potion may be taken, and the next refill be asked for. */
  potionAt = 0;
  private refillAt = 0;
  private refusedUntil = 0;
  private readonly refill = new AwaitedAnswer();
  private red: Image | undefined;
  private ticks = -1;
  private hasTold = false;

  /** Life has changed, or time has passed. */
  check(): void {
    const { playerMaxLife } = Logics.commonLogic;
    if (!playerMaxLife) return;
    const part = Game.player.serverlife / playerMaxLife;
    this.warn(part < IN_DANGER);
    this.tellOfNone(part);
    if (part >= WEAK || part <= 0 || !this.canRefill() || !this.refill.ask()) return;
    Game.commander.msgAction.queryBankRelife();
    Game.commander.msgAction.queryBloodCD();
  }

  /** When a potion was taken last, and how many seconds the refill rests. */
  onPotionUsed({ param1, param2 }: ActionAnswer): void {
    // Who asked and got none asks again later: the server sees no need yet.
    const now = Common.timMgr.serverTime;
    if (this.refill.came() && !param2) this.refusedUntil = now + REFUSED_MS;
    const usedAt = TimeUtils.millSecondByTimeString(param1, 'YYYYMMDDhhmmss');
    this.potionAt = usedAt && usedAt + POTION_MS;
    this.refillAt = Math.max(this.refusedUntil, now + param2 * 1000);
    this.check();
    if (this.ticks === -1) this.ticks = Common.timMgr.setInterval(this, this.check, POTION_MS);
    Common.evtMgr.dispatch(ModuleEvent.medic_cd_change);
    Common.evtMgr.dispatch(ModuleEvent.blood_blood_or_cd_change);
  }

  private canRefill(): boolean {
    return (
      Common.timMgr.serverTime >= Math.max(this.potionAt, this.refillAt) && !Game.webParam.isRemoted &&
      !Logics.statusLogic.hasStatus(Game.player.id, StatusType.fighting) && Logics.itemLogic.checkItemCountInPackage(ItemConst.BUY_MEDIC_NEED) > 0
    );
  }

  /** Once, until the player has some again. */
  private tellOfNone(part: number): void {
    const { autoFightLogic, itemLogic, messageLogic } = Logics;
    if (itemLogic.checkItemCountInPackage(ItemConst.BUY_MEDIC_NEED) > 0) this.hasTold = false;
    else if (!this.hasTold && part > 0 && part < HURT && autoFightLogic.autoFighting) {
      this.hasTold = true;
      messageLogic.showSystemTips(StringTable.NO_POTION);
    }
  }

  /** The edges of the screen turn red, and the heart is heard once. */
  private warn(isOn: boolean): void {
    if (isOn === Boolean(this.red?.parent)) return;
    if (!isOn) return void this.red!.removeSelf();
    if (!this.red) {
      this.red = new Image();
      this.red.skin = SystemConst.RED_SCREEN_TEXTURE_NAME;
      this.red.mouseEnabled = false;
      Common.evtMgr.listen(ModuleEvent.gameResizeChange, this, () => { if (this.red!.parent) coverScreen(this.red!); });
    }
    // Below the windows, so that they stay readable.
    Game.dlgSprite.addChildAt(this.red, 0);
    coverScreen(this.red);
    Common.soundMgr.playSound(SystemConst.HEART_BEAT_SOUNT_NAME);
  }
}
