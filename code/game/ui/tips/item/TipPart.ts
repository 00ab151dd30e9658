import { assign } from '#engine/assign';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { showRewards } from '#game/ui/cell/showRewards';
import { RenderData } from '#game/ui/RenderData';
import { TPartBasePropertyUI } from '#layouts/item/tippart/TPartBasePropertyUI';
import { type Line, lit, type Said, type SkillSaid, tone } from './said';

const LEFT = 18;
const ROOM = 344;
const GAP = 14;
const FIRST_LINE = 36;
/** Values of short names begin here, so that those of neighbouring parts stand below each other. */
const USUAL_VALUE = 112;
const columnTones = [tone.dim, tone.text, tone.good, tone.dim];
const MOST_GAP = 40;
const CELL = 69;
const CELLS_IN_ROW = 5;

/** What the player could put on or awaken a place with at once. */
function isWanted(item: Item): boolean {
  const awakens = item.isEquipActivation() || item.isRealmEquipActivation() || item.isPutiEquipActItem();
  return awakens ? Logics.itemLogic.checkIsBatter(item) : Logics.itemLogic.checkEquip(item);
}

/** Shows what one part of the item tip says. The tip uses its parts again for whatever comes next. */
export class TipPart extends TPartBasePropertyUI {
  private readonly columns = [this.__div1, this.__div2, this.__div3, this.__div4];

  /** Fills itself and takes the height that it needs. */
  say({ title = '', mark = '', lines = [], words, columns = this.columns.length, skill, text = '', cells = [], power }: Said): void {
    this.__imgTitle.visible = this.__divTitle.visible = title !== '';
    this.__divTitle.innerHTML = title;
    this.__divMark.innerHTML = mark;
    let y = title ? FIRST_LINE : 6;
    y = words ? this.showWords(words, columns, y) : this.showLines(lines, y);
    y = this.showSkill(skill, y);
    this.__desc.visible = text !== '';
    this.__desc.innerHTML = text;
    this.__desc.y = y;
    if (text) y += this.__desc.contextHeight;
    if (cells.length || this.__list.length) showRewards(this.__list, cells, 0, isWanted);
    this.__list.y = y + 2;
    this.__list.height = CELL * Math.ceil(cells.length / CELLS_IN_ROW);
    y += this.__list.height;
    this.__fontFight.visible = power !== undefined;
    this.__fontFight.value = Math.floor(power ?? 0);
    this.__fontFight.y = y;
    if (power !== undefined) y += 32;
    this.height = y + 8;
  }

  /** Values stand below each other, as far to the right as the longest name asks. */
  private showLines(lines: readonly Line[], y: number): number {
    let x = LEFT;
    this.columns.forEach((column, i) => {
      column.visible = lines.some((line) => line[i]);
      if (!column.visible) return;
      column.innerHTML = lines.map((line) => line[i] ?? '').join('<br/>');
      column.style.color = columnTones[i];
      column.pos(x, y);
      x = Math.max(x + column.contextWidth + GAP, USUAL_VALUE);
    });
    return lines.length ? y + this.columns[0].contextHeight : y;
  }

  /** Columns as wide as their words, with the same room between them. */
  private showWords(words: readonly string[], count: number, y: number): number {
    const shown = this.columns.slice(0, count);
    this.columns.forEach((column, i) => {
      column.visible = i < count;
      column.innerHTML = words.filter((_word, place) => place % count === i).join('<br/>');
      column.style.color = tone.dim;
    });
    const gap = Math.min(MOST_GAP, (ROOM - shown.reduce((sum, column) => sum + column.contextWidth, 0)) / Math.max(1, count - 1));
    let x = LEFT;
    for (const column of shown) {
      column.pos(Math.round(x), y);
      x += column.contextWidth + gap;
    }
    return y + this.columns[0].contextHeight;
  }

  /** The picture of a skill, with name and state at its side. */
  private showSkill(skill: SkillSaid | undefined, y: number): number {
    const { __skill, __divName } = this;
    __skill.visible = __divName.visible = skill !== undefined;
    if (!skill) return y;
    __skill.dataSource = assign(__skill.dataSource ?? new RenderData(), {
      id: skill.id,
      iconType: 'skill',
      isDisable: !skill.isActive,
      data: { hideLevelTxt: true, levInfo: skill.levInfo },
    });
    __skill.y = y + 2;
    __skill.refresh();
    __divName.innerHTML = `${skill.name}<br/>${skill.status ?? lit(skill.isActive ? 'Đã kích hoạt' : 'Chưa kích hoạt', skill.isActive)}`;
    __divName.y = y + 6;
    return y + 60;
  }
}
