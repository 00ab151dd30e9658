import { StringTable } from '#game/data/StringTable';
import type { SkillRow } from '#game/fight/skills';
import { SkillStringTable } from '#game/fight/SkillStringTable';
import { SkillUtils } from '#game/fight/SkillUtils';
import { ItemUtils } from '#game/items/ItemUtils';
import { Logics } from '#game/Logics';
import { heldAmount, heldColor } from '#game/shop/costs';
import { RenderData } from '#game/ui/RenderData';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { SkillTipsItemUI } from '#layouts/skill/SkillTipsItemUI';
import { SkillTipsInfoItem, type SkillParagraph } from './SkillTipsInfoItem';

/** What a skill's cell tells its tip. */
export interface SkillTipsData {
  skill?: SkillRow;
  isActive?: boolean;
  /** The level to show; else the learned one. */
  skillLev?: number;
  hideLevelTxt?: boolean;
  /** Texts of the screen's own in place of the table's. */
  currDesc?: string;
  nextDesc?: string;
  /** What it needs: a rich text, or a list that begins with a cost "type*count" or nothing. */
  needDesc?: string | readonly string[];
  showNeedDesc?: boolean;
  /** Said of the last level. */
  topDesc?: string;
  /** Leads to where an item can be got; else to where the first of its costs can. */
  itemResource?: number;
  hideBtn?: boolean;
  callback?(data: SkillTipsData): void;
}

const texts = SkillStringTable.TIP;
const WITHOUT_COOLDOWN = 5741;
/** What these become is no secret: they have no next level to tell of. */
const alone: readonly number[] = [5724, 5725, 5726, 5727, 5728, 5729, 2504, 2505, 5551];
const symbols = ['', 'bh', 'ql', 'zq', 'xw'];
const [HEAD, EDGE, FOOT] = [108, 14, 14];

/** The panel of a skill's tip: its head, then one paragraph below the other. */
export class SkillTipsItem extends SkillTipsItemUI<RenderData> {
  private readonly icon = new RenderData();
  private readonly paragraphs: SkillTipsInfoItem[] = [];

  constructor() {
    super();
    this.__skill.dataSource = this.icon;
  }

  /** Tells of a skill, and takes the height that it needs. Only a tip that a click pinned has a button. */
  show(data: SkillTipsData, isPinned: boolean, close: () => void): void {
    const row = data.skill!;
    const { type = 0 } = row;
    const level = data.skillLev ?? Logics.skillLogic.skillsLearned[type]?.level ?? row.level ?? 1;
    const top = SkillUtils.getSkillMaxLevel(row.id);
    // Some skills rise without end: their top is below 0.
    const isTop = Boolean(data.isActive) && top > 0 && level >= top;
    this.showHead(row, data, level, top);
    const told = paragraphsOf(row, data, level, isTop);
    // A tip under the pointer has nothing to press.
    if (!isPinned) for (const paragraph of told) paragraph.itemResource = 0;
    if (isTop && top > 1) told.push({ title: data.topDesc ?? texts.top });
    let y = HEAD;
    told.forEach((paragraph, i) => {
      const item = (this.paragraphs[i] ??= this.addChild(new SkillTipsInfoItem()));
      item.visible = true;
      item.show(paragraph);
      item.pos(EDGE, y);
      y += item.height;
    });
    for (const item of this.paragraphs.slice(told.length)) item.visible = false;
    const { __btn } = this;
    __btn.visible = Boolean(row.generality && data.callback) && isPinned && !data.hideBtn && !isTop;
    if (__btn.visible) {
      __btn.label = data.isActive ? SkillStringTable.raise : SkillStringTable.learnSkill;
      __btn.offAll('click');
      __btn.on('click', this, () => {
        data.callback?.(data);
        if (level === top - 1) close();
      });
      __btn.pos((this.width - __btn.width) / 2, y + 5);
      y += 60;
    }
    this.height = y + FOOT;
  }

  layGround(width: number, height: number): void {
    this.__bg.size(width, height);
  }

  private showHead(row: SkillRow, { hideLevelTxt }: SkillTipsData, level: number, top: number): void {
    const { type = 0, cooldownsecs, tagnames, quadrant, usetype } = row;
    this.icon.data = { skill: row, isShowTag: true };
    this.__skill.refresh();
    this.__skillName.text = row.name;
    this.__skillType.text = SkillUtils.isPlayerSkill(type) ? usetype ? StringTable.passiveSkill : StringTable.activeSkill : '';
    this.__skillType.x = this.__skillName.x + this.__skillName.contextWidth + 12;
    this.__curLevel.text = hideLevelTxt ? '' : StringUtils.format(SkillStringTable.level, level);
    // Few levels are an aim; of many nobody wants to know the last.
    this.__maxLevel.text = hideLevelTxt || top <= 1 || top >= 10 ? '' : StringUtils.format(texts.most, top);
    this.__maxLevel.x = this.__curLevel.x + this.__curLevel.contextWidth + 12;
    this.__cd.text = cooldownsecs && type !== WITHOUT_COOLDOWN ? StringUtils.format(StringTable.coolDown, cooldownsecs / 1000) : '';
    this.__tagnames.skin = tagnames ? `common/${tagnames}.png` : '';
    this.__imgType.skin = quadrant ? `commonuncompress/img_tag_${symbols[quadrant]}.png` : '';
  }
}

function paragraphsOf(row: SkillRow, data: SkillTipsData, level: number, isTop: boolean): SkillParagraph[] {
  const { type = 0 } = row;
  const { isActive, currDesc, nextDesc, needDesc, showNeedDesc, itemResource } = data;
  const shown = SkillUtils.getSkillByType(type, level) ?? row;
  const told: SkillParagraph[] = [{ title: texts.now, desc: currDesc ?? textOf(shown), skillId: shown.id }];
  const next = isTop ? undefined : SkillUtils.getSkillByType(type, isActive ? level + 1 : level);
  const nextText = nextDesc ?? (next && isActive && !alone.includes(type) ? textOf(next) : '');
  if (nextText) told.push({ title: texts.next, desc: nextText });
  if (showNeedDesc === false) return told;
  const needs = needDesc === undefined ? costOf(next) : needsOf(needDesc);
  if (needs || itemResource)
    told.push({ title: texts.needs, desc: needs, itemResource: itemResource ?? (needDesc === undefined ? next?.needitemtype : pricedIn(needDesc)) });
  return told;
}

const textOf = ({ otherdesc, desc }: SkillRow): string => MessageUtils.formatString(otherdesc ?? desc ?? '');

/** What a level costs, red where the player has too little. */
function costOf(row: SkillRow | undefined): string {
  if (!row) return '';
  const pairs = [[row.needitemtype, row.needitemcount], [row.needitemtype1, row.needitemcount1]] as const;
  return pairs.flatMap(([type, count = 0]) => (type ? [costLine(type, count)] : [])).join('<br/>');
}

/** The item that a list of needs begins with. */
const pricedIn = (needs: string | readonly string[]): number => (typeof needs === 'string' ? 0 : parseInt(needs[0]) || 0);

function needsOf(needs: string | readonly string[]): string {
  if (typeof needs === 'string') return needs;
  const [cost, ...lines] = needs;
  const priced = cost ? cost.split('-').map((one) => costLine(...(one.split('*').map(Number) as [number, number]))) : [];
  return [...priced, ...lines].join('<br/>');
}

function costLine(type: number, count: number): string {
  const held = heldAmount(type);
  return `${ItemUtils.getItemColorName(type)} <font color='${heldColor(held, count)}'>${held}/${count}</font>`;
}
