import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { mapTrace } from '#game/dungeon/mapPanels';
import { Logics } from '#game/Logics';
import { ENERMY_MAXCOUNT } from './EnermyList';
import { isTall } from '#game/mainscreen/screenSpace';
import { EnermyView } from './EnermyView';

const PITCH = 60;
/** From the left edge, and where a map's panel stands there. */
const [LEFT, BESIDE] = [122, 416];

/** The players who attack the own role, one below the other. */
export class EnermyTargetView extends Sprite {
  private readonly rows = Array.from({ length: ENERMY_MAXCOUNT }, (_, i) => this.addChild(new EnermyView()).pos(0, PITCH * i));

  constructor() {
    super();
    this.size(this.rows[0].width, PITCH * ENERMY_MAXCOUNT);
    this.mouseThrough = true;
    this.place();
  }

  /** Between the player's plate, the icons at the left edge and the chat, beside the panel of a map; a phone has no room there. */
  private place(): void {
    if (stage.onMobile) Common.layoutMgr.register(this, { x: -280, y: 150 }, 'abs', 'rt', 'rt');
    else Common.layoutMgr.register(this, { x: mapTrace.isShown && isTall() ? BESIDE : LEFT, y: 158 }, 'abs', 'lt', 'lt');
  }

  /** Somebody has hit, for the first time or again. */
  setEnermyView(): void {
    this.updateinfo();
  }

  updateinfo(): void {
    this.place();
    const { magicLogic } = Logics;
    const entries = magicLogic.hideMapId() ? [] : magicLogic.getEnermyList();
    this.rows.forEach((row, i) => row.setEnermyInfo(entries[i]));
  }
}
