import { Common } from '#game/Common';
import type { RemindData } from '#game/remind/RemindData';
import { RemindABCenterBossViewUI } from '#layouts/notify/RemindABCenterBossViewUI';
import { accept, refuse } from './answers';
import { showBoss } from './bossHead';
import { secondsText, secondsTo } from './countDown';

const STAYS_MS = 30_000;

/** A boss lives. Whoever shows it places it. */
export class RemindABCenterBossView extends RemindABCenterBossViewUI {
  data!: RemindData;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => accept(this));
    this.onClick(this.__closeBtn, () => refuse(this));
    showBoss(this, Number(this.data?.params));
    const endsAtMs = Common.timMgr.serverTime + STAYS_MS;
    this.every(1000, () => {
      const left = secondsTo(endsAtMs);
      this.__lbltime.text = secondsText(left);
      if (left <= 0) this.removeSelf();
    });
  }
}
