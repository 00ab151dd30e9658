/*
 * Builds the page of the main treasure on the common line page. The line object tells that page
 * what to list, draw, describe and offer as skills, and its functions read fabaoModule whenever
 * they are called. The page itself adds the worn gear, its labels and the raising that goes on by
 * itself. That runs in a circle: a try sends a request, the answer arrives as updateMouseTips, and
 * this allows the next try.
 */
import { numbersFrom } from '#engine/counts';
import { Common } from '#game/Common';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { Logics } from '#game/Logics';
import type { LineSkill, LookLine } from '#game/looks/LookLine';
import type { Figure } from '#game/looks/Showcase';
import { linePage } from '#game/looks/ui/LineView';
import type { Column } from '#game/looks/ui/lookParts';
import { can } from '#game/shop/costs';
import { WornCells } from '#game/ui/gear/WornCells';
import { percent } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { FabaoView1UI } from '#layouts/fabaoui/FabaoView1UI';
import { FabaoEName } from '../FabaoEName';
import { fabaoModule } from '../FabaoModule';
import { FabaoStringTable as TEXTS } from '#game/looks/FabaoStringTable';
import {
  damageOf,
  levelRow,
  LEVELS_OF_A_STEP,
  MAIN,
  petrifiesUpTo,
  placeOf,
  SECOND_ROW_REALM,
  SKILL_PLACES,
  skillIn,
  skillRowAt,
  stepOf,
} from '#game/looks/treasures';

const GUIDE = 'demonsoul_uplev_btn';
const FIRST_ROW = 5;

const line: LookLine = {
  name: 'Pháp Bảo', stars: { growing: 'Nâng Cấp', lights: LEVELS_OF_A_STEP }, collected: fabaoModule.levels,
  list: { groups: () => [{ name: 'Pháp Bảo', ids: [MAIN] }] },
  figureOf: floating,
  aboutOf: about,
  skillsOf: () => shownPlaces().map(skillAt),
  gear: () => [fabaoModule.pelletToEat()],
};

/** The main treasure: its levels, what it wears, eats and learns. */
export class FabaoView1 extends linePage(FabaoView1UI) {
  protected readonly line = line;
  private readonly gear = new WornCells(this, {
    positions: fabaoModule.fabaoEquipAttr.positions,
    cells: [this.__item11, this.__item12, this.__item13, this.__item14],
  });
  /** One request after each answer, until the next step. Who runs short after a level or none is led to more. */
  protected override readonly raising = this.oneByOne((tell) => fabaoModule.tryLevel(MAIN, tell), 2);

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.gear.open());
    this.keepDrawn(this.markGear);
    this.listen(FabaoEName.updateMouseTips, (type) => {
      // The event is sent for other treasures too; an answer about one of those must not set off a
      // try here.
      if (type !== MAIN) return;
      this.raising.came();
      // Lights are counted from 0 within a step: level 10 gives 9, the last light, and level 11
      // gives 0 again. Without an entry the level is taken as 1, which gives the first light.
      this.shine(((fabaoModule.levels.own(MAIN)?.star ?? 1) - 1) % LEVELS_OF_A_STEP);
    });
    this.onClick(this.__btnhh, () => fabaoModule.proxy.toHuanHua(MAIN));
    Common.hotSpotManager.registerHotspot(GUIDE, this.__upstarbtn, GuideStringTable.treasure, 2, this);
    // The manager lives outside the page, so the button is taken back when the page goes;
    // otherwise the guide would keep a button that is no longer shown.
    this.whileShown(() => Common.hotSpotManager.unregisterHotspot(this.__upstarbtn));
  }

  protected override get worth() {
    return [fabaoModule.levels.totals[MAIN], fabaoModule.fabaoEquipAttr];
  }

  protected override show(): void {
    super.show();
    const level = fabaoModule.levels.own(MAIN)?.star ?? 0;
    this.__name.text = `${line.name} · ${StringUtils.format(TEXTS.step, stepOf(MAIN, level))} · ${StringUtils.format(TEXTS.level, level)}`;
    this.__fightnum.value = fabaoModule.mainPower;
    this.__btnwarn.visible = fabaoModule.stepBubbleByType(MAIN);
    // The second button goes on by itself.
    this.__ural.visible = fabaoModule.levels.next(MAIN) !== undefined;
    // One button starts and stops the run, so its label follows the state of the run.
    this.__ural.label = this.raising.isRunning ? TEXTS.stop : TEXTS.auto;
    showCompanion(this.__btnhh, MAIN);
  }

  /** Its skills stand at the left. */
  protected override get column(): Column {
    return { ...super.column, top: [this.__actdesc] };
  }

  private markGear(): void {
    this.gear.refresh();
  }
}

/** A treasure in its window. */
export function floating(type: number): Figure {
  // The place comes after the spread, so it wins over one the figure may bring along.
  return { ...fabaoModule.figureOf(type), place: placeOf(type) };
}

/** The button that lets a treasure float beside the player. */
export function showCompanion(button: { visible: boolean; label: string }, type: number): void {
  // A treasure without an entry among the levels cannot be put on, so there is no button for it.
  button.visible = fabaoModule.levels.own(type) !== undefined;
  button.label = fabaoModule.stars.worn() === type ? TEXTS.shown : TEXTS.show;
}

/** Damage and petrifying, each with what the next level adds. */
function about(type: number): string {
  const level = fabaoModule.levels.own(type)?.star ?? 0;
  // At the top level there is no next row, and then no addition is shown.
  const [now, next] = [levelRow(type, level), levelRow(type, level + 1)];
  // A gain of zero or less stays untold. That also covers a next row that lacks the value, as it
  // counts as 0.
  const more = (gain: number, words = String(gain)): string => (next && gain > 0 ? StringUtils.format(TEXTS.more, words) : '');
  const [chance, nextChance] = [now?.petrifaction ?? 0, next?.petrifaction ?? 0];
  // The second line appears as soon as the next level brings petrifying, even if the present one
  // has none.
  return [
    StringUtils.format(TEXTS.damage, damageOf(now, fabaoModule.magicWeaponHurtPre)) + more((next?.true_hurt ?? 0) - (now?.true_hurt ?? 0)),
    ...(chance || nextChance
      ? [
          StringUtils.format(
            TEXTS.petrify,
            percent(chance) + more(nextChance - chance, percent(nextChance - chance)),
            petrifiesUpTo(now, fabaoModule.skillLevelArr) + more((next?.petri_monsterlev ?? 0) - (now?.petri_monsterlev ?? 0)),
          ),
        ]
      : []),
  ].join('<br/>');
}

/** The second row comes with a realm, and then skill by skill. */
function shownPlaces(): number[] {
  const known = fabaoModule.skillLevelArr;
  // Places 1 to 5 are always shown. Once the realm is high enough place 6 joins them, and each
  // later place when the one before it is learned: place 7 looks at known[5], the level of place
  // 6.
  return numbersFrom(1, SKILL_PLACES).filter(
    (place) => place <= FIRST_ROW || (Logics.commonLogic.realmlevel >= SECOND_ROW_REALM && (place === FIRST_ROW + 1 || known[place - 2] > 0)),
  );
}

function skillAt(place: number): LineSkill {
  const known = fabaoModule.skillLevelArr;
  const level = known[place - 1];
  // Without a row for the next level the skill is at its top, and the entry then gets no learn
  // action.
  const next = skillRowAt(place, level + 1);
  // The mark for waiting is set when nothing refuses the skill, so it means that it can be raised
  // now.
  return {
    ...skillIn(place, known, fabaoModule.levels.own(MAIN)?.star ?? 0, Logics.commonLogic.realmlevel), waits: can(fabaoModule.skillRefusal(place)),
    note: level ? StringUtils.format(TEXTS.level, level) : '',
    ...(next && { learn: () => fabaoModule.raiseSkill(place) }),
  };
}
