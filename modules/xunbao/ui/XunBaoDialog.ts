import { XunBaoDialogUI } from '#layouts/xunbao/XunBaoDialogUI';
import { XunBaoView } from './XunBaoView';

/** The window of the treasure hunt. */
export class XunBaoDialog extends XunBaoDialogUI {
  protected override onAwake(): void {
    super.onAwake();
    this.addChild(new XunBaoView()).pos(7, 36);
  }
}
