/*
 * Draws one look of a suit with its name, icon and stars, and opens that look on a click. The
 * player's own record decides what shows: undefined means that the look is not owned, which hides
 * the stars.
 */
import { skinunreal } from '#game/actors/actorTables';
import { Item } from '#game/items/Item';
import { nameOf } from '#game/looks/ui/LookRender';
import { SuitTaskRenderUI } from '#layouts/hxui/SuitTaskRenderUI';
import { hxModule } from '../HXModule';

const MOST_STARS = 6;

/** A look that belongs to a suit. */
export class SuitTaskRender extends SuitTaskRenderUI<{ id: number }> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__go, () => hxModule.open(this.dataSource.id));
  }

  override draw(): void {
    super.draw();
    const { id } = this.dataSource;
    const row = skinunreal.row(id);
    const own = hxModule.looks.own(id);
    this.__txt.innerHTML = nameOf(row, own !== undefined);
    this.__isget.visible = !own;
    this.__item.showItem(row?.suiticon ? Item.fromTypeId(row.suiticon, 1) : undefined);
    // With maxstar 5 and star 3, stars 1 to 3 get index 1, stars 4 and 5 index 0, and the sixth
    // stays hidden.
    for (let i = 1; i <= MOST_STARS; i++) {
      const star = this[`__star${i}` as '__star1'];
      star.visible = own !== undefined && i <= (row?.maxstar ?? 0);
      star.index = i <= (own?.star ?? 0) ? 1 : 0;
    }
  }
}
