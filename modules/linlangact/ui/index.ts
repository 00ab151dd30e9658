/*
 * Fills the treasure world's dialog from the shared activity hub, with the tab class as its cell.
 */
import { actHub } from '#game/activity/actHub';
import { LinLangActDIalogUI } from '#layouts/linlangact/LinLangActDIalogUI';
import { LinLangTabRender } from './LinLangTabRender';

export class LinLangActDIalog extends LinLangActDIalogUI {
  override readonly hub = actHub('LINLANGWORLD', { cell: LinLangTabRender });
}
export { LinLangTabRender };
