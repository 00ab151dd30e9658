/*
 * A small button that holds no target of its own: `info` passes straight to the proxy, which also
 * acts on the click.
 */
import { Button } from '#engine/Button';
import { Events, type PointerEvent } from '#engine/Events';
import { nameButtons } from '#game/ui/tips/nameButtons';
import type { AutoTransferInfo } from './AutoTransferInfo';
import { TransferProxy } from './TransferProxy';

/** The shoe that takes the player to its target at once. */
export class AutoTransferButton extends Button {
  private readonly proxy = new TransferProxy(this);

  constructor(isHidden = false) {
    super('common/btn_ggqp_fx.png');
    this.stateNum = 3;
    this.size(32, 32);
    this.visible = !isHidden;
    this.on(Events.click, this, this.onFly);
    // Read once, before an owner can set `info`; a later target does not rename the button.
    nameButtons([[this, this.proxy.getTipsString()]]);
  }

  get info(): AutoTransferInfo | null { return this.proxy.info; }
  set info(value: AutoTransferInfo | null) { this.proxy.info = value; }

  private onFly(event: PointerEvent): void {
    // Otherwise a parent that listens for clicks would react to this one too.
    event.stopPropagation();
    this.proxy.onClickFly();
  }

  override destroy(destroyChildren = true): void {
    // Asked before `super.destroy`, so that a repeated call does not dispose the proxy twice.
    if (!this.destroyed) this.proxy.dispose();
    super.destroy(destroyChildren);
  }
}
