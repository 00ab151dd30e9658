import { ACTIVITYID } from '#game/activity/activityKinds';
import { ActivitiesStringTable } from '#game/activity/ActivitiesStringTable';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { OpenactTableRenderUI } from '#layouts/activity/OpenactTableRenderUI';

/** The gifts of several days: first three, then six of them count. The last two rows are no days. */
const DAYS = { first: 3, all: 6, others: 2 };

const NAME_Y = { alone: 10, aboveProgress: 2 };

/** A tab whose name is a picture; it can count the targets that are reached. */
export class OpenactTableRender extends OpenactTableRenderUI<CommonActivityMainData> {
  private endHearing: (() => void) | undefined;

  override draw(): void {
    super.draw();
    const record = this.dataSource;
    const atlas = `activity-tab-${record.fun}`;
    this.endHearing?.();
    this.endHearing = this.hear(record, 'commonMaindataChanged', () => this.refresh());
    this.__imgwarning.visible = record.canGainCount > 0;
    this.__imgname.skin = `${atlas}/img_czfl_t${record.id}${this.__btn.selected ? '' : '_gray'}.png`;
    this.__imgtag.visible = record.stamp !== '';
    if (record.stamp) this.__imgtag.skin = `${atlas}/imgtag.png`;
    this.__txtOpenCost.visible = record.progress !== 0;
    this.__imgname.y = record.progress ? NAME_Y.aboveProgress : NAME_Y.alone;
    if (record.progress) this.__txtOpenCost.text = progressOf(record);
  }
}

/** How many of an activity's targets are reached. */
export function progressOf(record: CommonActivityMainData): string {
  const isDays = record.id === ACTIVITYID.CHAOZHILIANCHONG;
  const rows = isDays ? record.rewards().slice(0, -DAYS.others) : record.rewards();
  const reached = rows.filter((row) => row.checkAcheive()).length;
  if (isDays) return `(${reached}/${reached >= DAYS.first ? DAYS.all : DAYS.first}${ActivitiesStringTable.DAY})`;
  return `(${reached}/${rows.filter((row) => row.checkCanView()).length})`;
}
