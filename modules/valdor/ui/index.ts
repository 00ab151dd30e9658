/*
 * Builds the three Valdor screens from shared page factories: the gear page has the buttons that
 * lead to the making page, the raising page and the boss dialog. All three work on the same
 * `module`, and the making page and its dot also on `making`, so that worn pieces, steps and
 * recipes have one source. Added here are the totals of the raising page and the line that tells
 * which pieces the next level needs.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { equipLines } from '#game/items/equipLines';
import { itemTypes } from '#game/items/itemTables';
import { piecesOfGrade, raiseRefusal } from '#game/items/lines/isValdorEquip';
import { ownGear } from '#game/items/SlotStep';
import { suits } from '#game/items/suits';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ProfileStringTable } from '#game/player/ProfileStringTable';
import { heldColor } from '#game/shop/costs';
import { gearPage } from '#game/ui/gear/gearPage';
import { valuesOf } from '#game/ui/gear/gearValues';
import { makingPage } from '#game/ui/gear/makingPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ValdorEquipUpViewUI } from '#layouts/profle/ValdorEquipUpViewUI';
import { ValdorEquipViewUI } from '#layouts/profle/ValdorEquipViewUI';
import { ValdorSynthesisViewUI } from '#layouts/profle/ValdorSynthesisViewUI';
import { making, module, raisedTotals } from '../index';

/** Told while they are 0, too. */
const always = [PropertyEnum.PROPERTY_ATK_PER, PropertyEnum.ROLE_PROPERTY_CRIT];

/** A place, and what all that can rise gives. */
export class ValdorEquipUpView extends raisePage(ValdorEquipUpViewUI, module, 'valdorLevel', {
  about: gradeText, tellsNeeds: true, beginsWorn: true, skills: [0, 1, 2],
}) {
  /**
   * Sums over `raisedTotals()`, not over the place that is selected, so the text stays the same
   * for whichever place is shown.
   */
  protected override showPlace(): void {
    const { power, atk, def, life, more } = valuesOf(equipLines.isValdorEquip, { always }, { page: 0, places: [], gear: ownGear, all: raisedTotals() });
    this.__totals.visible = power > 0;
    this.__totals.innerHTML = `Công: ${digits(atk)}<br/>Thủ: ${digits(def)}<br/>HP: ${digits(life)}<br/>${more}`;
  }
}

/** The pieces of a grade that a level asks for. */
function gradeText(position: number): string {
  // At the last step there is no `next`, and some steps ask for no pieces; both give an empty
  // text.
  const next = module.steps.valdorLevel!.next(position) as { condition?: number; needequipnum?: number } | undefined;
  if (!next?.needequipnum) return '';
  const held = piecesOfGrade(next, ownGear);
  // The grade's name is found through a piece of the first place: place 150 with condition 3 would
  // give type 115,000,003, whose set holds the name.
  const grade = suits.row(itemTypes.row(100_000_000 + 100_000 * module.positions[0] + (next.condition ?? 0))?.equipsetid1 ?? 0)?.uplevname ?? '';
  // The number told stops at what is needed, so 9 held of 6 reads as 6; the colour is still chosen
  // from the 9.
  const text = StringUtils.format(ProfileStringTable.needsQuality, grade, Math.min(held, next.needequipnum), next.needequipnum);
  return `<font color='${heldColor(held, next.needequipnum)}'>${text}</font>`;
}

export class ValdorSynthesisView extends makingPage(ValdorSynthesisViewUI, making, module) {}

export class ValdorEquipView extends gearPage(ValdorEquipViewUI, module, {
  ways: {
    __btnBoss: { press: () => void (Logics.distributeLogic.isFunctionOpen(F.VALDBOSS, 'tell') && DialogUtils.show(F.FIGHTBOSS, F.VALDBOSS)) },
    __btnSyn: { page: ValdorSynthesisView, sub: F.VALDOREQUIPSYNTHESIS, waits: () => making.isWaiting },
    __btnUp: { page: ValdorEquipUpView, step: 'valdorLevel', sub: F.VALDOREQUIPUP, refusal: () => raiseRefusal(ownGear) },
  },
  always, isQuietWhereWorn: true,
}) {}
