import { type PackAction, type PackActions, packActions } from '#game/items/packActions';
import { PackOpenViewUI } from '#layouts/pack/PackOpenViewUI';
import { ACTION, fillActions } from './fillActions';
import { ItemList } from './ItemList';

/** The pop-up of an item cell: one button for each thing to do, by a show type or as its opener says. He sets what it is about and places it. */
export class PackOpenView extends PackOpenViewUI {
  showType: number | PackActions = 0;
  declare dataSource: unknown;
  private actions: readonly PackAction[] = [];
  private readonly list = this.addChild(new ItemList());

  protected override onAwake(): void {
    super.onAwake();
    const { list } = this;
    this.actions = packActions(this.showType, this.dataSource);
    fillActions(list.pos(4, 4), this.actions, (index) => this.choose(index));
    this.size(ACTION.width + 8, ACTION.height * this.actions.length + 8);
    this.__bg.size(this.width, this.height);
    this.visible = this.actions.length > 0;
  }

  override destroy(destroyChildren = true): void {
    if (!this.destroyed) this.list.release();
    super.destroy(destroyChildren);
  }

  private choose(index: number): void {
    const action = this.actions[index];
    const record = this.dataSource;
    this.destroy();
    action?.run(record);
  }
}
