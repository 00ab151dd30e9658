/*
 * Shows a living boss on a button that counts down from 30 seconds. A press accepts, the close
 * button refuses, and at 0 the view removes itself without an answer.
 */
import { monstertype } from '#game/actors/actorTables';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import type { RemindData } from '#game/remind/RemindData';
import { RemindBossViewUI } from '#layouts/notify/RemindBossViewUI';
import { accept, refuse } from './answers';
import { showBoss } from './bossHead';
import { secondsText } from './countDown';

const STAYS_S = 30;

/** A boss lives: one press leads there. News of its family begin the time anew. */
export class RemindBossView extends RemindBossViewUI {
  data!: RemindData;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => accept(this));
    this.onClick(this.__closeBtn, () => refuse(this));
    this.fill();
  }

  protected override onDisable(): void {
    super.onDisable();
    // However the view goes, notifyLogic is told under the boss's sort, or 0 when the table has no
    // such monster.
    Logics.notifyLogic.removeBossRemindView(monstertype.row(Number(this.data?.params))?.sort ?? 0);
  }

  /**
   * Can be called again while the view is shown: it draws the boss from the current data and
   * restarts the count.
   */
  fill(): void {
    showBoss(this, Number(this.data?.params));
    this.countSeen(STAYS_S, (left) => {
      if (left) this.__btn.label = StringTable.GO + secondsText(left);
      else this.removeSelf();
    });
  }
}
