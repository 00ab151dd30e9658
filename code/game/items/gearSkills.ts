import { BaseAttribute } from '#game/data/BaseAttribute';
import { Followed } from '#game/data/Followed';
import { skills, type SkillRow } from '#game/data/skills';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { can } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { type EquipLine, equipLines, type EquipLineName, type LineSkills } from './equipLines';
import type { Gear } from './growthSteps';
import { ownGear } from './SlotStep';

type Need = Partial<Pick<SkillRow, 'needitemtype' | 'needitemcount' | 'needlevel'>>;

/** How many places hold a piece that is good enough for a skill of their line, and how many there are: by the place's level where the skill names one, else by the piece's grade. */
export function skillPieces({ needitemtype = 0, needitemcount = 0, needlevel = 0 }: Need, gear: Gear): { have: number; of: number } {
  const [first, last] = [Math.floor(needitemtype / 1000), needitemtype % 1000];
  if (!first) return { have: 0, of: 0 };
  let have = 0;
  for (let position = first; position <= last; position++) {
    const piece = gear.worn(position);
    if (piece && (needlevel ? gear.growth(position).param1 >= needlevel : (piece.id ?? 0) % 100_000 >= needitemcount)) have += 1;
  }
  return { have, of: last - first + 1 };
}

/** Why a skill cannot be learned now, whoever asks. */
export function learnRefusal(skill: SkillRow | undefined, gear: Gear): string | undefined {
  if (!skill) return 'Kỹ năng đã đạt cấp tối đa';
  const { have, of } = skillPieces(skill, gear);
  return of > 0 && have === of ? undefined : StringUtils.format('Trang bị đạt yêu cầu chưa đủ (%1/%2)', have, of);
}

/** The skills that the pieces of a line open, once all that they ask for are good enough. The server keeps what is learned. */
export class GearSkills extends BaseAttribute {
  private ids: readonly number[] = [];
  private readonly followed = new Followed<'ids'>();
  private readonly line: LineSkills;

  constructor(name: EquipLineName, part: number) {
    const { fn, skills: line }: EquipLine = equipLines[name];
    super(true, { joins: 'role', id: fn!, part });
    this.line = line!;
  }

  override calcAttribute(): void {
    for (const id of this.ids) this.addPropertyByObject(skills.row(id));
  }

  query(): void {
    Game.commander.item.sendMsgEquip11Params(this.line.query);
  }

  /** What the server tells: all of them, or the one just learned. */
  onAnswer(act: number, values: readonly number[]): void {
    const { learn, query, types } = this.line;
    const typeOf = (id: number): number => Math.floor(id / 1000);
    if (act === query) this.ids = types.map((type) => values.find((id) => typeOf(id) === type) ?? 0);
    else if (act === learn) this.ids = types.map((type, i) => (typeOf(values[0]) === type ? values[0] : (this.ids[i] ?? 0)));
    else return;
    this.followed.changed('ids');
    this.dataChanged();
  }

  /** Each skill as it is, or as it would begin, and the one that comes next. */
  get all(): { id: number; isLearned: boolean; isShown: boolean; next: SkillRow | undefined }[] {
    this.followed.read('ids');
    const { later, types } = this.line;
    return types.map((type, i) => {
      const learned = this.ids[i] ?? 0;
      const isShown = !later?.[type] || Logics.distributeLogic.isFunctionOpen(later[type]);
      return { isShown, id: learned || 1000 * type + 1, isLearned: learned > 0, next: skills.row((learned || 1000 * type) + 1) };
    });
  }

  /** Which can be learned now: where the red dots stand. */
  waiting(): number[] {
    return this.all.flatMap(({ isShown, next }, i) => (isShown && !learnRefusal(next, ownGear) ? [i] : []));
  }

  learn(next: SkillRow | undefined): void {
    if (can(learnRefusal(next, ownGear), true)) Game.commander.item.sendMsgEquip11Params(this.line.learn, next!.id);
  }
}
