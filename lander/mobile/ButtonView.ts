/*
 * Two labelled buttons whose clicks each send one command to the native shell; nothing on the page
 * changes here.
 */
import { Events } from '#engine/Events';
import { NativeBridge } from '#engine/NativeBridge';
import { ButtonViewUI } from '#layouts/mobile/ButtonViewUI';
import { page } from '../lander';
import { MobileStringTable } from './MobileStringTable';

/** Leaves the account, or has the shell delete it. */
export class ButtonView extends ButtonViewUI {
  protected override onAwake(): void {
    super.onAwake();
    this.exit.label = MobileStringTable.exit;
    this.delete.label = MobileStringTable.delete;
    // Shown outside Android while the flag is 1; String() lets the number 1 and the text '1' both
    // pass.
    this.delete.visible = NativeBridge.os !== 'Android' && String(page.flashvars?.dev_status) === '1';
    this.exit.on(Events.click, this, () => NativeBridge.call('loginout'));
    this.delete.on(Events.click, this, () => NativeBridge.call('logindelete'));
  }
}
