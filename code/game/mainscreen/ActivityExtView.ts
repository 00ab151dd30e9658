import { notBuilt } from '#core/notBuilt';
import type { Sprite } from '#engine/Sprite';

/** The panel that opens under a collection's icon and lists its functions. */
export const ActivityExtView = {
  /** Closes the open panel, whosever it is; else opens that of the button. */
  showExtButton(_button: Sprite, _isShow: boolean): void {
    notBuilt('ActivityExtView.showExtButton');
  },
};
