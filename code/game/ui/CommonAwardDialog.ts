import { Game } from '#game/Game';
import { ItemUtils } from '#game/items/ItemUtils';
import { fillRewards, rewardsOf } from '#game/items/rewards';
import { CommonAwardDialogUI } from '#layouts/common/CommonAwardDialogUI';
import { centerItems } from './centerItems';

/** A prize that comes with few others is shown larger. */
const FEW = 4;
const LARGE = 1.5;

/** Shows items won. `data`: a list of "typeId-amount". The other award windows read theirs in their own way. */
export class CommonAwardDialog<Data = readonly string[]> extends CommonAwardDialogUI<Data> {
  override _closeOther = false;
  private readonly room = { width: this.__list.width, height: this.__list.height };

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
    this.__mood.bringPrizes();
  }

  private fill(): void {
    const awards = rewardsOf(this.awards ?? []);
    // A single one is told by name, too.
    this.__desc.text = this.words || (awards.length === 1 ? ItemUtils.getItemColorName(awards[0].item) : '');
    fillRewards(this.__list, awards);
    const scale = awards.length > FEW ? 1 : LARGE;
    this.__list.scale = scale;
    // Larger cells take no more room: the button stands below them.
    this.__list.size(this.room.width / scale, this.room.height / scale);
    centerItems(this.__list, this.width / 2);
  }
}
