import { CommonAwardDialog } from './CommonAwardDialog';

/** The prize of a wheel. `data`: the multiplier, then the items with amounts that are multiplied already. */
export class TianMingAwardDialog extends CommonAwardDialog {
  /** The wheel may have turned on before he has read what it brought. */
  override _isInTurn = true;

  protected override get awards(): readonly string[] {
    return this.data?.slice(1) ?? [];
  }

  protected override get words(): string {
    return this.data ? `<span style='color:#f0d596;font-size:24px'>Nhân ${this.data[0]}</span>` : '';
  }
}
