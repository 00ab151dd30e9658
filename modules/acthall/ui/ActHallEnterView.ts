import { stage } from '#engine/Stage';
import type { HallEvent } from '#game/activity/ActHallLogic';
import { ActHallConst } from '#game/activity/actHallTexts';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { ActHallEnterViewUI } from '#layouts/acthall/ActHallEnterViewUI';

/** Beside the corner where reminders stand, above the main bar; on phones beside the skills. */
const PLACE = { x: -314, y: -203 };
const MOBILE_PLACE = { x: -262, y: -180 };
/** Wider names begin further to the left. */
const TITLE_X = { usual: 118, arena: 106 };

/** Calls the player to an event of the day, and leads him there. */
export class ActHallEnterView extends ActHallEnterViewUI {
  data!: HallEvent;

  protected override onAwake(): void {
    super.onAwake();
    const scale = Common.GLOBAL_UI_SCALE;
    const { x, y } = stage.onMobile ? MOBILE_PLACE : PLACE;
    Common.layoutMgr.register(this, { x: x / scale, y: y / scale }, 'abs', 'rb', 'rb');
  }

  protected override onEnable(): void {
    super.onEnable();
    const { id, config: { uisuffix, distribute } } = this.data;
    this.onClick(this.__btnClose, () => Logics.actHallLogic.tryCloseViewEnter(id));
    this.onClick(this.__btnGo, () => Logics.actHallLogic.enter(this.data));
    this.__icon.skin = `res/gui/acthallenter/${ActHallConst.ATLAS_PRENAME}${uisuffix}.png`;
    this.__title.skin = `res/gui/acthallenter/${ActHallConst.ATLAS_TITLENAME}${uisuffix}.png`;
    this.__title.x = distribute === GameFunNumber.CROSSSERVER3v3 ? TITLE_X.arena : TITLE_X.usual;
  }
}
