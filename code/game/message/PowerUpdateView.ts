import type { Dialog } from '#engine/Dialog';
import { popupManager } from '#engine/PopupManager';
import { Common } from '#game/Common';
import { isWindowOpen } from '#game/mainscreen/screenParts';
import { arrangeSoon, standAs } from '#game/mainscreen/screenPlan';
import { screenRectangle } from '#game/managers/LayoutManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { PowerUpdateViewUI } from '#layouts/message/PowerUpdateViewUI';

const COUNT_MS = 600;
const STAY_MS = 2500;
const SEEN = { x: 0, y: 8, width: 520, height: 90 };
/** The line of what has changed ends here, seen above a window. */
const PARTS_FOOT = 84;
const FIGURE_HEIGHT = 52;
const names = ['Công', 'Thủ', 'HP'];

/** Shows how the combat power has changed: the figure runs from the old to the new. */
export class PowerUpdateView extends PowerUpdateViewUI {
  power = 0;
  before = 0;
  changes: readonly number[] = [];

  constructor() {
    super();
    standAs(this, 'gain', { area: () => ({ ...SEEN, height: this.__ground.height }), least: FIGURE_HEIGHT, fit: (height) => this.fit(height) });
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.opendlg, arrangeSoon);
    const { power, before } = this;
    // Shares of what somebody has leave fractions.
    const changes = this.changes.map(Math.round);
    const isMore = power >= before;
    this.__up.visible = isMore;
    this.__difference.color = isMore ? '#6bff1b' : '#ff3d3d';
    this.__difference.innerHTML = signed(power - before);
    this.__parts.innerHTML = names
      .flatMap((name, i) => (changes[i] ? [`${name} <span style='color:${changes[i] > 0 ? '#6bff1b' : '#ff3d3d'}'>${signed(changes[i])}</span>`] : []))
      .join('&nbsp;&nbsp;&nbsp;');
    const figure = { now: before };
    const show = (): void => { this.__power.value = Math.round(figure.now); };
    const ends = this.every(30, show);
    this.tween(figure, { now: power }, COUNT_MS, null, () => {
      ends();
      show();
    });
    this.after(STAY_MS, () => this.removeSelf());
  }

  /** On low screens the figure alone has room at the role's feet, and above a window's title. */
  private fit(height: number): void {
    const isLow = (dialog: Dialog): boolean => popupManager.isOpen(dialog) && screenRectangle(dialog, Common.GLOBAL_UI_SCALE).y < PARTS_FOOT;
    const hasRoom = isWindowOpen() ? !popupManager.dialogs.some(isLow) : height >= SEEN.height;
    this.__parts.visible = hasRoom;
    this.__ground.height = hasRoom ? SEEN.height : FIGURE_HEIGHT;
  }
}

function signed(value: number): string {
  return value > 0 ? `+${value}` : String(value);
}
