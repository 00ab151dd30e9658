import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { Followed } from '#game/data/Followed';
import { skills, type SkillRow } from '#game/fight/skills';
import { Game } from '#game/Game';
import { once } from '#game/net/once';
import { can, type Refusal, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import type { EquipLine, LineSkill, LineSkills } from './EquipLine';
import { equipLines, type EquipLineName } from './equipLines';
import { type KnownGear, ownGear } from './gearOf';
import type { Gear } from './growthSteps';
import { ItemEvents } from './ItemEvents';
import { byRow } from './skillCounts';

/** Why the gear is not good enough for the next level of a skill, whoever asks. */
export function learnRefusal(
  next: SkillRow | undefined,
  gear: Gear,
  { counts = byRow, lack = 'Trang bị đạt yêu cầu chưa đủ (%1/%2)' }: Partial<LineSkill> = {},
): string | undefined {
  if (!next) return 'Kỹ năng đã đạt cấp tối đa';
  const count = counts(next, gear);
  const { have, of } = count;
  if (have >= of) return undefined;
  return typeof lack === 'function' ? lack(count) : StringUtils.format(lack, have, of);
}

/** The level after one, by its id; nothing after the last, though its table may go on. */
export const levelAfter = (id: number): SkillRow | undefined => (upToTop(id + 1) > id ? skills.row(id + 1) : undefined);

/** The level that a skill has by itself, by its id; 0 for none. */
export function grantedBy(gear: Gear, skill: LineSkill): number {
  let id = 1000 * skill.type;
  while (!learnRefusal(levelAfter(id), gear, skill)) id += 1;
  return id % 1000 ? id : 0;
}

export interface ShownSkill {
  skill: LineSkill;
  /** As it is, or as it would begin. */
  id: number;
  isLearned: boolean;
  isShown: boolean;
  next: SkillRow | undefined;
}

/** No skill stands above its last level, whatever the server says. */
function upToTop(id: number): number {
  const none = id - (id % 1000);
  return Math.min(id, none + (skills.row(none + 1)?.maxlev || Infinity));
}

/** The skills that the gear of a line opens. The server keeps what is learned. */
export class GearSkills extends BaseAttribute {
  /** Asks for the next level, where that is no matter of the forge channel. */
  ask?: (skill: LineSkill, next: SkillRow) => void;
  private ids: readonly number[] = [];
  private readonly serverTypes: Record<number, LineSkill | undefined> = {};
  /** The place of the skill that was asked for last. */
  private asked = 0;
  /** Before the server has told, nobody knows what is next. */
  private isKnown = false;
  private readonly followed = new Followed<'ids'>();
  private readonly line: LineSkills;

  constructor(name: EquipLineName, part: number) {
    const { fn, skills: line }: EquipLine = equipLines[name];
    super(true, { joins: 'role', id: fn!, part });
    this.line = line!;
  }

  override calcAttribute(): void {
    this.addTo(this, ownGear);
  }

  private addTo(total: BaseAttribute, gear: KnownGear): void {
    if (this.line.areOfRole) return;
    for (const { id, isLearned } of this.in(gear)) if (isLearned) total.addPropertyByObject(skills.row(id));
  }

  /** What those of another player give him. */
  totalOf(gear: KnownGear): BaseAttribute {
    const total = new BaseAttribute();
    total.calcAttribute = () => this.addTo(total, gear);
    return total;
  }

  query(): void {
    if (this.line.query !== undefined) Game.commander.item.sendMsgEquip11Params(this.line.query);
  }

  /** What the forge channel tells: all of them, or the one just learned. */
  onAnswer(act: number, values: readonly number[]): void {
    const { learn, query } = this.line;
    if (act === query) this.learned(values.map((id, place) => this.ownId(id, place)), true);
    else if (act === learn) this.learned([this.ownId(values[0], this.asked)]);
  }

  /** Skills that are learned by their place may go by other types on the server. */
  private ownId(id: number, place: number): number {
    const { each, isByPlace } = this.line;
    const type = Math.floor(id / 1000);
    if (!id || !isByPlace || each.some((skill) => skill.type === type)) return id;
    const skill = (this.serverTypes[type] ??= each[place]);
    return skill ? 1000 * skill.type + (id % 1000) : id;
  }

  /** The server tells skills by their ids: all that are learned, or some that are new. */
  learned(told: readonly number[], isAll = false): void {
    const ids = told.map(upToTop);
    this.isKnown ||= isAll;
    this.ids = this.line.each.map(({ type }, i) => ids.find((id) => Math.floor(id / 1000) === type) ?? (isAll ? 0 : (this.ids[i] ?? 0)));
    this.followed.changed('ids');
    this.dataChanged();
    if (!isAll) for (const id of ids) Common.evtMgr.dispatch(ItemEvents.GEAR_SKILL_LEARNED, Math.floor(id / 1000));
  }

  get all(): ShownSkill[] {
    return this.in(ownGear);
  }

  /** The same for anybody's gear. */
  in(gear: KnownGear): ShownSkill[] {
    this.followed.read('ids');
    const theirs = gear === ownGear ? this.ids : ((gear.lines && this.line.theirs?.(gear.lines)) ?? []);
    return this.line.each.map((skill, i) => {
      const { type, follows, fun, isGranted, isSeen, isThere, isTold } = skill;
      const learned = (isGranted && !(isTold && gear === ownGear) ? grantedBy(gear, skill) : theirs[i]) || 0;
      const isNext = isSeen?.(gear) !== false && (!follows || theirs[i - 1] > 0);
      return {
        skill,
        isShown: isThere?.(gear) !== false && (fun === undefined || gear.owner.opens(fun)) && (learned > 0 || isNext),
        id: learned || 1000 * type + 1,
        isLearned: learned > 0,
        next: levelAfter(learned || 1000 * type),
      };
    });
  }

  /** Why the next level cannot be learned now. */
  refusal({ skill, next }: ShownSkill): Refusal | undefined {
    const short = next && shortOf(skill.costs?.(next) ?? []);
    return (skill.costsFirst ? short : undefined) ?? learnRefusal(next, ownGear, skill) ?? short;
  }

  /** Which can be learned now: where the red dots stand. */
  waiting(): number[] {
    return this.all.flatMap((one, i) => (this.isKnown && one.isShown && !one.skill.isGranted && can(this.refusal(one)) ? [i] : []));
  }

  learn(one: ShownSkill): void {
    if (!can(this.refusal(one), 'tell')) return;
    this.asked = this.line.each.indexOf(one.skill);
    once(() => {
      if (this.ask) this.ask(one.skill, one.next!);
      else if (this.line.learn !== undefined)
        Game.commander.item.sendMsgEquip11Params(this.line.learn, this.line.isByPlace ? this.asked + 1 : one.next!.id);
    });
  }
}
