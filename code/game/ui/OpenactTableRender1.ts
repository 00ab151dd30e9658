/*
 * Draws a tab from its activity's record and draws it again whenever that record reports a change.
 * The button carries either a picture that already contains the name, or a plain skin with the
 * name and any progress as its label. The warning and the corner mark are set afresh on each draw,
 * as a cell may get another record.
 */
import { functionRules } from '#game/activity/activityRules';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { OpenactTableRender1UI } from '#layouts/activity/OpenactTableRender1UI';
import { progressOf } from './OpenactTableRender';
import { whenThere } from './showInstead';

const USUAL_SKIN = 'common/btn_czhl_yqd.png';
const skins: Readonly<Record<number, string | undefined>> = {
  [GameFunNumber.TREEPLANTDAY]: 'common/btn_ggan_hdyq_g.png',
  [GameFunNumber.CSMYACT]: 'common/btn_ggan_hdyq_g.png',
  [GameFunNumber.SHANHAIZHIYUE]: 'common/btn_ggan_hdyq_b.png',
};

/** Marks that tabs of the carnival name by number. */
const carnivalMarks = ['', 'img_tag_x.png', 'img_tag_cj.png', 'img_tag_yy.png'];
/**
 * The carnival looks its mark up by tag, and a tag outside the table gives none; other activities
 * bring their own stamp.
 */
const markOf = ({ fun, tag, stamp }: CommonActivityMainData): string => (fun === GameFunNumber.HXCARNIVAL ? (carnivalMarks[tag] ?? '') : stamp);

/** An activity's tab with its name. */
export class OpenactTableRender1 extends OpenactTableRender1UI<CommonActivityMainData> {
  private endHearing: (() => void) | undefined;

  override draw(): void {
    super.draw();
    const record = this.dataSource;
    // Each draw listens anew, so the former listener has to go first: otherwise they would pile
    // up, and a record shown earlier would still redraw this tab.
    this.endHearing?.();
    this.endHearing = this.hear(record, 'commonMaindataChanged', () => this.refresh());
    // Its name stands there until the publisher's picture of it has come.
    const picture = whenThere(functionRules[record.fun]?.tabPicture?.(record), this, this.refresh);
    this.__btn1.skin = picture || (skins[record.fun] ?? USUAL_SKIN);
    this.__btn1.label = picture ? '' : record.progress ? `${record.name} ${progressOf(record)}` : record.name;
    this.__imgwarning.visible = record.canGainCount > 0;
    const mark = markOf(record);
    this.__imgtag.visible = mark !== '';
    // Some tables leave the ending out.
    if (mark) this.__imgtag.skin = `common/${mark.replace(/(\.png)?$/, '.png')}`;
  }
}
