import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { IconField } from './functionTable';
import { IconHostBase } from './IconHostBase';
import { iconWalk } from './iconWalk';

const ATLAS = 3;
const COLUMNS = 4;
const PITCH = 75;
/** So many small icons are fetched one by one; more come with their atlas. */
const MOST_SINGLE = 6;

/** Gifts of skill books, on the right below the activities. They fill from the right. */
export class GiveSkillBookBubbleView extends IconHostBase {
  private hasAtlas = false;

  constructor() {
    super(IconField.skillBooks, 250);
    this.size(300, 300);
    this._destroyRes = false;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.arrange();
    this.listen(ModuleEvent.gameResizeChange, this.arrange);
  }

  private arrange(): void {
    const at = stage.onMobile ? { x: -220, y: 450 } : { x: -340, y: 300 };
    const scale = Common.GLOBAL_UI_SCALE;
    Common.layoutMgr.arrangeOnce(this, { x: at.x / scale, y: at.y / scale }, 'abs', 'rt', 'rt');
  }

  protected override layOut(): void {
    const shown = this.records.filter(({ isShow }) => isShow);
    const isSmall = shown.length <= MOST_SINGLE;
    if (!isSmall && !this.hasAtlas && !this._hideLoadUI.length) {
      this.addLoad(ATLAS, 'activityicon');
      if (this.isPopup) this.startLoad();
    }
    for (const record of this.records) {
      record.isSmallTexture = isSmall;
      if (!record.isShow) this.btns[record.funID]?.removeSelf();
    }
    if (!isSmall && !this.hasAtlas) return;
    iconWalk(shown.filter((record) => !this.isGathered(record)), COLUMNS, (record, column, row) => this.place(record, 210 - PITCH * column, PITCH * row), (row) => (row === 1 ? 1 : 0));
  }

  override hide_loadTotalComplete(): void {
    super.hide_loadTotalComplete();
    this.hasAtlas = true;
    this.layOutAfterMs = 50;
    this.updateCommonButton();
  }
}
