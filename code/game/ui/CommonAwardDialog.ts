import { CommonAwardDialogUI } from '#layouts/common/CommonAwardDialogUI';
import { Game } from '../Game';
import { ItemUtils } from '#game/items/ItemUtils';
import { centerItems } from './centerItems';

/** Shows items won. `data`: a list of "typeId-amount". The other award windows read theirs in their own way. */
export class CommonAwardDialog<Data = readonly string[]> extends CommonAwardDialogUI<Data> {
  constructor() {
    super();
    this._closeOther = false;
    this.autoDestroyAtClosed = true;
  }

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
    this.__list.release();
    super.onDisable();
  }

  /** Opened again with more while it is shown. */
  reOpen(): void {
    this.fill();
  }

  private fill(): void {
    const awards = this.awards ?? [];
    this.__desc.text = this.words;
    ItemUtils.updateList(awards.map((award) => award.replace('-', '*')), this.__list as never);
    centerItems(this.__list, this.width / 2);
  }
}
