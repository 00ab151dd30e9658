/*
 * Keeps no state of its own: the label and the selection are read back from the text and picture
 * that show them.
 */
import { REG } from '#engine/ClassRegistry';
import { ShapeTabCellUI } from '#layouts/component/ShapeTabCellUI';

/** An upright tab that whoever holds it names and selects. */
export class ShapeTabCell extends ShapeTabCellUI {
  get label(): string { return this.__labName.text; }
  set label(value: string) { this.__labName.text = value; }

  get selected(): boolean { return this.__imgBg.skin === CHOSEN; }
  set selected(value: boolean) { this.__imgBg.skin = value ? CHOSEN : FACE; }
}
REG('code/game/ui/ShapeTabCell', ShapeTabCell);

/**
 * Read only when an accessor runs, so they may stand below the class.
 */
const FACE = 'common/img_ggyq_up1.png';
const CHOSEN = 'common/img_ggyq_up2.png';
