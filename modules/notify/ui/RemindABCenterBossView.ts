/*
 * Shows a living boss for 30 seconds, with one button to accept and one to refuse. When the time
 * runs out the view only removes itself and gives neither answer.
 */
import type { RemindData } from '#game/remind/RemindData';
import { RemindABCenterBossViewUI } from '#layouts/notify/RemindABCenterBossViewUI';
import { accept, refuse } from './answers';
import { showBoss } from './bossHead';
import { secondsText } from './countDown';

const STAYS_S = 30;

/** A boss lives. Whoever shows it places it. */
export class RemindABCenterBossView extends RemindABCenterBossViewUI {
  data!: RemindData;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => accept(this));
    this.onClick(this.__closeBtn, () => refuse(this));
    showBoss(this, Number(this.data?.params));
    // The text is set before the check, so the last call still draws the 0.
    this.countSeen(STAYS_S, (left) => {
      this.__lbltime.text = secondsText(left);
      if (!left) this.removeSelf();
    });
  }
}
