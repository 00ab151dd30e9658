/*
 * Draws the pages of the golden bodies: one for wearing gear, with level, pellets and skill, one
 * for fusing that gear, and the notice that leads there. The shared `gearPage` and `raisePage`
 * carry the frame, and what is given here are the rules and texts of this line. Positions are
 * turned into a body's index by way of `pages`; the index counts from 0, while `module.bodies` and
 * the tables count from 1, hence the many `body + 1`. Another player's body is drawn from his
 * gear, one's own from the module.
 */
import { assign } from '#engine/assign';
import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import { conditionRows } from '#game/data/conditions';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { skills } from '#game/fight/skills';
import { Game } from '#game/Game';
import { equipLines } from '#game/items/equipLines';
import { ownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { JinShenEquipUtils } from '#game/items/JinShenEquipUtils';
import { bestRank, BodyTexts, bodyStars, opensNext } from '#game/items/lines/isJinShenSpecialEquip';
import { betterFor, fittingFor } from '#game/items/offerBetterGear';
import { pagesOf } from '#game/items/places';
import { Logics } from '#game/Logics';
import { showSkill } from '#game/looks/ui/showSkill';
import { costs, heldColor } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { Nobody } from '#game/ui/gear/GearStage';
import { numbered } from '#game/ui/numbered';
import type { GearStoreOpening } from '#game/ui/gear/GearStoreDialog';
import { raisePage } from '#game/ui/gear/raisePage';
import { toggleBeside } from '#game/ui/toggleBeside';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { digits, percent, usedText } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { JinShenEquipUpViewUI } from '#layouts/jinshenequipui/JinShenEquipUpViewUI';
import { JinShenEquipViewUI } from '#layouts/jinshenequipui/JinShenEquipViewUI';
import { JinShenTipsViewUI } from '#layouts/jinshenequipui/JinShenTipsViewUI';
import { bodies, bodyLevels } from '../bodies';
import { module } from '../JinShenEquipModule';
import { JinShenEquipStringTable as T } from '../JinShenEquipStringTable';

const { format } = StringUtils;
const { getEquipLev, gradeAt, USE_LEVEL_ARR } = JinShenEquipUtils;
const pages = pagesOf(equipLines.isJinShenSpecialEquip);
const stars = module.steps.bodyStar!;
/**
 * ON and OFF colour the grades reached and still ahead; GOAL and SHORT tell whether the next star
 * completes its grade.
 */
const [ON, OFF, GOAL, SHORT] = ['#00ff00', '#838375', '#a6deff', '#ff0000'];
/** A grade adds so many percent to what the piece gives. */
const PER_GRADE = 10;
/**
 * Ten levels make a step: level 27 reads as step 2 with seven stars lit.
 */
const STEP = 10;
const TOP_SKILL = 5;

/**
 * Knows a body by the first of its places, so it must be given a page's whole list from its start;
 * any other list yields -1.
 */
const bodyOf = (places: readonly number[]): number => pages.findIndex(({ first }) => first === places[0]);

// ---- fusion

/** Each body fuses gear of its own rank. */
const isOfRank = (position: number): boolean => ownGear.worn(position)?.rank === USE_LEVEL_ARR[pages.findIndex(({ last }) => position <= last)];

/** What the next grade asks for. */
function goalOf(position: number): string {
  // After the last star there is no goal to name.
  if (!stars.next(position)) return '';
  // Looks one star ahead, so a finished grade already points to the one after it: at three stars,
  // which make two grades, the goal is the third.
  const { grade, lit } = gradeAt(stars.level(position) + 1);
  return format(T.stars, 'S'.repeat(grade), lit >= grade ? GOAL : SHORT, grade);
}

/**
 * The page of fusion. It raises the stars of a place, but its values are those of the whole body
 * the place belongs to.
 */
export class JinShenEquipUpView extends raisePage(JinShenEquipUpViewUI, module, 'bodyStar', {
  about: goalOf,
  // Before the first grade there are no letters to show, so the number of stars stands in.
  called: (star) => getEquipLev(star) || `${star} sao`,
  groupOf: (star) => gradeAt(star + 1),
  // A piece of another rank, or a bare place, is replaced by a sample.
  samples: (position) => !isOfRank(position),
  figure: Nobody,
}) {
  /** The values are the body's, and a star of one place is no gain of theirs. */
  protected override tellGains(): void {}

  /** What the body gives, and what each grade brings. */
  protected override showPlace(position: number): void {
    // The pages follow each other by position, so the first one whose end is not passed is the
    // right one.
    const totals = module.totalsOfBody(pages.findIndex(({ last }) => position <= last));
    // Rounds once, after adding, so that small fractions of the single totals are not lost.
    const sum = (value: (total: BaseAttribute) => number): number => Math.round(totals.reduce((before, total) => before + value(total), 0));
    this.__power.text = `Lực Chiến: ${digits(sum(({ fightPower }) => fightPower))}`;
    // Has to go to the base class: the method of the same name here is empty and would show
    // nothing.
    super.tellGains({ atk: sum(({ atk }) => atk), def: sum(({ def }) => def), life: sum(({ life }) => life) }, undefined);
    const star = stars.level(position);
    const chosen = this.__itemNeed1.dataSource.data as Item | undefined;
    // Its marks tell the grade that the next star reaches.
    if (chosen && stars.next(position)) this.__item.showItem(assign(Item.fromTypeId(chosen.itemTypeId), { position, bless: star + 1 }), { param1: -1 });
    // The name of a grade has one letter for each grade, so its length is the number reached: "SS"
    // is 2.
    const reached = getEquipLev(star).length;
    // The row of this place and star tells how far it can go; without one the limit counts as 0.
    const most = getEquipLev(bodyStars.row(100 * position + star)?.maxstar ?? 0);
    // One line for each possible grade. With "SS" the lines for 10 and 20 percent are lit and the
    // later ones grey.
    this.__grades.innerHTML = [...most].map((_, i) => format(T.grade, 'S'.repeat(i + 1), PER_GRADE * (i + 1), reached > i ? ON : OFF)).join('<br/>');
  }
}

// ---- a body

/** What fits a place, beside the page. */
function choose(page: Sprite, position: number): void {
  toggleBeside(
    page,
    'common',
    'GearStoreDialog',
    {
      line: 'isJinShenSpecialEquip',
      choice: {
        title: StringTable.EQUIP_POSITION_NAME[position] ?? '',
        none: StringTable.noFittingGear,
        // Given as functions, so the dialog can work the lists out anew whenever it asks.
        items: () => fittingFor(position),
        better: () => betterFor(position),
        press: (item) => Logics.itemLogic.useItem(item, Game.player.id, position),
      },
    } satisfies GearStoreOpening,
    true,
  );
}

function notesOf(places: readonly number[]): string[] {
  const body = bodyOf(places);
  const { star = 0, eaten = 0 } = module.bodies.own(body + 1) ?? {};
  // The same sum that `bodies.ts` reckons the pieces with, in 1/10000: five pellets alone make
  // 1000, a tenth. The 200 here and `PER_PELLET` there have to stay equal.
  const share = (bodyLevels.row(1000 * (body + 1) + star)?.add ?? 0) + 200 * eaten;
  return [format(BodyTexts.best, bestRank(body, ownGear)), T.further, `TL Chuyển Hóa +${percent(share)}`];
}

/**
 * The page of a body and its places. The list of ways ties each button to what it does, when it is
 * marked as waiting, and why it may refuse.
 */
export class JinShenEquipView extends gearPage(JinShenEquipViewUI, module, {
  ways: {
    __btnBuy: { press: (places) => module.buy(bodyOf(places)), waits: (places) => module.waitsToBuy(bodyOf(places)) },
    __btnUpLev: { press: (places) => module.bodies.raise(bodyOf(places) + 1), waits: (places) => module.bodies.canRaise(bodyOf(places) + 1) },
    __btnUp: {
      // The reminder leads to any piece that can be fused, though it be of an earlier body's rank.
      page: JinShenEquipUpView, step: 'bodyStar', sub: F.JINSHENEQUIP, opensAtOnce: true, waits: (places) => places.some((position) => stars.can(position)),
      when: (places) => places.some((position) => USE_LEVEL_ARR.includes(ownGear.worn(position)?.rank ?? 0)),
      refusal(places) {
        // The rank this body fuses. A single piece that reaches it is enough to let the player in;
        // a bare place counts as rank 0.
        const least = USE_LEVEL_ARR[bodyOf(places)];
        return places.some((position) => (ownGear.worn(position)?.rank ?? 0) >= least) ? undefined : format(BodyTexts.rank, least);
      },
    },
  },
  // A place that has just opened stays shut until its lock is pressed; for the others there is
  // nothing to add.
  opening: (position) => (module.newPlaces.has(position) ? { isShut: true, waits: true, press: () => module.newPlaces.press(position) } : undefined),
  stages: [{ scene: 'dragonCave' }, { scene: 'goldenCave' }, { scene: 'phoenixNest' }, { scene: 'waterfall' }],
  totals: (places, all) => module.totalsOfBody(bodyOf(places), all),
  notes: notesOf,
  choose,
  // Which conditions another player has met is not told.
  own: ['__imgItem', '__txtCost', '__skill1'],
}) {
  protected override onEnable(): void {
    super.onEnable();
    // The levels and pellets of another player have to be fetched; until they come his body is
    // drawn with zeros.
    if (this.owner) Logics.profileLogic.requestOtherJinShen(this.owner);
    // On another player's page the pellet can be seen but not eaten.
    this.onClick(this.__pellet, () => { if (!this.owner) module.eat(this.page); });
    this.keepDrawn(this.showBody);
    Common.tipsManager.register(this.__txtMore, CommonTips, T.help);
    // The tip is registered outside the page, so its removal is arranged along with it.
    this.whileShown(() => Common.tipsManager.unregister(this.__txtMore));
  }

  /**
   * Another body has another skill and other values, so both are drawn anew for the page now
   * chosen.
   */
  protected override turned(): void {
    this.keepDrawn(this.showSkills);
    this.keepDrawn(this.showBody);
  }

  private showBody(): void {
    const { gear, owner, page: body } = this;
    // Remembered for the way to the mall, which opens for the body looked at last. Another
    // player's page does not count.
    if (!owner) module.seen = body;
    const star = gear.bodyLevel?.(body) ?? 0;
    // Two sources with different counting: the pellets in another's gear start at 0, one's own
    // bodies at 1.
    const eaten = owner ? (gear.lines?.jinshenPellet[body] ?? 0) : (module.bodies.own(body + 1)?.eaten ?? 0);
    numbered<{ index: number }>(this, '__imgStar').forEach((clip, i) => { clip.index = i < star % STEP ? 1 : 0; });
    this.__level.text = `Bậc ${Math.floor(star / STEP)} · Cấp ${star}`;
    // The pellet is marked, and its tip held back, just when a click would really eat one.
    const waits = !owner && !module.eatRefusal(body);
    const pill = Item.fromTypeId(bodies[body].pill, 1);
    this.__pellet.showItem(assign(pill, { param1: 1 }), { isShowUpTag: waits, notClickTips: waits });
    this.__eaten.text = usedText(eaten, pill.name);
    this.__imgItem.showCost(costs(module.bodies.next(body + 1))[0]);
    this.playRound(T.effects[body]);
    // Whoever looks at another player is not told what opens next.
    const next = owner ? [] : opensNext(this.slots.positions, gear);
    [this.__soon1, this.__soon2].forEach((text, i) => {
      // There may be fewer than two places to come; a label without one is hidden and keeps its
      // old text.
      text.visible = next[i] !== undefined;
      if (!next[i]) return;
      const cell = numbered<Sprite>(this, '__item')[this.slots.positions.indexOf(next[i].position)];
      text.text = `Bậc ${next[i].step}`;
      // Set against the cell's own position and height, so the label follows if the layout moves.
      text.pos(cell.x, cell.y + cell.height - 2);
    });
  }

  /** The skill of the body: its conditions are met one after the other. */
  protected override showSkills(): void {
    const { commonLogic } = Logics;
    const type = T.skill_type[this.page];
    // A skill's row is found by type and level: 5634 at level 1 is 5634001.
    const rowOf = (level: number) => skills.row(1000 * type + level);
    const isMet = (level: number): boolean => commonLogic.isCompeletVL(rowOf(level)?.opencondition ?? 0);
    let level = TOP_SKILL;
    // Goes down from the top, so the highest level whose condition is met wins; 0 means that not
    // even the first is.
    while (level > 0 && !isMet(level)) level -= 1;
    // Progress is told for the level after the one reached. If there is no such row, the text
    // stays empty.
    const asked = rowOf(level + 1)?.opencondition;
    const row = conditionRows.row(asked ?? 0);
    const [have, of] = [commonLogic.getVLCompeleteNum(asked ?? 0), commonLogic.getVLFinishNum(row)];
    const needDesc = row ? row.desc + format(T.progress, heldColor(have, of), have, of) : '';
    // At level 0 the skill is still shown as its first level, but marked as not yet gained.
    showSkill(this.__skill1, 1000 * type + Math.max(1, level), level > 0, { skillLev: level, showNeedDesc: needDesc !== '', needDesc });
  }
}

/** Stands in the corner while some body's gear can be fused. */
export class JinShenTipsView extends JinShenTipsViewUI {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => module.follow());
    // Following the notice does not close it from here; only this button destroys it.
    this.onClick(this.__closeBtn, () => this.destroy());
  }
}
