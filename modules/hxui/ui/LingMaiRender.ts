/*
 * Draws one vein as a cell of a list, and offers its name and level to others as plain functions.
 * Name and icon are both found through the item that the vein needs, while the level comes from
 * the player's own record of the look.
 */
import type { Picture } from '#engine/Picture';
import { itemTypes } from '#game/items/itemTables';
import { StringUtils } from '#game/utils/StringUtils';
import { LingMaiRenderUI } from '#layouts/hxui/LingMaiRenderUI';
import { hxModule } from '../HXModule';
import { HXTabString } from '../HXStringTable';
import { veinLevel, veins } from '#game/looks/divineLooks';

/** A vein: 10 x look + its number. */
interface Vein {
  id: number;
}

export const veinName = (id: number): string => itemTypes.row(veins.row(id)?.needitem ?? 0)?.name ?? '';
/**
 * Id 123 splits into look 12 and vein 3.
 */
export const levelOf = (id: number): number => veinLevel(hxModule.looks.own(Math.floor(id / 10)), id % 10);

export class LingMaiRender extends LingMaiRenderUI<Vein> {
  override draw(): void {
    super.draw();
    const { id } = this.dataSource;
    this.setIconSkin(Number(itemTypes.row(veins.row(id)?.needitem ?? 0)?.rid));
    const level = levelOf(id);
    // At level 0 the name stands alone, without a line for stars.
    this.__skilltxt.innerHTML = veinName(id) + (level ? `<br/>${StringUtils.format(HXTabString.star, level)}` : '');
    this.__btnwarn.visible = hxModule.dots.has('veins', id);
  }

  override updateIconTxture(texture: Picture): void {
    this.__imgItem.skin = texture.url;
  }
}
