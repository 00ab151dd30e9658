/*
 * Draws the war of the camps: a dialog for its hub, a panel with opening hours, entry and sweep,
 * and a clock shown during the war. The views keep no state of their own. They read the module
 * anew whenever it or the event reports a change, and the clock also each second.
 */
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { EventMapEName } from '#game/eventmap/EventMap';
import { showPlayer } from '#game/looks/Showcase';
import { standAs } from '#game/mainscreen/screenPlan';
import { enterLabel } from '#game/map/mountainSea';
import { DialogUtils } from '#game/module/DialogUtils';
import { HubDialogBase } from '#game/ui/HubDialogBase';
import { StringUtils } from '#game/utils/StringUtils';
import { CampWarfareTopTimeViewUI } from '#layouts/campwarfare/CampWarfareTopTimeViewUI';
import { CampWarfareViewUI } from '#layouts/campwarfare/CampWarfareViewUI';
import { CampWarfareEName, campWarfareModule as module } from '../CampWarfareModule';
import { CampWarfareStringTable as T } from '../CampWarfareStringTable';
import { announcement } from '../rules';

/** Between the tents. */
const FIGHTER = { x: 498, y: 292, size: 1.1 };
/**
 * Colours of the hours, for a war that can be entered and one that cannot.
 */
const [OPEN, CLOSED] = ['#6bff1b', '#ff0000'];

export class CampWarfareDialog extends HubDialogBase {
  override _need3D = true;
  override readonly hub = module.hub;
}

/** When the camps fight, the way to them, and the sweep of the slaughter field that they have replaced. */
export class CampWarfareView extends CampWarfareViewUI {
  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(showPlayer(this, this.scene, FIGHTER));
    this.onClick(this.__btnEnter, () => {
      // Entering may turn into a journey first, so the panel is drawn again at once to read the
      // label anew.
      module.enter();
      this.refreshUI();
    });
    this.onClick(this.__btnRule, () => module.event.showInfo());
    this.onClick(this.__btnSweep, () => void DialogUtils.show(GameFunNumber.ABATTOIR));
    this.listen(CampWarfareEName.refreshUI, this.refreshUI);
    // The event has its own signal besides the module's; both can change whether one may enter.
    this.listen(EventMapEName.changed, this.refreshUI);
    this.keepDrawn(this.refreshUI);
  }

  private refreshUI(): void {
    const canEnter = module.canEnter();
    this.__labTime.innerHTML = StringUtils.format(T.time, canEnter ? OPEN : CLOSED, module.event.hoursText);
    this.__tisp.visible = canEnter;
    this.__btnEnter.label = enterLabel();
    this.__btnSweep.visible = module.sweeps;
    // The button shows whenever the field is open, the dot only while no sweep has been made.
    this.__dotSweep.visible = module.canSweep;
  }
}

/** What goes on now, how long, and who is the best. */
export class CampWarfareTopTimeView extends CampWarfareTopTimeViewUI {
  protected override onEnable(): void {
    super.onEnable();
    // The announcements below pass.
    standAs(this, 'clock', { area: () => this.__boxClock });
    this.listen(EventMapEName.changed, this.tick);
    this.every(1000, this.tick);
    // Without this first call the clock would stay undrawn until a second has passed or the event
    // changes.
    this.tick();
  }

  private tick(): void {
    const { endsAtMs, state } = module.event;
    // Rounded down and held at 0: 4999 ms show as 4, and an end already past does not count below
    // zero.
    const seconds = Math.max(0, Math.floor((endsAtMs - Common.timMgr.serverTime) / 1000));
    const phase = T.phases[state];
    const words = announcement(state, seconds, module.topNames);
    // Only states 2, 3 and 4 have a phase text; in others the clock is hidden.
    this.__boxClock.visible = phase !== undefined;
    this.__labPhase.text = phase ?? '';
    this.__labTime.text = StringUtils.format(T.seconds, seconds);
    // The words come and go within a phase, so their box is switched apart from the clock.
    this.__boxWords.visible = words !== '';
    this.__labWords.text = words;
  }
}
