/*
 * Puts a reminder in the corner whose button opens the quality dialog and then removes the view.
 * The view also goes by its close button, by the callback handed to `placeReminder`, or when a
 * `refreshUI` event finds a carriage on its way or the free escort already used.
 */
import { Common } from '#game/Common';
import { placeReminder } from '#game/mainscreen/placeReminder';
import { WesternHeavenTipsViewUI } from '#layouts/westernheaven/WesternHeavenTipsViewUI';
import { WesternHeavenEName } from '../WesternHeavenEName';
import { westernHeavenModule as module } from '../WesternHeavenModule';
import { WesternHeavenStringTable as T } from '../WesternHeavenStringTable';

/** Corner reminder: the day's first escort waits. */
export class WesternHeavenTipsView extends WesternHeavenTipsViewUI {
  constructor() {
    super();
    placeReminder(this, 0, () => Common.viewManager.removeView(this));
  }

  protected override onEnable(): void {
    super.onEnable();
    const close = (): void => Common.viewManager.removeView(this);
    this.__contentText.innerHTML = T.escortHint;
    this.__okBtn.label = T.escortNow;
    // The reminder offers a single action, so the second button of the layout is hidden.
    this.__cancelBtn.visible = false;
    this.onClick(this.__okBtn, () => {
      Common.dlgMgr.openByName('westernheaven', 'WesternHeavenQualityDialog');
      close();
    });
    this.onClick(this.__closeBtn, close);
    // He has sent one off by another way.
    this.listen(WesternHeavenEName.refreshUI, () => { if (module.isOnTheWay || module.needsToken) close(); });
  }
}
