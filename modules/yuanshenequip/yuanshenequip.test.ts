/*
 * Plays the spirit gear through a running game and its sandbox server: opening, growth, sets,
 * fusion, skills and the turning into a spirit. The tests build on each other and must keep their
 * order, since cores, degrees and stones stay as the test before left them; the skill test, for
 * one, needs the core that was fused earlier. Cheats change the server's side, and each test then
 * waits until the game has heard of it. Where the server's own refusal matters, the proxy is
 * called directly, past the module's checks.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { conditionKinds, conditionRows } from '#game/data/conditions';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { Game } from '#game/Game';
import { equipLines } from '#game/items/equipLines';
import { ownGear } from '#game/items/gearOf';
import { setGainsOf } from '#game/items/growthSteps';
import { itemTypes } from '#game/items/itemTables';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import { Logics } from '#game/Logics';
import { Commands } from '#game/net/Commands';
import { statusRecord } from '#game/net/WorldRecords';
import type { SkillTipsData } from '#game/ui/tips/skill/SkillTipsItem';
import { WorldEvent } from '#game/WorldEvent';
import { materialsOf } from '#sandbox/gearLines';
import { isMet } from '#sandbox/server/conditions';
import { coreType } from '#sandbox/spirits';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { spiritDragons } from '#sandbox/wilderness';
import { module, proxy } from './index';
import { YuanShenEquipView } from './ui';
import { YuanShenEquipStringTable as T } from './YuanShenEquipStringTable';

countsBy('publicequipuplevel');

const [{ id: mage }, { id: monk }] = spirits;
/**
 * The status by which both the server's player and an onlooker show that the turning took place.
 */
const TURNED = 781;
const fusion = module.steps.up!;
/**
 * Here -1 marks a spirit of which nothing is kept, apart from one at degree 0.
 */
const degree = (spirit: number): number => module.spirits.own(spirit)?.star ?? -1;
const held = (item: number): number => Logics.itemLogic.itemPack.countOf(item);
let play: TestPlay;
let told: ReturnType<typeof vi.spyOn>;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 75');
  play.open({ module, proxy });
  await play.answered();
  // The cheat works on the server first, so the tests wait until the player in the game has the
  // level, too.
  await play.until(() => Game.player.level === 75);
  // Tips are caught for the whole run; the last test reads the latest of them.
  told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
});
afterAll(() => play.stop());

test('the cores of spirits that are still closed stay out of sight, and the page begins with the first one', () => {
  const page = stage.addChild(new YuanShenEquipView());
  expect([[page.__equipSpe1, page.__equipSpe2, page.__equipSpe3, page.__equipSpe5].map(({ visible }) => visible), page.__pages.selectedIndex]).toEqual([
    [true, true, false, false],
    0,
  ]);
  page.removeSelf();
  // A link names the page; one that is closed is not shown.
  const begins = (data: unknown): number => {
    const shown = stage.addChild(Object.assign(new YuanShenEquipView(), { data }) as YuanShenEquipView);
    const { selectedIndex } = shown.__pages;
    shown.removeSelf();
    return selectedIndex;
  };
  // A number and its text choose the same tab, while 3 names a closed spirit and falls back to the
  // first.
  expect([begins(1), begins('1'), begins(3)]).toEqual([1, 1, 0]);
});

test('a spirit grows with its core in its place, counts once, and opens the dragon that asks for it', async () => {
  const [, pellets] = materialsOf('isYuanShenEquip');
  // Of whom the server has told nothing, the first degree has its price, too.
  play.cheat('spirit 2 1 0');
  await play.until(() => ownGear.worn(monk));
  // Dropping the entry brings back the state before any answer, and with the query held off below,
  // only what loginOk fills in itself can give the price.
  delete module.spirits.owned[monk];
  const asked = vi.spyOn(proxy, 'toQueryInfo').mockReturnValue();
  module.execute(WorldEvent.loginOk, []);
  asked.mockRestore();
  expect(module.spirits.raiseRefusal(monk)).toEqual({ item: pellets, num: 1 });
  Logics.itemLogic.unEquip(monk);
  await play.until(() => !ownGear.worn(monk));
  expect(module.spirits.raiseRefusal(mage)).toBe(T.needsCore);
  play.cheat('spirit 1 1 0');
  play.cheat(`give ${pellets} 3`);
  await play.until(() => ownGear.worn(mage) && held(pellets) === 3);
  const dragon = spiritDragons.find(({ gate }) => gate)!;
  const row = conditionRows.row(dragon.gate)!;
  const isOpen = (): boolean[] => [
    isMet(play.there, dragon.gate),
    conditionKinds[row.type]!.progress(Logics.commonLogic, row, false) >= conditionKinds[row.type]!.target(row, Logics.commonLogic, false),
  ];
  // Both values are taken with the core already worn, so that the differences come from the raise
  // alone.
  const before = [module.spirits.total.atk, play.there.strength.atk] as const;
  expect(isOpen()).toEqual([false, false]);
  module.spirits.raise(mage);
  await play.until(() => degree(mage) === 1);
  // One raise gives 600 attack and 20 to its percentage, uses one of three pellets, and opens the
  // dragon's gate both on the server and by the game's own count.
  expect([
    module.spirits.total.atk - before[0],
    play.there.strength.atk > before[1],
    module.spirits.total.getAttribute(PropertyEnum.PROPERTY_ATK_PER),
    held(pellets),
    ...isOpen(),
  ]).toEqual([600, true, 20, 2, true, true]);
  // As a client would that does not ask itself first: no core.
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  proxy.toUpStar(monk);
  await play.until(() => refused.mock.calls.length);
  expect([refused.mock.calls, degree(monk)]).toEqual([[[T.needsCore]], 0]);
});

test('six pieces are a set by the least of the best, nine another one by the least of all', async () => {
  play.cheat('gear yuanshen 5');
  await play.until(() => ownGear.worn(mage - 1));
  const sets = equipLines.isYuanShenEquip.sets.slice(0, 2);
  const [six, nine] = sets.map((set) => setGainsOf(ownGear, [set]));
  // Both sets must give something by themselves, or the comparisons below could hold between empty
  // lists.
  expect([six.length > 0, nine.length > 0, setGainsOf(ownGear, sets)]).toEqual([true, true, [...six, ...nine]]);
  // Taking one of nine pieces breaks the larger set but leaves the six; with three more gone five
  // remain, too few for either.
  for (const [taken, left] of [[[1], six], [[2, 3, 4], []]] as const) {
    for (const i of taken) Logics.itemLogic.unEquip(mage - i);
    await play.until(() => taken.every((i) => !ownGear.worn(mage - i)));
    expect(setGainsOf(ownGear, sets)).toEqual(left);
  }
});

test('a core takes another like it, once its spirit has grown far enough', async () => {
  const [stones] = materialsOf('isYuanShenEquip');
  play.cheat('spirit 1 1 9');
  play.cheat(`give ${stones} 5`);
  await play.until(() => degree(mage) === 9 && held(stones) === 5);
  // Spare cores would satisfy the fusion, so they are taken from the server's bag, again at each
  // look, until the game counts none.
  while (held(coreType(mage, 1))) await play.until(() => { play.there.bag.take(coreType(mage, 1)); return !held(coreType(mage, 1)); });
  // The missing core is named first; once it is there, degree 9 is found short of the 10 that is
  // asked for.
  expect(fusion.refusal(mage)).toEqual({ item: coreType(mage, 1), num: 1 });
  play.cheat(`give ${coreType(mage, 1)} 1`);
  await play.until(() => held(coreType(mage, 1)) === 1);
  expect(fusion.refusal(mage)).toBe('Cần Trang Bị đạt Bậc 10');
  play.cheat('spirit 1 1 10');
  await play.until(() => degree(mage) === 10);
  expect(fusion.raise(mage)).toBe(true);
  await play.until(() => ownGear.worn(mage)?.id === coreType(mage, 2));
  expect(held(stones)).toBe(0);
});

test('in the menu of a core the dot stands at what can be done: raising its spirit, or fusing it', () => {
  const page = stage.addChild(new YuanShenEquipView());
  const [raises, fuses] = [vi.spyOn(module.spirits, 'canRaise'), vi.spyOn(fusion, 'can')];
  // The two checks always get opposite answers, so each round expects just one dot and would show
  // if they were swapped.
  const dots = [true, false].map((isRaised) => {
    raises.mockReturnValue(isRaised);
    fuses.mockReturnValue(!isRaised);
    return page['cores']['actions'](mage, undefined).flatMap(({ name, dot }) => (dot ? [name] : []));
  });
  // The true checks have to be back for the pages that later tests open.
  for (const spy of [raises, fuses]) spy.mockRestore();
  page.destroy();
  expect(dots).toEqual([[T.raiseRank], [T.fuse]]);
});

test('a skill of a spirit names the core that brings it, or its next level', () => {
  const [third, fourth] = [3, 4].map((rank) => itemTypes.row(coreType(mage, rank))!);
  const asked = (): unknown[] => {
    const page = stage.addChild(new YuanShenEquipView());
    const texts = [page.__skill1, page.__skill2].map(({ dataSource }) => (dataSource!.data as SkillTipsData).needDesc);
    page.removeSelf();
    return texts;
  };
  // The worn core is the second by now: no later one changes its first skill, so that asks for
  // nothing, while the second skill comes with the third core.
  expect(asked()).toEqual(['', expect.stringContaining(`Cần Dung Hợp ${third.name}`)]);
  const { skill } = fourth;
  // The leading 0 is the entry that is not shown, so 5741002 lands in the first place and makes
  // the fourth core bring a next level.
  Object.assign(fourth, { skill: '0|5741002|5742001' });
  expect(asked()[0]).toContain(`Cần Dung Hợp ${fourth.name}`);
  // The row belongs to the table that all share, so its skills are put back.
  Object.assign(fourth, { skill });
});

test('for a minute the player is the spirit, with its skills and its companion, for all to see; no other meanwhile, and none without its core', async () => {
  // He stands in view of his own game.
  Object.assign(Logics.storyLogic, { ignoreTargetStatus: () => false });
  const onlooker = await TestClient.play(play.host.url, 'Lan');
  // The onlooker begins to wait before the turn is asked for, or the message could pass unnoticed.
  const seen = onlooker.next(Commands.MSG_STATUS, (body) => {
    const { roleId, infos } = statusRecord.read(body);
    return (roleId === play.there.id && infos.some(({ type }) => type === TURNED)) || undefined;
  });
  module.toUnReal(mage);
  await play.until(() => ownGear.spirits!.isOut && module.unrealId === mage);
  await seen;
  onlooker.close();
  // The end of another one, told late, does not end this one.
  module.onUnreal(monk, 0);
  expect(module.unrealId).toBe(mage);
  const lends = play.host.world.features.flatMap((feature) => feature.lends?.(play.there) ?? []);
  expect([play.there.hasStatus(789), lends]).toEqual([true, expect.arrayContaining([5_741_001, 5_766_001])]);
  module.toUnReal(mage);
  // While the turning lasts, even a press on the same spirit is refused by the module itself, with
  // a tip and no request.
  expect([told.mock.calls.at(-1), fusion.refusal(mage)]).toEqual([[T.notTransformed], expect.anything()]);
  // Skipping 61 seconds carries the server just past the minute.
  play.host.world.skip(61_000);
  await play.until(() => !ownGear.spirits!.isOut && module.unrealId === 0);
  module.toUnReal(mage);
  await play.until(() => ownGear.spirits!.isOut);
  // Taking off the core ends the turning before its time is up.
  Logics.itemLogic.unEquip(mage);
  await play.until(() => !ownGear.spirits!.isOut);
  const refused = vi.spyOn(play.there, 'tip').mockClear();
  // Sent straight through the proxy, the request meets no check in the game, so the refusal that
  // follows is the server's.
  proxy.toUnreal(mage);
  await play.until(() => refused.mock.calls.length);
  expect([refused.mock.calls, play.there.hasStatus(TURNED)]).toEqual([[[T.needsCore]], false]);
});
