/*
 * Draws one privilege of a list from its bare id. `draw` looks the row up through `rowOf`, which a
 * subclass overrides to take it from another table, and writes the item, texts and mark from it.
 * `byRank` sorts by the privileges table alone and counts an id without a row as rank 0.
 */
import type { RowOf } from '#game/data/table';
import { privileges } from '#game/items/activationTables';
import { Item } from '#game/items/Item';
import { isBetterPiece } from './showRewards';
import { MessageUtils } from '#game/utils/MessageUtils';
import { ValddetailRenderUI } from '#layouts/valdprivilege/ValddetailRenderUI';
import { daysOf, isNow } from '#game/items/privilegeDays';

type PrivilegeText = Partial<Pick<RowOf<typeof privileges>, 'needitem' | 'neednum' | 'name' | 'level' | 'openvalue'>>;

/** The order of privileges in lists. */
export const byRank = (a: number, b: number): number => (privileges.row(a)?.rank ?? 0) - (privileges.row(b)?.rank ?? 0);

/** A privilege by its id: what brings it, and what it does. */
export class ValdallRender extends ValddetailRenderUI<number> {
  /** Privileges of other tables are shown alike. */
  protected rowOf(id: number): PrivilegeText | undefined { return privileges.row(id); }

  override draw(): void {
    super.draw();
    // An id without a row falls back on item type 0, one piece and no level.
    const { needitem = 0, neednum = 1, name, level, openvalue } = this.rowOf(this.dataSource) ?? {};
    const item = Item.fromTypeId(needitem, neednum);
    this.__item2.showItem(item, { isShowUpTag: isBetterPiece(item) });
    this.__lblNum.text = item.name;
    this.__desc.innerHTML = MessageUtils.formatString(name);
    this.__clipHurtUp.text = level ? `${level}D` : '';
    const days = daysOf(openvalue);
    // Privileges for which `daysOf` finds no days go unmarked.
    this.__imgNow.visible = days !== undefined && isNow(days);
  }
}
