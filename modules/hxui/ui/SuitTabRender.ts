/*
 * Draws the tab of one suit, with its description, a coloured count and a dot. SuitView compares
 * the same 'maxstar' count with 4 before it offers to wear the whole suit, so the two must stay in
 * step.
 */
import { heldColor } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { SuitTabRenderUI } from '#layouts/hxui/SuitTabRenderUI';
import { hxModule } from '../HXModule';
import { HXTabString } from '../HXStringTable';
import { suits } from '#game/looks/divineLooks';

/** A suit, by its skill. */
interface Suit {
  id: number;
}

export class SuitTabRender extends SuitTabRenderUI<Suit> {
  override draw(): void {
    super.draw();
    const { id } = this.dataSource;
    const count = hxModule.countInSuit(id, 'maxstar');
    this.__suitname.innerHTML = suits.row(id)?.desc ?? '';
    this.__bartext.innerHTML = `<font color='${heldColor(count, 4)}'>${StringUtils.format(HXTabString.suitProgress, count)}</font>`;
    this.__btnwarn.visible = hxModule.dots.has('suits', id);
  }
}
