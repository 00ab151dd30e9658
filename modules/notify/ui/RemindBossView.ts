import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import type { RemindData } from '#game/remind/RemindData';
import { RemindBossViewUI } from '#layouts/notify/RemindBossViewUI';
import { accept, refuse } from './answers';
import { showBoss } from './bossHead';
import { secondsText, secondsTo } from './countDown';

const STAYS_MS = 30_000;

/** A boss lives: one press leads there. News of its family begin the time anew. */
export class RemindBossView extends RemindBossViewUI {
  data!: RemindData;
  private endsAtMs = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => accept(this));
    this.onClick(this.__closeBtn, () => refuse(this));
    this.fill();
    this.every(1000, this.count);
  }

  protected override onDisable(): void {
    super.onDisable();
    Logics.notifyLogic.removeBossRemindView(monstertype.row(Number(this.data?.params))?.sort ?? 0);
  }

  fill(): void {
    this.endsAtMs = Common.timMgr.serverTime + STAYS_MS;
    showBoss(this, Number(this.data?.params));
    this.count();
  }

  private count(): void {
    const left = secondsTo(this.endsAtMs);
    if (left > 0) this.__btn.label = StringTable.GO + secondsText(left);
    else this.removeSelf();
  }
}
