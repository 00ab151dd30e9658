/*
 * Checks what pages made by `raisePage` show and what their buttons set off, and in one case the
 * price and refusal of a growth step with no page at all. `testScreens` lays down the tables
 * first, then a piece is worn where the case needs one, and only then is the page added to
 * `Game.uiSprite`, as it draws from both when it is shown. Clicks are judged by the spied calls
 * they lead to.
 */
import { expect, test, vi } from 'vitest';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { wear } from '#game/data/testGame';
import { Game } from '#game/Game';
import { GearModule } from '#game/items/GearModule';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { Repeated } from '#game/net/Repeated';
import { testScreens } from '#game/ui/testScreens';
import { OverlordEquipStarViewUI } from '#layouts/overlordequip/OverlordEquipStarViewUI';
import { ThunderEquipUpLevViewUI } from '#layouts/thunderequipui/ThunderEquipUpLevViewUI';
import { WuKuSystemStepViewUI } from '#layouts/wukusystemui/WuKuSystemStepViewUI';
import { raisePage } from './raisePage';

test('what a piece gives besides attack, defence and life is told too, with what the next one adds', () => {
  const equipposition = P.ITEMPOSITION_THUNDER_BEGIN;
  const [now, next] = [19_001, 19_002].map((code) => 100_000_000 + 100_000 * equipposition + code);
  // Attack is the same in both pieces, so parry is all that the next one raises.
  const piece = (id: number, attrnum: number) => ({ id, name: '', equipposition, atk: 1, attrtype: A.ROLE_PROPERTY_PARRY, attrnum });
  testScreens({
    itemtype: { [now]: piece(now, 100), [next]: piece(next, 250) },
    publicequipuplevel: { [now]: { id: now, item1: 7, num1: 1, targetequip: next } },
  });
  wear(now);
  const page = new (class extends raisePage(ThunderEquipUpLevViewUI, new GearModule('isThunderEquip'), 'up') {})();
  Game.uiSprite.addChild(page);
  // 100 reads as 1%, and the growth of 250 - 100 = 150 as 1,5%. The pattern ends with `$` because
  // these further attributes are joined last into `__txtDesc`.
  expect(page.__txtDesc.innerHTML).toMatch(/ \+1% <font color='#\w+'>\+1,5%<\/font>$/);
});

test('a piece that is too poor to become another one is not at its top: the page tells why', () => {
  const equipposition = P.ITEMPOSITION_WUKUSYSTEM_START;
  const [poor, golden] = [4, 5].map((color) => ({ id: 100_000_001 + 100_000 * equipposition + 1000 * color, name: '', equipposition, color }));
  // No row leads on from either piece, so neither has a next one; colour alone has to tell too
  // early from the top.
  testScreens({ itemtype: { [poor.id]: poor, [golden.id]: golden } });
  const told = [poor, golden].map(({ id }) => {
    wear(id);
    const page = new (class extends raisePage(WuKuSystemStepViewUI, new GearModule('isWuKuEquip'), 'up') {})();
    Game.uiSprite.addChild(page);
    return [page.__imgTipTop.visible, page.__txtDesc.innerHTML];
  });
  expect(told).toEqual([[false, expect.stringContaining('phẩm chất Vàng')], [true, '']]);
});

test('a hero\'s piece is paid with the first thing that its row names', () => {
  const equipposition = P.ITEMPOSITION_FENGSHENEQUIP_BEGIN;
  const [now, next] = [6001, 6002].map((code) => 100_000_000 + 100_000 * equipposition + code);
  const piece = (id: number) => ({ id, name: '', equipposition });
  testScreens({
    itemtype: { [now]: piece(now), [next]: piece(next), 7: { id: 7, name: '' } },
    publicequipuplevel: { [now]: { id: now, item1: 7, num1: 1, item2: now, num2: 1, targetequip: next } },
  });
  wear(now);
  const { up } = new GearModule('isFengShenEquip').steps;
  // While the item is lacking, the refusal is the unpaid cost itself. `item2`, the worn piece, is
  // not in the price.
  expect([up!.price(equipposition), up!.refusal(equipposition)]).toEqual([[{ item: 7, num: 1 }], { item: 7, num: 1 }]);
  // Only item 7 is in the pack, so a step that also asked for `item2` would still refuse.
  vi.spyOn(Logics.itemLogic.itemPack, 'countOf').mockImplementation((type) => (type === 7 ? 1 : 0));
  expect(up!.refusal(equipposition)).toBeUndefined();
});

test('where nothing is worn the button says what is missing', () => {
  testScreens({});
  const page = new (class extends raisePage(ThunderEquipUpLevViewUI, new GearModule('isThunderEquip'), 'up') {})();
  Game.uiSprite.addChild(page);
  const tip = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(() => undefined);
  // With nothing worn there is no `now`, which alone keeps the button visible; the press then
  // falls back to the first place.
  expect(page.__btnRun.visible).toBe(true);
  page.__btnRun.event('click');
  expect(tip.mock.calls).toEqual([['Hãy trang bị đồ tương ứng trước']]);
});

test('the button for a group of stars goes on to its end, and not beyond', () => {
  testScreens({});
  const gear = new GearModule('isOverlordEquip');
  const level = vi.spyOn(gear.steps.overlordStar!, 'level');
  const run = vi.spyOn(Repeated.prototype, 'run').mockReturnValue();
  const page = new (class extends raisePage(OverlordEquipStarViewUI, gear, 'overlordStar') {})();
  Game.uiSprite.addChild(page);
  for (const reached of [20, 23, 29]) {
    level.mockReturnValue(reached);
    page.__btnGroup.event('click');
  }
  // 10 - level % 10: level 20 begins a whole new group of 10, 23 lacks 7 and 29 lacks 1.
  expect(run.mock.calls).toEqual([[10], [7], [1]]);
  // The spy sits on the prototype that all pages share, so it would outlast this test.
  run.mockRestore();
});
