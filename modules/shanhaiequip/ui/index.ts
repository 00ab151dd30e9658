/*
 * Draws the page of mountain-sea gear, one set for each beast, and the page on which a place is
 * raised to its next colour. Both are built by shared page makers from the module and a few
 * settings, and add what differs: when a set is in view, the preview of a piece, and the beast
 * with its shape button. FIRST_BEAST plus the page number is the shape, which ties page, figure
 * and button together.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { ownGear } from '#game/items/gearOf';
import { Item } from '#game/items/Item';
import { ZodiacEquipStringTable } from '#game/items/lines/isZodiacEquip';
import { betterFor } from '#game/items/offerBetterGear';
import { placesOn } from '#game/items/places';
import { equipLines } from '#game/items/equipLines';
import { Logics } from '#game/Logics';
import { gearPage } from '#game/ui/gear/gearPage';
import { pieceName, raisePage } from '#game/ui/gear/raisePage';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { ShanHaiEquipUpViewUI } from '#layouts/shanhaiequipui/ShanHaiEquipUpViewUI';
import { ShanHaiEquipViewUI } from '#layouts/shanhaiequipui/ShanHaiEquipViewUI';
import { module } from '../ShanHaiEquipModule';
import { FIRST_BEAST, suitIndex } from '#game/looks/mountainSeaShapes';
import { aboutShape, beastOf, nameShape } from './shapeLooks';

const { colours } = ZodiacEquipStringTable;
const colour = module.steps.mountainSeaColour!;
const RULES =
  'Mỗi Dị Thú một bộ chín món. Mặc đủ bộ nhận thêm thuộc tính bộ, tính theo món kém nhất, và mượn được hình dáng của nó.<br/>Thức Tỉnh nâng phẩm chất của vị trí: thay món khác vẫn giữ nguyên.';
/** The season's levels from which the sets are in view whatever is worn, in the order of their places. */
const _showLev = [20, 1, 10, 30];

/** A set is in view once one of its pieces is worn, or of a set that comes after it; and while something can be done there. */
function isOpenView(set: number): boolean {
  // Any one of three reasons is enough. By the season alone, level 10 meets the 1 and 10 of sets 1
  // and 2, but not the 20 and 30 of sets 0 and 3.
  const places = (one: number): number[] => placesOn(equipLines.isShanHaiEquip, one);
  return (
    Logics.commonLogic.shanhaiProLevel >= _showLev[set] ||
    [set, ...suitIndex.slice(set)].some((one) => places(one).some((place) => ownGear.worn(place))) ||
    places(set).some((place) => betterFor(place))
  );
}

/** A place becomes the next colour, whatever is worn there later. */
export class ShanHaiEquipUpView extends raisePage(ShanHaiEquipUpViewUI, module, 'mountainSeaColour', { about: pieceName, called: (level) => colours[level] }) {
  protected override showPlace(position: number): void {
    // Draws the worn piece as it would be one level higher, so at level 2 it shows 3; an empty
    // place, or one with no next colour, gets no such preview.
    const worn = ownGear.piece(position);
    if (worn && colour.next(position))
      this.__item.showItem(assign(Item.fromTypeId(worn.itemTypeId), { bless: colour.level(position) + 1 }), { param1: -1 });
  }
}

export class ShanHaiEquipView extends gearPage(ShanHaiEquipViewUI, module, {
  ways: { __btnAwake: { page: ShanHaiEquipUpView, step: 'mountainSeaColour' } },
  stands: 'page', stages: [{ scene: 'mine' }, { scene: 'peachGarden' }, { scene: 'frostLake' }, { scene: 'volcano' }],
  about: aboutShape(FIRST_BEAST), tabs: { order: suitIndex, shows: isOpenView, begins: 'last' }, own: ['__upBtn'],
}) {
  protected override onEnable(): void {
    super.onEnable();
    // The page is read at the press, not when the handler is set, so the button takes the shape of
    // the beast then in view, or gives it back if already taken.
    this.onClick(this.__upBtn, () => module.turn(FIRST_BEAST + this.page));
    Common.tipsManager.register(this.__tips, CommonTips, RULES);
    this.whileShown(() => Common.tipsManager.unregister(this.__tips));
    this.keepDrawn(this.turned);
  }

  protected override turned(): void {
    this.stand(beastOf(FIRST_BEAST + this.page));
    nameShape(this.__upBtn, FIRST_BEAST + this.page, 'Khôi Phục');
  }
}
