/*
 * Sends a typed code to HttpAdapter, by button or by Enter. The button's disabled state doubles as
 * the lock while an answer is awaited.
 */
import { Events } from '#engine/Events';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { HttpAdapter } from '#game/player/HttpAdapter';
import { ActiveCodeViewUI } from '#layouts/activecode/ActiveCodeViewUI';

/** Where gift codes are typed. A code that has not done its work stays there. */
export class ActiveCodeView extends ActiveCodeViewUI {
  private readonly codes = new HttpAdapter();

  protected override onEnable(): void {
    super.onEnable();
    this.__input.isCode = true;
    this.__btn.disabled = false;
    this.onClick(this.__btn, this.redeem);
    this.hear(this.__input, Events.enter, this.redeem);
  }

  private async redeem(): Promise<void> {
    // Enter does not pass through the button, so the lock has to be checked here too.
    if (this.__btn.disabled) return;
    const code = this.__input.text.trim();
    if (!code) return Logics.messageLogic.showSystemTips(StringTable.PLEASE_COKEY);
    this.__btn.disabled = true;
    const isDone = await this.codes.getGift(1, code);
    // The view may have been destroyed during the wait.
    if (this.destroyed) return;
    this.__btn.disabled = false;
    // If "LAN" was typed while "MO2026" was being asked for, the texts differ and "LAN" stays.
    if (isDone && this.__input.text.trim() === code) this.__input.text = '';
  }
}
