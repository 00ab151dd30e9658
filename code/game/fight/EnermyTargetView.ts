import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ENERMY_MAXCOUNT } from './EnermyList';
import { EnermyView } from './EnermyView';

const PITCH = 60;

/** The players who attack the own role, one below the other. */
export class EnermyTargetView extends Sprite {
  private readonly rows = Array.from({ length: ENERMY_MAXCOUNT }, (_, i) => this.addChild(new EnermyView()).pos(0, PITCH * i));

  constructor() {
    super();
    this.size(this.rows[0].width, PITCH * ENERMY_MAXCOUNT);
    this.mouseThrough = true;
    // Left of icons, tasks and reminders; a phone's right edge is full of buttons.
    Common.layoutMgr.register(this, stage.onMobile ? { x: -280, y: 150 } : { x: -360, y: 178 }, 'abs', 'rt', 'rt');
  }

  /** Somebody has hit, for the first time or again. */
  setEnermyView(): void {
    this.updateinfo();
  }

  updateinfo(): void {
    const entries = Logics.magicLogic.getEnermyList();
    this.rows.forEach((row, i) => row.setEnermyInfo(entries[i]));
  }
}
