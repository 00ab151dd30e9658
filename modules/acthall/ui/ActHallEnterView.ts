/*
 * Shows one event's picture and title with a button to enter it. Closing by hand and giving up as
 * a reminder both end in leave, which hands the event's id to actHallLogic and does not remove the
 * view itself.
 */
import type { HallEvent } from '#game/activity/ActHallLogic';
import { ActHallConst } from '#game/activity/actHallTexts';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { placeReminder, Urgency } from '#game/mainscreen/placeReminder';
import { ActHallEnterViewUI } from '#layouts/acthall/ActHallEnterViewUI';

/** Wider names begin further to the left. */
const TITLE_X = { usual: 118, arena: 106 };

/** Calls the player to an event of the day, and leads him there. */
export class ActHallEnterView extends ActHallEnterViewUI {
  /**
   * Must be set before the view is shown, since onEnable reads its config at once.
   */
  data!: HallEvent;

  constructor() {
    super();
    // The event is not yet known in the constructor; the arrow function reads data only when the
    // reminder ends.
    placeReminder(this, Urgency.hour, () => this.leave());
  }

  protected override onEnable(): void {
    super.onEnable();
    const { config: { uisuffix, distribute } } = this.data;
    this.onClick(this.__btnClose, this.leave);
    this.onClick(this.__btnGo, () => Logics.actHallLogic.enter(this.data));
    this.__icon.skin = `res/gui/acthallenter/${ActHallConst.ATLAS_PRENAME}${uisuffix}.png`;
    this.__title.skin = `res/gui/acthallenter/${ActHallConst.ATLAS_TITLENAME}${uisuffix}.png`;
    this.__title.x = distribute === GameFunNumber.CROSSSERVER3v3 ? TITLE_X.arena : TITLE_X.usual;
  }

  private leave(): void { Logics.actHallLogic.tryCloseViewEnter(this.data.id); }
}
