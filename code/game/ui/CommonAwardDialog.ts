import { Game } from '#game/Game';
import { fillRewards, rewardsOf } from '#game/items/rewards';
import { CommonAwardDialogUI } from '#layouts/common/CommonAwardDialogUI';
import { centerItems } from './centerItems';

/** Shows items won. `data`: a list of "typeId-amount". The other award windows read theirs in their own way. */
export class CommonAwardDialog<Data = readonly string[]> extends CommonAwardDialogUI<Data> {
  override _closeOther = false;

  protected get awards(): readonly string[] {
    return this.data as readonly string[];
  }

  /** Words above the items. */
  protected get words(): string {
    return '';
  }

  protected override onEnable(): void {
    super.onEnable();
    Game.isTipsShow = true;
    this.onClick(this.__btnOk, () => this.close());
    this.fill();
  }

  protected override onDisable(): void {
    Game.isTipsShow = false;
    super.onDisable();
  }

  /** Opened again with more while it is shown. */
  reOpen(): void {
    this.fill();
  }

  private fill(): void {
    const awards = this.awards ?? [];
    this.__desc.text = this.words;
    fillRewards(this.__list, rewardsOf(awards));
    centerItems(this.__list, this.width / 2);
  }
}
