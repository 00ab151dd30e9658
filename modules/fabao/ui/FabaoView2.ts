/*
 * Shows treasures that are raised by stars and, beside them, by levels. The line object tells the
 * shared line page what to list, draw and write, and takes stars as its collection; the class adds
 * the box and button for levels. A press on that button sends one request, and each answer for the
 * chosen treasure lets the next one go until the treasure is at its top, the means run short or
 * the player stops it. What is owned is read from fabaoModule at each drawing, so no copy of it is
 * kept here.
 */
import { treasures } from '#game/actors/actorTables';
import { StringTable } from '#game/data/StringTable';
import { skills } from '#game/fight/skills';
import { Logics } from '#game/Logics';
import { broughtBy } from '#game/looks/collection';
import type { LineSkill, LookLine } from '#game/looks/LookLine';
import { linePage } from '#game/looks/ui/LineView';
import { nameOf } from '#game/looks/ui/LookRender';
import { attributesOf, type Column } from '#game/looks/ui/lookParts';
import { tellPoints } from '#game/looks/ui/tellPoints';
import { costs, heldColor } from '#game/shop/costs';
import { showCost } from '#game/ui/cell/showCost';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { FabaoView2UI } from '#layouts/fabaoui/FabaoView2UI';
import { FabaoEName } from '../FabaoEName';
import { fabaoModule } from '../FabaoModule';
import { FabaoStringTable as TEXTS } from '#game/looks/FabaoStringTable';
import { hasLevels, levelRow, skillsOf, starForm } from '#game/looks/treasures';
import { floating, showCompanion } from './FabaoView1';

/** Its level, and what the next one adds: the arrows tell that of its next star. */
function levelText(type: number): string {
  const { levels } = fabaoModule;
  const own = levels.own(type);
  const now = StringUtils.format(TEXTS.level, own?.star ?? 0);
  // Without an entry of its own, or at the last level, there is nothing to compare, so the current
  // level stands alone.
  if (!own || !levelRow(type, own.star + 1)) return now;
  // The gain is the difference between two whole levels: if level 4 gives 7 attack and level 5
  // gives 10, the text tells 3. Both lists must hold their values in the same order, as they are
  // subtracted by position.
  const [before, after] = [own.star, own.star + 1].map((level) => attributesOf(broughtBy(levels.form, type, level)));
  return `${now}<br/>${StringUtils.format(TEXTS.nextLevel, own.star + 1, ...after.map((value, i) => digits(value - before[i])))}`;
}

const hasOpenLevels = (type: number): boolean => hasLevels(type, Logics.commonLogic.realmlevel, fabaoModule.stars.own(type));

/** From this star on they are red. */
const RED_STARS = 6;

/** Its stars, once its levels are open, and whether there is nothing left to raise. */
function starsText(type: number): string {
  const { levels, stars } = fabaoModule;
  const star = stars.own(type)?.star ?? 0;
  // The two parts are independent. Six stars with open levels and nothing left to raise read "6★ ·
  // Max"; closed levels with something still to raise leave the note empty.
  return [
    ...(hasOpenLevels(type) ? [nameOf({ name: `${star}★`, type: star < RED_STARS ? 5 : 6 }, star > 0)] : []),
    ...(levels.next(type) || stars.next(type) ? [] : ['Max']),
  ].join(' · ');
}

const line: LookLine = {
  name: 'Phong Thần', collected: fabaoModule.stars,
  list: { first: () => fabaoModule.stars.listed().find(({ id }) => fabaoModule.tabBubbleByType(id))?.id, isLit: hasOpenLevels, noteOf: starsText },
  figureOf: floating,
  aboutOf: levelText,
  skillsOf(type) {
    // The first is its entry for stars, the second that for levels. In both, the reached step is
    // called star.
    const [own, raised] = [fabaoModule.stars.own(type), fabaoModule.levels.own(type)];
    // A need of 0 gives no line at all. What is held is cut to what is asked, so 5 stars where 3
    // are needed read 3 of 3.
    const asked = (text: string, needed: number, own = 0, have = Math.min(own, needed)): string[] =>
      needed
        ? [StringUtils.format(StringTable.SKILL_TIP_LV6, heldColor(have, needed), StringUtils.format(text, treasures.row(type)?.name, needed), have, needed)]
        : [];
    // This calls the imported function, not the method around it, since a method's name is no
    // variable inside its own body. Woken skills are kept under 100 times the treasure plus the
    // place from 1: the second skill of treasure 2 is at 202, and one with no entry there counts
    // as grown 1.
    return skillsOf(type, own, raised).map(({ id, star, level, isActive }, i): LineSkill => ({
      id, isActive, note: isActive ? '' : StringUtils.format(TEXTS.needsStar, star), grown: 1 + (fabaoModule.woken[100 * type + i + 1] ?? 0),
      // Only some have to be woken.
      needDesc: [
        ...asked(TEXTS.starAsked, star, own?.star),
        ...asked(TEXTS.levelAsked, level, raised?.star),
        ...(isActive || skills.row(id)?.generality ? [] : [TEXTS.comesByItself]),
      ].join('<br/>'),
      // Offered for inactive skills too: raiseSkill then tells what is lacking instead of sending
      // a request.
      learn: () => fabaoModule.raiseSkill(i + 1, type),
    }));
  },
  waits: (type) => fabaoModule.tabBubbleByType(type),
};

/** Further treasures: won and raised by stars, and by levels beside them. */
export class FabaoView2 extends linePage(FabaoView2UI) {
  /** The treasure that is to be seen first. */
  data: unknown;
  protected readonly line = line;
  /** One request after each answer. Whoever runs short on the way is led to more; at the top it only ends. */
  protected override readonly raising = this.oneByOne((isFirst) =>
    fabaoModule.tryLevel(this.chosen, isFirst || fabaoModule.levels.next(this.chosen) !== undefined),
  );

  protected override onEnable(): void {
    super.onEnable();
    this.listen(FabaoEName.updateMouseTips, (type, points) => {
      // Answers about another treasure must neither drive this run on nor float points over this
      // bar.
      if (type !== this.chosen) return;
      // Reports the answer to the run, which may send the next request at once; without it the run
      // would stay at its first request.
      this.raising.came();
      tellPoints(this.__slider, points);
    });
    // The chosen treasure is read at the press, so the handler need not be set again when the
    // choice changes.
    this.onClick(this.__btnhh, () => fabaoModule.proxy.toHuanHua(this.chosen));
  }

  protected override get first(): number {
    // Data that is missing or names no treasure with stars falls back to the page's usual first
    // choice.
    return starForm.rows.row(Number(this.data)) ? Number(this.data) : super.first;
  }

  /** Its stars, and its levels. */
  protected override get worth() {
    // Handed over as two sets that the page adds up, so 100 attack from stars and 7 from levels
    // are shown as 107.
    return [fabaoModule.stars.totals[this.chosen], fabaoModule.levels.totals[this.chosen]];
  }

  protected override get column(): Column {
    return { ...super.column, foot: [this.__upstar, this.__maxstar, this.__desc, this.__box] };
  }

  protected override show(): void {
    super.show();
    const { chosen: type } = this;
    const own = fabaoModule.levels.own(type);
    // The next level is looked up only for a treasure with an entry for levels; the box and the
    // button both hang on the price that comes of it.
    const next = own && levelRow(type, own.star + 1);
    const [price] = costs(next);
    this.__box.visible = price !== undefined;
    if (own && next && price) {
      // A level that names no needed process counts as 1, so the division below has a number to
      // work with.
      const whole = next.needprocess ?? 1;
      showCost(this.__imgItem, this.__labComsume, price);
      // The bar is held at 1 if the process is beyond what is needed, while the text beside it
      // tells the true numbers, such as 4/9.
      this.__slider.value = Math.min(1, own.process / whole);
      this.__labslider.text = `${own.process}/${whole}`;
    }
    this.__ural.visible = price !== undefined;
    // One button starts and stops the run, so its label has to be set again at each drawing.
    this.__ural.label = this.raising.isRunning ? TEXTS.stop : 'Nâng Cấp';
    this.__warnStep.visible = fabaoModule.stepBubbleByType(type);
    showCompanion(this.__btnhh, type);
  }
}
