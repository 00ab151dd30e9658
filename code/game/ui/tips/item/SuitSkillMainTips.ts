/*
 * Draws one block of a set's skill list: title, background, name, description and icon, greyed
 * while the set is incomplete. The owner assigns `dataSource` and then calls `refreshUI`, because
 * nothing here redraws when the data changes. SuitSkillHeaderTips reads the block's height right
 * after that call to place the next one.
 */
import { assign } from '#engine/assign';
import { greyFilter } from '#engine/filters';
import { SystemConst } from '#game/data/SystemConst';
import { skills } from '#game/fight/skills';
import { RenderData } from '#game/ui/RenderData';
import { MessageUtils } from '#game/utils/MessageUtils';
import { SuitSkillMainTipsUI } from '#layouts/tips/suitSkill/SuitSkillMainTipsUI';
import { coloured, tone } from './said';

interface SuitSkill {
  color: number;
  magicId: number;
  /** Pieces of the set that are worn, and how many the skill needs. */
  equipedCount: number;
  suitNum: number;
}

const FOOT = 30;

/** One skill of a set: grey until enough pieces are worn. */
export class SuitSkillMainTips extends SuitSkillMainTipsUI {
  dataSource: SuitSkill | undefined;

  refreshUI(): void {
    const { dataSource, __skill } = this;
    if (!dataSource || dataSource.magicId <= 0) return;
    const { color, magicId, equipedCount, suitNum } = dataSource;
    // Exactly enough pieces count: with `suitNum` 4, four worn pieces meet it and three do not.
    const isMet = suitNum <= equipedCount;
    const status = coloured(isMet ? ' (Đã kích hoạt)' : ' (Chưa kích hoạt)', isMet ? tone.good : tone.bad);
    this.__divTitle.width = this.width - 2 * this.__divTitle.x;
    this.__divTitle.innerHTML = `${coloured(`Bộ ${suitNum} món`, SystemConst.SYSTEM_COLORS_STRING[color] ?? tone.text)}${status}`;
    this.__imgBg.skin = `itembg/img_tips_${color}.png`;
    const row = skills.row(magicId);
    // Without a row the title and background are already set, but height and filter stay as they
    // were.
    if (!row) return;
    this.__divName.width = this.width - this.__divName.x - this.__divTitle.x;
    this.__divName.innerHTML = `${row.name ?? ''}${status}`;
    this.__divDesc.innerHTML = coloured(MessageUtils.formatString(row.desc), isMet ? tone.skill : tone.off);
    __skill.dataSource = assign(__skill.dataSource ?? new RenderData(), { id: magicId, iconType: 'skill', data: { hideLevelTxt: true } });
    __skill.refresh();
    // The description's text must be in place first, since its measured height decides where the
    // block ends.
    this.height = this.__imgBg.height = this.__divDesc.y + this.__divDesc.contextHeight + FOOT;
    this.filters = isMet ? null : greyFilter;
  }
}
