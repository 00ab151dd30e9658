/*
 * Works out the attributes of one bloodline from three tables, keyed by its type, its level, and
 * its type and grade together. The getters and row lookups read the current fields afresh on each
 * call, so type, level and grade must be set before calcAttribute runs. That method hands the
 * grade's values and then the level's to addValue.
 */
import { BaseAttribute } from '#game/data/BaseAttribute';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { maybeNum, num, table } from '#game/data/table';

const bloodlines = table('bloodlineagetype', { id: num, series: num, pos: maybeNum, color: maybeNum });
const levels = table('bloodlineageleveldata', { id: num, atk: maybeNum, def: maybeNum, life: maybeNum });
/** Grades: 100 x bloodline + grade. */
const grades = table('bloodlineagecolordata', {
  id: num,
  attribtype1: maybeNum, attribtypevalue1: maybeNum,
  attribtype2: maybeNum, attribtypevalue2: maybeNum,
  attribtype3: maybeNum, attribtypevalue3: maybeNum,
  skilltype: maybeNum, skillattr: maybeNum,
  value4: maybeNum,
  magicid: maybeNum,
});

const LEGENDARY = 4;
const MAIN = 1;
/** Places of the first series; 100 more for each page. */
const FIRST_SERIES = 7;

/** One bloodline: what it gives at its level and grade. For features of bloodlines that are added: none is here yet. */
export class TipsXueMaiInfo extends BaseAttribute {
  static readonly MAXLEV = 9;
  id = 0;
  type = 0;
  lev = 0;
  /** Where it is worn; 0 for nowhere. */
  position = 0;
  /** Its grade. */
  pinzhi = 0;
  num = 0;
  skillLev = 1;

  /**
   * Only the last two digits count within a page: position 103 gives 3 and so series 1, while 108
   * gives 8 and so series 2.
   */
  get series(): number { return this.position <= 0 ? 0 : this.position % 100 > FIRST_SERIES ? 2 : 1; }
  get isInEquip(): boolean { return this.position !== 0; }
  /**
   * Decided by the table having no row for the next level, not by MAXLEV.
   */
  get isMaxLev(): boolean { return !this.getNextData(); }
  get isMaxColor(): boolean { return !this.getNextColorData(); }
  get oConfig() { return bloodlines.row(this.type); }
  get page(): number { return this.oConfig?.series ?? 0; }
  get isZhuXueMai(): boolean { return this.oConfig?.pos === MAIN; }
  get isChuanShuoXueMai(): boolean { return this.oConfig?.color === LEGENDARY && !this.isZhuXueMai; }
  /**
   * The last digit of the skill's id is its level, so an id ending in 3 gives 3; without a skill
   * it is 1.
   */
  get chuanshuoSkillLev(): number { const skill = this.getCurColorData()?.magicid; return skill ? skill % 10 : 1; }

  getCurData() { return levels.row(this.lev); }
  getNextData() { return levels.row(this.lev + 1); }
  /**
   * Type 3 at grade 5 reads row 305, so grades must stay below 100 to keep clear of the next
   * type's rows.
   */
  getCurColorData() { return grades.row(100 * this.type + this.pinzhi); }
  getNextColorData() { return grades.row(100 * this.type + this.pinzhi + 1); }

  /** What every third grade so far has added. */
  getValue4(): number { return this.everyThird(this.pinzhi); }
  /** The same with the next grade. */
  getNextValue4(): number { return this.everyThird(this.pinzhi + 1); }

  override calcAttribute(): void {
    const grade = this.getCurColorData();
    // Without a grade row the level adds nothing either.
    if (!grade) return;
    const pairs = [
      [grade.attribtype1, grade.attribtypevalue1],
      [grade.attribtype2, grade.attribtypevalue2],
      [grade.attribtype3, grade.attribtypevalue3],
      [grade.skilltype, grade.skillattr],
    ] as const;
    for (const [type, value] of pairs) if (type) this.addValue(type, value ?? 0);
    const level = this.getCurData();
    // Here the grade's attribute types only switch the level's values on, slot by slot; the
    // property is fixed for each slot.
    const paged = [
      [grade.attribtype1, PropertyEnum.PROPERTY_ATK, level?.atk],
      [grade.attribtype2, PropertyEnum.PROPERTY_PHYDEF, level?.def],
      [grade.attribtype3, PropertyEnum.PROPERTY_LIFE, level?.life],
    ] as const;
    // The page shifts the property's number: on page 2 it is raised by 200.
    for (const [has, type, value] of paged) if (has && value) this.addValue(type + 100 * this.page, value);
  }

  private everyThird(grade: number): number {
    let sum = 0;
    // Counts grades 4, 7, 10 and so on: grade 8 sums the rows of 4 and 7, and below 4 the sum is
    // 0.
    for (let step = 4; step <= grade; step += 3) sum += grades.row(100 * this.type + step)?.value4 ?? 0;
    return sum;
  }
}
