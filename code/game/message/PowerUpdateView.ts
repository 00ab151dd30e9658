import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { stands } from '#game/mainscreen/screenPlan';
import { ModuleEvent } from '#game/ModuleEvent';
import { PowerUpdateViewUI } from '#layouts/message/PowerUpdateViewUI';

const COUNT_MS = 600;
const STAY_MS = 2500;
/** So far below the role's middle, and on low screens at least so far above the lower edge: there stands what he does by himself. */
const [DOWN, ABOVE] = [164, 300];
const names = ['Công', 'Thủ', 'HP'];

/** Shows how the combat power has changed: the figure runs from the old to the new. */
export class PowerUpdateView extends PowerUpdateViewUI {
  power = 0;
  before = 0;
  changes: readonly number[] = [];

  constructor() {
    super();
    this.stand();
  }

  /** Above open windows and the ways back to life, whose buttons stand below; else at the role's feet. */
  private stand(): void {
    if (Common.dlgMgr.isOpenDlg() || stands('revive')) Common.layoutMgr.register(this, { x: 0, y: -4 }, 'abs', 't', 't');
    else Common.layoutMgr.register(this, { x: 0, y: Math.min(DOWN, Game.scaleHeight / 2 - ABOVE) }, 'abs', 'c', 'c');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.opendlg, this.stand);
    const { power, before } = this;
    // Shares of what somebody has leave fractions.
    const changes = this.changes.map(Math.round);
    const isMore = power >= before;
    this.__up.visible = isMore;
    this.__difference.color = isMore ? '#6bff1b' : '#ff3d3d';
    this.__difference.innerHTML = signed(power - before);
    this.__parts.innerHTML = names.flatMap((name, i) => (changes[i] ? [`${name} <span style='color:${changes[i] > 0 ? '#6bff1b' : '#ff3d3d'}'>${signed(changes[i])}</span>`] : [])).join('&nbsp;&nbsp;&nbsp;');
    const figure = { now: before };
    const show = (): void => { this.__power.value = Math.round(figure.now); };
    const ends = this.every(30, show);
    this.tween(figure, { now: power }, COUNT_MS, null, () => {
      ends();
      show();
    });
    this.after(STAY_MS, () => this.removeSelf());
  }
}

function signed(value: number): string {
  return value > 0 ? `+${value}` : String(value);
}
