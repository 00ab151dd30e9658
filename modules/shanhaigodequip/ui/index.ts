/*
 * Builds two screens over the god gear module: the page of places, and the page that raises a
 * piece, reached from it by `__btnUp`. The page number drives the drawing: added to FIRST_GOD it
 * gives the shape, and through `pillOf` the pill. Taking a shape and eating a pill go through the
 * `shapes` module, while steps and waiting pills are asked of this feature's own module. `turned`
 * redraws the beast, the button and the pill together.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Item } from '#game/items/Item';
import { pairsOf } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { growingAttribute } from '#game/looks/growing';
import { gearPage } from '#game/ui/gear/gearPage';
import { raisePage } from '#game/ui/gear/raisePage';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { ShanHaiGodEquipUpViewUI } from '#layouts/shanhaigodequipui/ShanHaiGodEquipUpViewUI';
import { ShanHaiGodEquipViewUI } from '#layouts/shanhaigodequipui/ShanHaiGodEquipViewUI';
// oxlint-disable-next-line no-restricted-imports -- God sets and mountain-sea gear lend the same shapes.
import { module as shapes } from '#modules/shanhaiequip/ShanHaiEquipModule';
import { FIRST_GOD, suitIndex } from '#game/looks/mountainSeaShapes';
// oxlint-disable-next-line no-restricted-imports -- God sets and mountain-sea gear lend the same shapes.
import { aboutShape, beastOf, nameShape } from '#modules/shanhaiequip/ui/shapeLooks';
import { pills } from '#game/items/mountainSeaPills';
import { usedText } from '#game/utils/StringsCommonUtils';
import { module, pillOf } from '../index';

const [LAST, OTHERS] = ['#54ddff', '#ff3d3d'];
const RULES =
  'Mỗi Thần Thú một bộ tám món, mở dần từng bộ. Mặc đủ bộ nhận thêm thuộc tính bộ và mượn được hình dáng của nó.<br/>Thuộc tính đặc biệt của từng món có hiệu lực ở mọi nơi. Mỗi bộ có linh đan riêng, ăn vào tăng thuộc tính vĩnh viễn.';

/** What is special about a piece counts everywhere, so its own sum leaves it out. */
function specialText(position: number): string {
  // Both lists are matched by index, and only the value is read from `next`, so the two steps must
  // name their attributes in the same order. Where `next` has no such entry, `growingAttribute`
  // gets undefined.
  const [now, next] = (['now', 'next'] as const).map((when) => pairsOf(module.steps.up!.shown(position, when)?.piece.typeData ?? {}));
  return now.flatMap(([type, value], i) => growingAttribute(type, value, next[i]?.[1])).join('<br/>');
}

export class ShanHaiGodEquipUpView extends raisePage(ShanHaiGodEquipUpViewUI, module, 'up', { about: specialText }) {}

export class ShanHaiGodEquipView extends gearPage(ShanHaiGodEquipViewUI, module, {
  ways: { __btnUp: { page: ShanHaiGodEquipUpView, step: 'up' } },
  stands: 'page', stages: [{ scene: 'cloudSea' }, { scene: 'phoenixNest' }, { scene: 'heavenGate' }, { scene: 'thunder' }],
  about: aboutShape(FIRST_GOD),
  tabs: { order: suitIndex, begins: 'first', waits: (page) => module.checkPillcount(page), isQuietInView: true },
  own: ['__upBtn', '__imgPill', '__tipsPill', '__pillNum'],
}) {
  protected override onEnable(): void {
    super.onEnable();
    // A god's shape goes with another one, or with its set.
    this.onClick(this.__upBtn, () => shapes.take(FIRST_GOD + this.page));
    Common.tipsManager.register(this.__tips, CommonTips, RULES);
    // The tip is registered anew at each enabling, so it has to be taken back on hiding.
    this.whileShown(() => Common.tipsManager.unregister(this.__tips));
    // `eat` is given the number of the pill, not its item type.
    this.onClick(this.__imgPill, () => shapes.eat(pillOf(this.page)));
    this.keepDrawn(this.turned);
  }

  protected override turned(): void {
    this.stand(beastOf(FIRST_GOD + this.page));
    nameShape(this.__upBtn, FIRST_GOD + this.page, 'Đã Hóa Hình');
    const number = pillOf(this.page);
    // Pill numbers begin at 1, the list at 0: the first page of `suitIndex` has number PLAIN + 1
    // and finds its pill at index PLAIN. The count of used pills below is read with the same
    // shift.
    const pill = pills[number - 1];
    const held = Logics.itemLogic.itemPack.countOf(pill);
    this.__imgPill.showItem(assign(Item.fromTypeId(pill, held), { param1: F.SHANHAIGODEQUIP }), { notClickTips: true });
    this.__tipsPill.visible = held > 0;
    this.__pillNum.text = usedText(Logics.commonLogic.shanhaiPillUseNum[number - 1]);
    // Only the last page in `suitIndex` has the first colour.
    this.__pillNum.color = this.page === suitIndex.at(-1) ? LAST : OTHERS;
  }
}
