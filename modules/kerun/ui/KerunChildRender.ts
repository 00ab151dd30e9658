/*
 * Draws one row of the beast tree as two heads. The row's entry carries the number of the first
 * beast only, and the second is that number plus one. A press writes the module's selectItemId,
 * the same field each head reads to show its selection mark.
 */
import { type LookEntry, nameOf, rowOf } from '#game/looks/ui/LookRender';
import { StringUtils } from '#game/utils/StringUtils';
import { KerunChildHeadRenderUI } from '#layouts/kerunui/KerunChildHeadRenderUI';
import { KerunChildRenderUI } from '#layouts/kerunui/KerunChildRenderUI';
import { levelOf, rareBeasts } from '#game/looks/rareBeasts';
import { kerunModule } from '../KerunModule';
import { TEXTS } from '#game/looks/KerunStringTable';

/** A beast in the tree; a press shows it. */
class KerunChildHeadRender extends KerunChildHeadRenderUI {
  /**
   * Read at the moment of the press, so a head that is filled again reports the beast it shows
   * now.
   */
  beast = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => { kerunModule.selectItemId = this.beast; });
  }

  /**
   * A number without a row hides the head, which leaves the second place empty when a row has one
   * beast.
   */
  show(beast: number): void {
    this.beast = beast;
    const row = rareBeasts.row(beast);
    this.visible = row !== undefined;
    if (!row) return;
    const own = kerunModule.beasts.own(beast);
    this.__imgColor.skin = `common/img_pzd_y_${row.color ?? 0}.png`;
    this.__title.visible = Boolean(row.title);
    this.__title.skin = row.title ? `kerun/${row.title}.png` : '';
    this.__imgHead.skin = `res/gui/krhead/krhead-${beast}.png`;
    this.__imgHead.gray = !own;
    this.__labName.innerHTML = nameOf(rowOf(kerunModule.beasts, beast), own !== undefined);
    this.__labLv.visible = own !== undefined;
    this.__labLv.text = StringUtils.format(TEXTS.level, levelOf(own?.star ?? 0));
    this.__imgLock.visible = !own;
    this.__imgSelect.visible = kerunModule.selectItemId === beast;
    this.__warning.visible = kerunModule.waits(beast);
  }
}

/** Two beasts of a group, side by side. */
export class KerunChildRender extends KerunChildRenderUI {
  /**
   * Made once for each renderer; draw only fills them again.
   */
  private readonly heads = [this.__head1, this.__head2].map((place) => place.addChild(new KerunChildHeadRender()));

  override draw(): void {
    super.draw();
    const { id } = this.dataSource.data as LookEntry;
    this.heads.forEach((head, i) => head.show(id + i));
  }
}
