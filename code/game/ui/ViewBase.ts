import { EngineViewBase } from '#engine/EngineViewBase';
import './screenServices';

/** Base of panels: a tab page in a dialog, a trace panel or a reminder on the main screen. */
export class ViewBase extends EngineViewBase {
  /** 1: takes the place of any other view of that kind on the main screen. */
  viewType = 0;

  /** True while the view is on the stage: fill methods do nothing otherwise. */
  override get isPopup(): boolean {
    return super.isPopup && this.onStage;
  }
}
