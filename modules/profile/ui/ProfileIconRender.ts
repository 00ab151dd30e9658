/*
 * Draws a function's number as an icon with its name as a tip and a dot when something waits
 * there.
 */
import type { Picture } from '#engine/Picture';
import { functionTable } from '#game/mainscreen/functionTable';
import { Logics } from '#game/Logics';
import { nameButtons } from '#game/ui/tips/nameButtons';
import { ProfileIconRenderUI } from '#layouts/profle/ProfileIconRenderUI';

/** The way from the attribute page to a function: its icon and dot. */
export class ProfileIconRender extends ProfileIconRenderUI<number> {
  override _type = 'icon';

  override draw(): void {
    super.draw();
    const fun = this.dataSource;
    this.setIconSkin(fun);
    this.__btnwarn.visible = Logics.dotLogic.waits(fun);
    // A function without a row in the table gets an empty name instead of failing.
    nameButtons([[this, functionTable.row(fun)?.name ?? '']]);
  }

  /**
   * The picture goes to the icon part of the layout, not to the cell itself.
   */
  override updateIconTxture({ url }: Picture): void {
    this.__icon.skin = url;
  }
}
