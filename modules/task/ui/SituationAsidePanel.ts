import { popupManager } from '#engine/PopupManager';
import { Tween } from '#engine/Tween';
import { standAs } from '#game/mainscreen/screenPlan';
import { isStorySeen } from '#game/task/presence';
import { readingMs } from '#game/utils/readingMs';
import { SituationAsidePanelUI } from '#layouts/task/SituationAsidePanelUI';
import { NPCDialog } from './NPCDialog';

const COME_MS = 600;
const STAY_S = 7;
/** Without its ground, which fades at both ends. */
const WORDS = { x: 90, y: 0, width: 580, height: 110 };

/** Tells a line of the story and goes by itself, once it has been seen for long enough. */
export class SituationAsidePanel extends SituationAsidePanelUI {
  text = '';

  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'aside', { area: () => WORDS });
    this.__txt.text = this.text;
    this.alpha = 0;
    this.tween(this, { alpha: 1 }, COME_MS);
    let left = Math.max(STAY_S, Math.ceil(readingMs(this.text) / 1000));
    const leave = (): void => {
      end();
      Tween.to(this, { alpha: 0 }, COME_MS, null, () => this.destroy());
    };
    const end = this.every(1000, () => { if (isStorySeen() && !left--) leave(); });
    // Who answers somebody meanwhile is further on: it does not run on over what the next one says.
    this.hear(popupManager, 'close', (dialog: unknown) => { if (dialog instanceof NPCDialog) leave(); });
  }
}
