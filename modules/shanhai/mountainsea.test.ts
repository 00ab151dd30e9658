/*
 * Plays the mountain-sea features together: gear and its shapes, god sets, pills, the Kun and the
 * cards. A cheat or the server-side bag prepares a state, a call on a client module acts on it,
 * and play.until waits for the client to hear the outcome before anything is compared. One player
 * goes through the tests in order, so gear worn or taken off in one is still so in the next. Where
 * a view is tested it is put on the stage and destroyed again at the end.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { equipLines } from '#game/items/equipLines';
import { Logics } from '#game/Logics';
import type { HubPage } from '#game/module/hub';
import * as screens from '#game/module/screens';
import { Commands } from '#game/net/Commands';
import { statusRecord } from '#game/net/WorldRecords';
import { StatusType } from '#game/status/StatusType';
import * as cards from '#modules/mountseacard/index';
import * as gear from '#modules/shanhaiequip/index';
import { FIRST_BEAST, FIRST_GOD, shapeText } from '#game/looks/mountainSeaShapes';
import * as gods from '#modules/shanhaigodequip/index';
import { ShanHaiGodEquipView } from '#modules/shanhaigodequip/ui/index';
import { KUN, maxStar, SKILL } from '#modules/shanhaijukun/kun';
import * as kun from '#modules/shanhaijukun/index';
import { ShanhaiJukunUpView } from '#modules/shanhaijukun/ui/index';
import * as power from '#modules/shanhaipower/index';
import { pills } from '#game/items/mountainSeaPills';
import { WorldEvent } from '#game/WorldEvent';
import { seaRegions } from '#sandbox/continents';
import { growingType, materialOf } from '#sandbox/gearLines';
import { mountainSeaItems } from '#sandbox/tables/itemtype.mountainsea';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';

countsBy('distribute', 'mountseacardstar');

const { first } = equipLines.isShanHaiEquip;
const { isShanHaiGodEquip: godLine } = equipLines;
/**
 * What the client believes to be worn there; undefined for an empty place.
 */
const worn = (place: number) => Logics.itemLogic.itemEquip.get(place);
const held = (item: number): number => Logics.itemLogic.itemPack.countOf(item);
let play: TestPlay;
/**
 * Collects the messages shown to the player. It is not cleared between tests, so they look at the
 * last call alone.
 */
const told = vi.fn();

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 240');
  for (const feature of [gear, gods, power, kun, cards]) play.open(feature as never);
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(told);
});
afterAll(() => play.stop());

/** Another player's client hears which shape the player has, also when it comes later. */
async function seen(shape: number, name: string): Promise<void> {
  const onlooker = await TestClient.play(play.host.url, name);
  await onlooker.next(Commands.MSG_STATUS, (body) => {
    const { roleId, infos } = statusRecord.read(body);
    // A status of another role or shape becomes undefined instead of false, which lets the
    // onlooker go on to later messages.
    return (roleId === play.there.id && infos.some(({ type, value }) => type === StatusType.mountainSea && value === shape)) || undefined;
  });
  onlooker.close();
}

test('the ninth piece brings the bonus of the set and its monster\'s shape, which everybody sees until he takes a piece off', async () => {
  const { module } = gear;
  // Eight of the nine places are filled, from first to first + 7, so that the set is one piece
  // short.
  for (let place = first; place < first + 8; place++) {
    const type = growingType(place, 'isShanHaiEquip', 1);
    play.there.bag.give(type);
    // The newest piece of that type is picked, in case the bag holds others of the same type.
    play.there.bag.wear(play.there.bag.items.findLast((item) => item.type === type)!, place);
  }
  await play.until(() => worn(first + 7));
  module.turn(FIRST_BEAST);
  // Asks the server directly as well, past the module's own refusal, to see that neither side
  // grants the shape with eight pieces.
  module.proxy.toUnreal(FIRST_BEAST);
  await play.answered();
  expect([told.mock.lastCall, play.there.hasStatus(StatusType.mountainSea)]).toEqual([[shapeText(FIRST_BEAST)], false]);
  // Taken while eight pieces are worn, so that the differences below show what the ninth alone
  // brings.
  const [pieces, before] = [module.totals[0].atk, Game.player.ShanhaiBaseAttirbute.atk];
  const last = growingType(first + 8, 'isShanHaiEquip', 1);
  play.there.bag.give(last);
  play.there.bag.wear(play.there.bag.items.findLast((item) => item.type === last)!, first + 8);
  await play.until(() => worn(first + 8));
  // The ninth piece adds its own attack and a set bonus of 500. The attributes of the player must
  // grow by the same sum.
  expect(module.totals[0].atk - pieces).toBe((worn(first + 8)!.typeData.atk ?? 0) + 500);
  expect(Game.player.ShanhaiBaseAttirbute.atk - before).toBe(module.totals[0].atk - pieces);
  module.turn(FIRST_BEAST);
  await play.until(() => module.checkIsUnreal(FIRST_BEAST));
  await seen(FIRST_BEAST, 'Lan');
  // One missing piece breaks the set, and the shape has to end on the client and on the server
  // alike.
  Logics.itemLogic.unEquip(first);
  await play.until(() => !module.checkIsUnreal(FIRST_BEAST));
  expect(play.there.hasStatus(StatusType.mountainSea)).toBe(false);
});

test('a colour belongs to the place: another piece there has it too', async () => {
  // The second place, because the first was emptied at the end of the test before.
  const place = first + 1;
  const colour = gear.module.steps.mountainSeaColour!;
  for (const kind of [0, 1] as const) play.cheat(`give ${materialOf('isShanHaiEquip', kind)} 5`);
  await play.until(() => colour.can(place));
  colour.raise(place);
  await play.until(() => worn(place)?.shownColor === 1);
  const better = growingType(place, 'isShanHaiEquip', 2);
  play.there.bag.give(better);
  play.there.bag.wear(play.there.bag.items.findLast((item) => item.type === better)!, place);
  await play.until(() => worn(place)?.itemTypeId === better);
  // The better piece is a new item and was never coloured, so the colour can only come from its
  // place.
  expect(worn(place)!.shownColor).toBe(1);
});

test('a god set waits for its function; what is special about its pieces counts for the role itself', async () => {
  // One place from each of two sets, eight places apart: the function of the first is still shut,
  // that of the second is open at this level.
  const [closed, open] = [godLine.first, godLine.first + 8];
  for (const place of [closed, open]) {
    const type = growingType(place, 'isShanHaiGodEquip', 1);
    play.there.bag.give(type);
    // The client has to know of the piece before it can look it up in its own pack and use it.
    await play.until(() => held(type));
    Logics.itemLogic.useItem(Logics.itemLogic.getItemByType(type)!, Game.player.id);
  }
  await play.until(() => worn(open));
  const special = worn(open)!.typeData;
  // The special attribute is counted in the totals at index 1 and must not turn up in those at
  // index 0 too. The piece of the shut set was used and still is not worn.
  expect([worn(closed), gods.module.totals[1].getAttribute(special.attrtype!), gods.module.totals[0].getAttribute(special.attrtype!)]).toEqual([
    undefined,
    special.attrnum,
    0,
  ]);
  gear.module.turn(FIRST_GOD + 1);
  expect(told).toHaveBeenLastCalledWith(shapeText(FIRST_GOD + 1));
});

test('twelve pills are eaten with one press, and no more than he has', async () => {
  play.cheat('mountainseapills 12');
  await play.until(() => held(pills[7]) === 12);
  const { atk } = gods.module.totals[0];
  // Pills are numbered from 1 and the array from 0, so pill 8 is pills[7]. Asking for 13 with 12
  // in the pack must eat none, otherwise the counts below would not come out at 12.
  gear.module.proxy.toUsePill(8, 13);
  gear.module.eat(8);
  gear.module.eat(5);
  await play.until(() => !held(pills[7]) && !held(pills[4]));
  const { shanhaiPillUseNum, shanhaiZengFuPre } = Logics.commonLogic;
  // Twelve stands at positions 4 and 7, for pills 5 and 8. The attack grows by 12 * 6000 = 72000.
  expect([shanhaiPillUseNum, shanhaiZengFuPre, gods.module.totals[0].atk - atk]).toEqual([[0, 0, 0, 0, 12, 0, 0, 12, 0], 1200, 12 * 6000]);
  expect(power.module.attr.atk).toBe(12 * 1500);
});

test('a god set has a dot on its tab until the player looks there', () => {
  // Empty methods are enough here, as the test looks at dots and not at tips.
  Object.assign(Common, { tipsManager: { register() {}, unregister() {}, refresh() {}, update() {} } });
  const waits = vi.spyOn(gods.module, 'checkPillcount').mockReturnValue(true);
  const view = stage.addChild(new ShanHaiGodEquipView());
  const dots = (): boolean[] => (view.__pages.array as unknown as HubPage[]).map((tab) => tab.dot!());
  const before = dots();
  view.__pages.selectedIndex = 1;
  // The tab that is open has no dot. Turning from the first to the second therefore clears one and
  // brings the other back.
  expect([before.slice(0, 2), dots().slice(0, 2)]).toEqual([[false, true], [true, false]]);
  view.destroy();
  waits.mockRestore();
});

test('a piece that is taken off leaves its place on whichever page of sets the player has turned to', async () => {
  play.cheat('gear shanhaigod 1 0');
  const place = godLine.first + 16;
  await play.until(() => worn(place));
  const view = stage.addChild(new ShanHaiGodEquipView());
  view.__pages.selectedIndex = 1;
  // What belongs in an empty place shows there faintly.
  const shown = (): unknown => (view.__item1.dataSource.isDisable ? undefined : view.__item1.dataSource.data);
  expect(shown()).toBe(worn(place));
  Logics.itemLogic.unEquip(place);
  await play.until(() => !worn(place));
  // A frame has to pass before the view has drawn the emptied place.
  frames.step(16);
  expect(shown()).toBeUndefined();
  view.destroy();
});

test('before the server has told of the Kun, nobody without a meal is called to feed it', async () => {
  const { module } = kun;
  const asked = vi.spyOn(module.proxy, 'toUpStar').mockReturnValue();
  // Holds back just the one query that the login sends, so the cleared state stays as if the
  // server had said nothing. Later queries go through.
  vi.spyOn(module.proxy, 'toQueryInfo').mockReturnValueOnce();
  module.kun.clear();
  module.skill.clear();
  module.execute(WorldEvent.loginOk, []);
  module.kun.raise(KUN);
  expect([module.kun.canRaise(KUN), module.skill.canRaise(SKILL), asked.mock.calls]).toEqual([false, false, []]);
  asked.mockRestore();
  // Fetches the state again, which the following tests build on.
  module.proxy.toQueryInfo();
  await play.answered();
});

test('the Kun is celebrated at each tenth star, at the last one too; its looks are worn', async () => {
  const { module } = kun;
  const shown = vi.spyOn(screens, 'openShared').mockReturnValue();
  play.cheat('kun 300 19');
  play.cheat('give 5 1000000');
  await play.until(() => module.id === 19 && module.kun.canRaise(KUN));
  // The cheat may have opened something of its own; from here on just the raise counts.
  shown.mockClear();
  module.kun.raise(KUN);
  await play.until(() => module.id === 20);
  // Star 20 is the second tenth, hence level 2 in the name. The text gives the attack reached and,
  // in colour, what the next step adds.
  expect(shown).toHaveBeenCalledExactlyOnceWith(
    'NewFigureDialog',
    expect.objectContaining({ name: 'Cự Côn cấp 2', text: expect.stringContaining("Công +8.000 <font color='#6bff1b'>+400<") as string }),
  );
  play.cheat('kun 1 199');
  await play.until(() => module.id === 199 && module.kun.canRaise(KUN));
  module.kun.raise(KUN);
  await play.until(() => module.id === 20 * maxStar);
  // From 199 one raise leads to 20 * maxStar, the end: nothing comes next, but the celebration
  // must still be shown.
  expect([module.kun.next(KUN), shown.mock.lastCall]).toEqual([
    undefined,
    ['NewFigureDialog', expect.objectContaining({ text: expect.stringContaining('Công +80.000') as string })],
  ]);
  module.looks.raise(2);
  await play.until(() => module.looks.own(2));
  module.looks.wear(2);
  await play.until(() => module.looks.isWorn(2));
  module.onLooks([{ dwKunType: 99, dwUnrealLev: 3 }]);
  // An unknown look 99 leaves no entry behind, and the look that is worn stays number 2.
  expect([module.rid, module.devouringlevelalways, module.looks.own(99)]).toEqual([module.looks.form.rows.row(2)!.rid, 1, undefined]);
  // What it devours strengthens its owner there.
  const { saved } = play.there;
  const { map } = saved;
  // Object.assign gives back the save, which is truthy, so the strikes are asked for after each
  // change of map. On the old map there are none, in the sea region one more than the devouring
  // level.
  const strikes = [map, seaRegions[0].map].map((where) => Object.assign(saved, { map: where }) && play.there.passive('strikes'));
  saved.map = map;
  expect(strikes).toEqual([0, module.devouringlevel + 1]);
});

test('a press on the skill of the Kun raises it; it lights up, and the page counts it at once', async () => {
  const { module } = kun;
  play.cheat('kun 10');
  await play.until(() => module.skill.canRaise(SKILL));
  const page = stage.addChild(new ShanhaiJukunUpView());
  const lit = vi.spyOn(page.__skill, 'lightUp');
  // Read before the click, since the page is expected to count the new level without being opened
  // again.
  const [before, level] = [Number(page.__clipfight.value), module.skill.own(SKILL)!.star];
  page.__skill.event('click');
  await play.until(() => module.skill.own(SKILL)!.star > level);
  // Lets the pending drawing happen, so that the number on the page is the new one.
  frames.flush();
  expect([Number(page.__clipfight.value) > before, lit.mock.calls.length]).toEqual([true, 1]);
  page.destroy();
});

test('a card whose stone is missing is raised with a tick, and so many of another item fill the gap', async () => {
  const { module } = cards;
  const [stone, { jade }] = [mountainSeaItems.stones, mountainSeaItems];
  const lacks = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue();
  play.cheat(`give ${jade} 1`);
  await play.until(() => held(jade) === 1);
  // With one jade both tries fail, without the tick and with it, and each points the player to the
  // stone and not to the jade.
  module.raise(1, false);
  module.raise(1, true);
  expect(lacks.mock.calls).toEqual([[stone], [stone]]);
  play.cheat(`give ${jade} 2`);
  await play.until(() => held(jade) === 3);
  module.raise(1, true);
  await play.until(() => module.cards.own(1)?.star === 0);
  // Two of the three jades filled the gap of the stone, so one is left. A card that was just
  // gained stands at star 0.
  expect([held(jade), Logics.distributeLogic.isFunctionOpen(F.SHANHAITUJIAN)]).toEqual([1, true]);
});
