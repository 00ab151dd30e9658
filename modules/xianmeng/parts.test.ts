/*
 * Plays the guild's parts against the sandbox server, in one session that all tests share. `play`
 * is the player whose client modules are looked at, and who leads the guild at first; `lan` is a
 * second client that speaks to the server in bare requests. A test sends something or uses a
 * cheat, waits with `play.until` for the modules to show the outcome, and then compares. Guild,
 * members, items and counters stay from one test to the next, so the order matters, and many tests
 * first note a value and check only how it has changed.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { BOUND } from '#game/items/stores';
import { Logics } from '#game/Logics';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { beforeEach, test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { ModuleEvent } from '#game/ModuleEvent';
import { Commands } from '#game/net/Commands';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { int64, record, uint8 } from '#game/net/record';
import { heldAmount } from '#game/shop/costs';
import { changeNameRequest } from '#game/net/UtilRecords';
import { opensNow } from '#game/ui/chestDialog';
import { ItemPosition } from '#game/items/ItemPosition';
import { WorldEvent } from '#game/WorldEvent';
import { guildOf, guilds } from '#sandbox/server/guilds';
import { longDate } from '#sandbox/server/roleOf';
import { gearType } from '#sandbox/tables/itemtype.gear';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import { BOSS_GATE, BOSS_STEP, bossOffset } from './BossRecords';
import { GangRedInfo, redPacketKinds } from './BangRedPackModule';
import { BoxAct, BoxEvent, SignAct } from './BoxRecords';
import * as xianmeng from './index';
import { MARKET_COIN, MARKET_ROSE, MOST_EARNED } from './MarketRecords';
import { RENAME_CARD } from './MergeRecords';
import { RedPackAct, redPacket, specialPacket } from './RedPackRecords';
import { giftLine, inGiftOrder, XianmengWareHouseGiveDialog } from './ui/warehouseScreens';
import { XianmengEName } from './XianmengEName';
import { GangAct, gangResult, JOIN } from './XianmengRecords';
import { XianmengStringTable } from './XianmengStringTable';
import { XianmengMergeGangDialog, XianMengRedPackDialog, XianmengResultView } from './ui';

const { module } = xianmeng;
const { bangRedPack, sign, boxes, boss, warehouse, market, merging } = module;
let play: TestPlay;
let lan: TestClient;
const tips = vi.fn();

beforeAll(async () => {
  play = await startPlay();
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation(tips);
  // Screens opened by name would need their whole surroundings; with empty functions the modules
  // can ask for them and nothing opens.
  Object.assign(Common.dlgMgr, { openByName() {}, getDialogByName() {} });
  // The level is set on both sides: the server checks its saved attributes, the client its own
  // player. 60 lies above the 30 that founding a guild asks for.
  play.there.saved.attributes[PlayerAttrib.ATTRIB_LEV] = Game.player.level = 60;
  play.open(xianmeng);
  module.proxy.toCreateGang('LạcHồng');
  await play.until(() => module.myMemberInfo);
  play.cheat('guild 10');
  lan = await TestClient.play(play.host.url, 'Lan');
  play.host.world.players.get(lan.role.id)!.saved.attributes[PlayerAttrib.ATTRIB_LEV] = 60;
  // Lan can only join once the guild's id is known here, hence the wait for `myMemberInfo` above.
  asks(lan, GangAct.join, module.myXianmengId);
  await play.until(() => module.myXianmengMembers[lan.role.id]);
});
// Tests count the tips they cause, so those of the test before must not be among them.
beforeEach(() => tips.mockClear());
afterAll(() => play.stop());

const request = record({ act: uint8, value: int64 });
/**
 * Acts that need no value are sent with 0, so one record serves for all that Lan asks.
 */
const asks = (who: TestClient, act: number, value = 0): void => who.send(Commands.MSG_GANG, request, { act, value });

test('a fourth plain red packet stays shut without the silver card, and a lost line doubles none', async () => {
  for (let i = 0; i < 4; i++) play.cheat('redpacket 1 5');
  const told = vi.spyOn(Logics.messageLogic, 'post');
  play.cheat('redpacket 2 15');
  await play.until(() => bangRedPack.shown.length === 5);
  // The chat leads to the dear one alone.
  expect(told.mock.calls.map(([{ text }]) => text)).toEqual([
    expect.stringContaining(`Lì Xì Lụa, mở nhanh kẻo hết! [[dlg,,${GameFunNumber.XIANMENG_REDPACK}]]`),
  ]);
  const silver = Game.player.emoney2;
  // `shown` puts the dear packet first although it was sent last; the plain ones follow.
  const [dear, ...plain] = bangRedPack.shown;
  for (const packet of plain.slice(0, 3)) bangRedPack.openRedPack(packet);
  await play.until(() => bangRedPack.openTimes === 3);
  // Three plain packets use up what is open without the card. The fourth is shut from then on,
  // while the dear one, of kind 2, does not fall under that limit.
  expect([dear.ucType, bangRedPack.isShut(plain[3]), bangRedPack.isShut(dear), Game.player.emoney2 > silver]).toEqual([2, true, false, true]);
  bangRedPack.openRedPack(plain[3]);
  expect(tips).toHaveBeenCalledOnce();

  // Running the login event again is what happens after a lost line. The lists are asked for anew
  // and must replace what is known: 5 packets and 3 openings, not 10 and 6.
  module.execute(WorldEvent.loginOk, []);
  await play.answered();
  await play.answered();
  expect([bangRedPack.redPackList.size, bangRedPack.openTimes, bangRedPack.shown.filter((packet) => bangRedPack.isOpened(packet)).length]).toEqual([5, 3, 3]);
});

test('the signs of all open a chest for each, once', async () => {
  play.cheat('signs 2');
  sign.toSign();
  await play.until(() => sign.gangSginNum === 3 && sign.currSgin);
  // Two signs from the cheat and his own make 3, enough for the first chest only, so the last
  // chest that opens has index 0.
  expect(sign.chests.map(opensNow).lastIndexOf(true)).toBe(0);
  // The second request for chest 1 is a repetition, and chest 2 is not reached yet; neither may
  // bring anything.
  for (const id of [1, 1, 2]) sign.toGetAwards(id);
  await play.until(() => sign.checkAward(1));
  await play.answered();
  expect([sign.boxFlot, sign.checkSginIsAward()]).toEqual([2, false]);
  // Of things for the pack nothing else tells that they were given.
  play.cheat('signs 3');
  // Three more signs make 6, which opens the second chest.
  await play.until(() => sign.gangSginNum === 6);
  sign.toGetAwards(2);
  await play.answered();
  expect(sign.checkAward(2)).toBe(true);
});

test('whoever changes his guild has signed in all the same, and takes his beast and his call along', async () => {
  const { world } = play.host;
  const lanThere = world.players.get(lan.role.id)!;
  const own = guildOf(world, lan.role.id)!;
  asks(lan, SignAct.sign);
  world.cheat(lanThere, 'box 1 1');
  asks(lan, BoxAct.start, 1);
  asks(lan, BoxAct.invite);
  // Lan's requests go out over one line in order. Once her call is seen here, the server has also
  // dealt with her sign-in and the start of her box.
  await play.until(() => boxes.inviteZanTemp[lan.role.id]);
  const held = () => lanThere.memory('guildboxes', () => ({ held: [0] })).held[0];
  // Noted after her first sign-in, so the difference of 0 at the end shows that signing again in
  // two other memberships has brought no further box.
  const before = held();
  asks(lan, GangAct.exit);
  await play.until(() => !boxes.inviteZanTemp[lan.role.id]);
  // Her leaving has withdrawn the call. Pressing it now must still be answered, with the one tip
  // that is expected below.
  boxes.toDianZan(lan.role.id);
  await play.answered();
  // An open guild has a join value from 10000 to 19999, a closed one from 20000 on, so `join < 2 *
  // JOIN` picks one that takes her. Fewer than 15 members leave a place for her.
  asks(lan, GangAct.join, guilds(world).all.find(({ id, join, members }) => id !== own.id && join < 2 * JOIN && members.length < 15)!.id);
  asks(lan, SignAct.sign);
  asks(lan, GangAct.exit);
  asks(lan, GangAct.join, own.id);
  asks(lan, SignAct.sign);
  await play.until(() => module.myXianmengMembers[lan.role.id]);
  // She is back in her first guild and the box that she started before leaving can still be
  // opened: it belongs to her, not to the membership.
  world.cheat(lanThere, 'openbox');
  asks(lan, BoxAct.award);
  await play.answered();
  // Who pressed as the call was withdrawn is answered, too.
  expect([held() - before, tips.mock.calls]).toEqual([0, [['Rương này không cần trợ lực nữa']]]);
});

test('help for a box counts once, and its owner reads who has given it', async () => {
  play.cheat('box 1 1');
  boxes.toOpenBox(1);
  await play.until(() => boxes.openBoxTime);
  const before = boxes.openBoxTime;
  boxes.toInvite();
  // Also while nobody helps yet.
  await play.answered();
  // The second request is a repetition: her name must stand in the list once, though the time left
  // has become shorter.
  for (let i = 0; i < 2; i++) asks(lan, BoxAct.help, Game.player.id);
  await play.until(() => boxes.showName.length);
  expect([boxes.showName, boxes.openBoxTime < before, boxes.checkBoxIsAward()]).toEqual([['Đạo hữu Lan'], true, false]);

  play.cheat('openbox');
  await play.until(() => boxes.isReady);
  const silver = Game.player.emoney2;
  boxes.toAwardPrize();
  // `openBoxTime` falls back to 0 with the prize, and the helpers' names go with it, so that they
  // do not show up at the next box.
  await play.until(() => !boxes.openBoxTime);
  // Nobody has helped with the next one yet.
  expect([Game.player.emoney2 - silver, boxes.showName]).toEqual([10_000, []]);
});

test('a call for help is answered once', async () => {
  // The string holds the kind, the owner's id and his name, parted by `<`. A call of the player
  // himself is not kept, since he cannot help himself; only Lan's remains.
  boxes._onBoxString(`2<${lan.role.id}<Lan`);
  boxes._onBoxString(`2<${Game.player.id}<Mai`);
  expect(Object.keys(boxes.inviteZanTemp)).toEqual([String(lan.role.id)]);
  boxes.toDianZan(lan.role.id);
  // The server knows of no such call. Its refusal takes the call away all the same, or it would
  // stand there for good.
  await play.until(() => !Object.keys(boxes.inviteZanTemp).length);
  expect(tips.mock.calls).toEqual([[XianmengStringTable.needsNoHelp]]);
});

test('the third grade of the boss brings twenty roses; the next one is stronger, and keeps the wounds of a fight that was left', async () => {
  const { duplicate } = Game.commander;
  const roses = () => Logics.itemLogic.itemPack.countOf(960000001);
  const [first, before] = [boss.bossDuplicateID, roses()];
  duplicate.toEnter(BOSS_GATE, 3);
  await play.until(() => boss.bossLeftFightTime === 2);
  play.cheat('win');
  await play.until(() => boss.bossDuplicateID === first + BOSS_STEP);
  await play.until(() => roses() === before + 20);
  // The bar of an unhurt boss, 226, is noted before the fight; the half expected at the end is
  // measured against it.
  const whole = boss.getCurrBossLifeProgress();

  duplicate.toEnter(BOSS_GATE, 1);
  await play.until(() => boss.bossLeftFightTime === 1);
  const [monster] = play.there.room!.monsters;
  monster.hurt(monster.life / 2, play.there);
  // With this level the next time a stronger one stands there.
  play.cheat('level 200');
  duplicate.toExit();
  // His new level may come before the boss's state.
  expect(whole).toBe(226);
  // Half of 226 is 113. The wounds are kept as a share of the boss's life, so the stronger one
  // that stands there at level 200 is half beaten, too; rounding takes up what halving the life
  // leaves over.
  await play.until(() => Math.round(boss.getCurrBossLifeProgress()) === 113);
});

test('a boss grows with the level of who meets him', () => {
  // The values fit one step for every 50 levels above 150: 199 still gives 0, 200 gives 1, and
  // 2499 gives 2349 / 50, rounded down to 46. 3000 would come to 57 but stays at 46, the highest.
  expect([149, 150, 199, 200, 2499, 3000].map(bossOffset)).toEqual([0, 0, 0, 1, 46, 46]);
});

test('the leader gives from the warehouse until a member has had enough', async () => {
  await play.until(() => warehouse.warehouseItems.size === 5);
  warehouse.getMozunBossTodayFinished();
  await play.until(() => warehouse.warehouseAllGiveTime[lan.role.id] === 2);
  const items = [...warehouse.warehouseItems.keys()];
  // Three gifts go out at once although Lan may have only two. The server refuses the third, so of
  // five pieces three remain.
  for (const item of items.slice(0, 3)) warehouse.wareHouseToGiveGift(lan.role.id, item);
  await play.until(() => warehouse.warehouseAllGiveTime[lan.role.id] === 0);
  // Log, stock and tips come in answers of their own, so all of them are waited for before
  // anything is compared.
  await play.until(() => warehouse.warehouseGiveLogs.length === 2 && warehouse.warehouseItems.size === 3 && tips.mock.calls.length === 3);
  expect(tips.mock.calls.flat()).toEqual([XianmengStringTable.given, XianmengStringTable.given, 'Người này hôm nay đã nhận đủ quà']);
  expect(giftLine(warehouse.warehouseGiveLogs[0]).replace(/<[^>]*>/g, '')).toMatch(/ Mai tặng .+ cho Đạo hữu Lan$/);
  // This entry has a time and two names but nothing that was given, so no line can be made of it.
  expect(giftLine('1>20261224151100>Mai>Lan')).toBe('');
  // What he has seen calls him no more, though it is told again.
  warehouse.see();
  // Who is about to give something goes on after a lost line, unless somebody else has given it meanwhile.
  const dialog = stage.addChild(Object.assign(new XianmengWareHouseGiveDialog(), { data: items[4] }));
  // The real `close` would take the dialog away; with the stub it stays on the stage and its calls
  // can be counted. `items[4]` was not among the gifts above, so it is still in stock.
  const closes = vi.spyOn(dialog, 'close').mockReturnValue();
  warehouse.query();
  await play.until(() => warehouse.warehouseItems.size === 3);
  expect(closes).not.toHaveBeenCalled();
  // Dropping the piece stands for somebody else having given it. Only then may the dialog close.
  warehouse['drop'](items[4]);
  expect(closes).toHaveBeenCalledOnce();
  dialog.destroy();
  expect(warehouse.wareHouseBubble).toBe(false);
  // A piece that came after he has looked is news, and calls him again.
  play.cheat('warehouse 1');
  await play.until(() => warehouse.wareHouseBubble);
});

test('who may have more gifts comes first, then post, fight and id', () => {
  const { myXianmengMembers: members } = module;
  const others = Object.keys(members).map(Number).filter((id) => members[id].post === 5).slice(0, 4);
  const [a, b, c, d] = others;
  // Only `c` has a place among those who fought, which puts him before `b` and `d`, who may have
  // gifts as well.
  Object.assign(warehouse, { warehouseGiftInfo: { [c]: { id: c, rank: 5, dmg: 1, time: 1 } } });
  const order = inGiftOrder([
    { id: Game.player.id, time: 0 },
    { id: a, time: 0 },
    { id: b, time: 1 },
    { id: c, time: 1 },
    { id: d, time: 3 },
  ]).map(({ id }) => id);
  // `b` has 1 gift left and `d` has 3, yet their ids decide: it counts whether somebody may have
  // more, not how many. The player and `a` have none left and come last; of these the leader's
  // post puts the player first.
  expect(order).toEqual([c, ...[b, d].sort((x, y) => x - y), Game.player.id, a]);
});

test('a sold piece brings coins for roses, and a day has its limit', async () => {
  const { itemPack } = Logics.itemLogic;
  const [sword, robe] = [gearType(ItemPosition.ITEMPOSITION_WEAPON, 3), gearType(ItemPosition.ITEMPOSITION_CLOTH, 50)];
  play.there.bag.award([sword, 1], [robe, 1], [robe, 1]);
  await play.until(() => market.marketInfo.length && itemPack.countOf(robe) === 2);
  const roses = itemPack.countOf(MARKET_ROSE.item);
  market.toSellMarketEquip(play.there.bag.items.find(({ type }) => type === sword)!.id);
  // The sword earns 20 coins. Two roses then use them up, so a rose costs 10.
  await play.until(() => market.hasGetNum === 20);
  market.toBuyMarketEquip(MARKET_ROSE.item, 2);
  await play.until(() => itemPack.countOf(MARKET_ROSE.item) === roses + 2);
  expect(itemPack.countOf(MARKET_COIN)).toBe(0);
  expect(market.goods.map(({ itemTypeId }) => itemTypeId)).toContain(sword);

  // The first robe earns 255; of the second one only 25 are paid.
  expect(market.earnsNow(itemPack.ofType(robe))).toBe(MOST_EARNED - 20);
  for (const { id } of play.there.bag.items.filter(({ type }) => type === robe)) market.toSellMarketEquip(id);
  await play.until(() => market.hasGetNum === MOST_EARNED);
  // `hasGetNum` counts what the day has earned, not what is held: it stands at 300 while 280 coins
  // are in the pack, because 20 went for the roses.
  await play.until(() => itemPack.countOf(MARKET_COIN) === MOST_EARNED - 20);
  // What is better than his own calls him as soon as he can pay it.
  const better = vi.spyOn(Logics.itemLogic, 'checkIsBatter').mockReturnValue(true);
  const price = vi.spyOn(market, 'price');
  // With 280 coins held, a price of 281 must not call him yet, and one of 280 must: exactly enough
  // is enough.
  const calls = [MOST_EARNED - 19, MOST_EARNED - 20].map((coins) => {
    price.mockReturnValue(coins);
    return market.marketRed();
  });
  for (const spy of [better, price]) spy.mockRestore();
  expect(calls).toEqual([false, true]);
});

test('what is bound to its owner is not sold to the guild', async () => {
  const ring = gearType(ItemPosition.ITEMPOSITION_RING, 3);
  play.there.bag.award([ring, 1], [ring, 1, BOUND]);
  const { itemPack } = Logics.itemLogic;
  await play.until(() => itemPack.countOf(ring) === 2);
  expect(market.getCanCellEquip().filter(({ itemTypeId }) => itemTypeId === ring)).toHaveLength(1);
  // Both rings are offered, past the list that leaves the bound one out, so that the server's own
  // refusal is tested, too.
  for (const { id } of itemPack.ofType(ring)) market.toSellMarketEquip(id);
  await play.until(() => itemPack.countOf(ring) === 1);
  // The count reaches 1 as soon as the first ring is sold. Only after further answers is it
  // certain that the second one stays.
  await play.answered();
  expect(itemPack.countOf(ring)).toBe(1);
});

test('members take their leader\'s name: three times for nothing, then for a card; the guild counts them', async () => {
  merging.toQuerySameName();
  await play.until(() => Logics.commonLogic.xianmengSameNameNum);
  const before = Logics.commonLogic.xianmengSameNameNum;
  const there = play.host.world.players.get(lan.role.id)!;
  const rename = (name: string, itemType = 0): void => lan.send(Commands.MSG_CHANGENAME, changeNameRequest, { act: 1, itemType, reserved: 0, name });
  // All four names begin with the leader's, Mai. Without a card the first three are taken and the
  // fourth is not, so Maingoc remains.
  for (const name of ['Maian', 'Mailan', 'Maingoc', 'Maihoa']) rename(name);
  // Three changes of name make Lan one more bearer of the leader's name, not three. Only the end
  // of the name is compared, as something may stand before it.
  await play.until(() => there.name.endsWith('Maingoc') && Logics.commonLogic.xianmengSameNameNum === before + 1);
  there.bag.give(RENAME_CARD, 1);
  rename('Maihoa', RENAME_CARD);
  await play.until(() => there.name.endsWith('Maihoa'));
  expect(there.bag.count(RENAME_CARD)).toBe(0);
  await play.until(() => module.myXianmengMembers[lan.role.id].name === there.name);
});

test('on the fourth day the whole guild joins the strongest, and each member has the prize once', async () => {
  expect([merging.mergeGangActTime(), merging.isMergeDue]).toEqual([0, false]);
  play.cheat('serverday 4');
  await play.until(() => merging.isMergeDue);
  // Who is in no guild hears no more than that he is in the game.
  const icon = Logics.mainScreenLogic.registerIcon(merging.fun)!;
  // The icon is hidden by hand, so that only the login event can be what shows it again.
  icon.isShow = false;
  module.execute(WorldEvent.loginOk, []);
  expect(icon.isShow).toBe(true);
  // Only his leader is called to it.
  const others = vi.spyOn(Logics.dotLogic, 'waits').mockReturnValue(false);
  expect([module.isLeader, module.pages.guild.dot!()]).toEqual([true, true]);
  others.mockRestore();
  const { id: before } = module.myMemberInfo!;
  const { items } = guildOf(play.host.world, Game.player.id)!.features.warehouse as { items: { id: number }[] };
  play.cheat('warehouse 1');
  // The piece is added on the server, and its id is needed later to find it in the other guild.
  // The client must know it before the merging starts.
  await play.until(() => items.length && warehouse.warehouseItems.has(items.at(-1)!.id));
  const { id: held } = items.at(-1)!;
  // It holds the land that the guilds contend for.
  const land = play.host.world.memory('factionvie', () => ({ holders: {} as Record<number, number> }));
  land.holders = { 1: before };
  // A packet waits there, and his beast has earned points.
  play.cheat('redpacket 3 5');
  play.cheat('corral 300');
  await play.until(() => bangRedPack.shown.some(({ ucType, ucTotalNum }) => ucType === 3 && ucTotalNum === 5));
  // The guild is looked up at each call, since the player's guild is another one after the
  // merging; a reference kept from before would show the old points.
  const points = (): number =>
    (guildOf(play.host.world, Game.player.id)!.features.today as { features: { corral: { points: Record<number, number> } } }).features.corral.points[
      Game.player.id
    ];
  const earned = points();
  const best = module.xianMengList.find(({ id }) => id === merging.highestFight)!;
  const dialog = stage.addChild(new XianmengMergeGangDialog());
  const asked = vi.spyOn(Common.dlgMgr, 'openByName');
  dialog.__okBtn.event(Events.click);
  expect(JSON.stringify(asked.mock.lastCall)).toContain(`Đưa cả ${module.myMemberInfo!.name} về chung nhà với ${best.name}?`);
  dialog.destroy();
  // Cleared at this point, the spy holds only what is posted from the merging on. The packet was
  // announced before and must not be announced again.
  const posted = vi.spyOn(Logics.messageLogic, 'post').mockClear();
  merging.setMergeGang();
  // The new guild, its warehouse, its members and its name arrive one by one, so each has a wait
  // of its own. The member list is complete when its length equals the number in the guild's
  // record.
  await play.until(() => module.myMemberInfo?.id === merging.highestFight && merging.canClaim);
  await play.until(() => warehouse.warehouseItems.has(held));
  await play.until(() => Object.keys(module.myXianmengMembers).length === module.myMemberInfo!.member);
  await play.until(() => merging.bestXianmengName === module.myMemberInfo!.name);
  // The former leader is now a plain member, post 5, and the land that his old guild held has
  // passed to the new one.
  expect([module.myMemberInfo!.id === before, module.myPost, land.holders[1]]).toEqual([false, 5, module.myMemberInfo!.id]);
  // The beast may have earned more meanwhile, so the points must only not have become fewer.
  expect(points()).toBeGreaterThanOrEqual(earned);
  await play.until(() => bangRedPack.shown.some(({ ucType }) => ucType === 3));
  // The chat has told of that packet when it was sent.
  expect(posted.mock.calls.filter(([{ text }]) => text?.includes(`[[dlg,,${bangRedPack.fun}]]`))).toEqual([]);
  posted.mockRestore();
  merging.toAwardMergePrize();
  await play.until(() => merging.mergePrize === 1);
  expect(merging.canClaim).toBe(false);
});

test('what the sender of a red packet wishes is filtered like all that players say', () => {
  const filter = vi.spyOn(Game.wordFilter, 'filter').mockImplementation((text) => text.replace('cấm', '***'));
  // `redPacket.zero` fills the other fields, so the wish is the only thing that differs from an
  // empty packet.
  expect(new GangRedInfo({ ...redPacket.zero, blessing: 'cấm' }).wish).toBe('***');
  filter.mockRestore();
});

test('a red packet that others have emptied calls nobody any more, and is none of the three of the day', async () => {
  const { openTimes, shown: { length } } = bangRedPack;
  play.cheat('redpacket 3 5');
  await play.until(() => bangRedPack.shown.length === length + 1);
  const { packets } = guildOf(play.host.world, Game.player.id)!.features.redpackets as { packets: { kind: number; opened: unknown[] }[] };
  // The newest packet is put at the head of the list so that the other members come to it first.
  // Five steps of 7 seconds are enough for its 5 shares to be gone.
  packets.unshift(packets.pop()!);
  for (let i = 0; i < 5; i++) play.host.world.skip(7000);
  await play.until(() => bangRedPack.shown.length === length);
  // Others have taken all five shares; the player's own count of openings must not have moved.
  expect([packets[0].opened.length, bangRedPack.openTimes]).toEqual([5, openTimes]);
  // A login asks for the list anew, and the emptied packet must not come back with it.
  module.execute(WorldEvent.loginOk, []);
  await play.answered();
  await play.answered();
  expect(bangRedPack.shown.length).toBe(length);
});

test('the icon of red packets calls once a card opens what waits, and counts none that is over', async () => {
  const { dotLogic } = Logics;
  const calls = () => dotLogic.waits(GameFunNumber.TIPS_BANGREDPACK);
  module.execute(WorldEvent.loginOk, []);
  await play.until(() => bangRedPack.refPackAward);
  // The server's own answers would take back what is told below.
  const query = vi.spyOn(bangRedPack, 'query').mockReturnValue();
  await play.answered();
  bangRedPack.redPackList = new Map();
  // A special packet of 300 waits, and no other: without the card that opens it, the icon must
  // stay silent.
  play.there.send(Commands.MSG_GANG, specialPacket, 300, RedPackAct.special);
  await play.until(() => bangRedPack.refPackAward === 300);
  expect(calls()).toBe(false);
  play.cheat('card 2 30');
  await play.until(calls);
  // The end is counted from the world's clock, not the machine's, because tests move that clock
  // on.
  const send = (lastsMs: number): void => {
    play.there.send(
      Commands.MSG_GANG,
      redPacket,
      redPacket.make({ idRed: 9999, ucType: 2, ucTotalNum: 5, ends: longDate(play.host.world.nowMs + lastsMs) }),
      RedPackAct.add,
    );
  };
  // Others may send some of their own meanwhile.
  const isShown = () => bangRedPack.shown.some(({ idRed }) => idRed === 9999);
  send(600_000);
  await play.until(isShown);
  // Its end is told like any other change, whatever else may happen until then.
  const changed = vi.fn(isShown);
  const moments = vi.spyOn(Common.timMgr, 'setMoment');
  bangRedPack['changed']();
  // `setMoment` is given the owner and the function to run when the next packet ends. Calling that
  // function by hand saves a wait of ten minutes.
  const [owner, end] = moments.mock.lastCall!;
  moments.mockRestore();
  Common.evtMgr.listen(XianmengEName.redpackChange, changed, changed);
  end.call(owner);
  expect(changed).toHaveBeenCalledOnce();
  // The same id comes again with 2 seconds left and replaces the packet that had ten minutes. This
  // time its end comes by itself and has to be told.
  send(2000);
  await play.until(() => changed.mock.results.at(-1)?.value === false);
  query.mockRestore();
});

test('with nothing to open, the icon of red packets stands there for one that the player could send', async () => {
  const { item } = redPacketKinds.rows()[0];
  // All pieces of the first kind's item are taken away, so that he has nothing to send and the
  // icon goes; a single one brings it back.
  play.there.bag.take(item, heldAmount(item));
  Object.assign(bangRedPack, { redPackList: new Map(), refPackAward: 0 });
  play.there.send(Commands.MSG_GANG, specialPacket, 0, RedPackAct.special);
  const icon = () => Logics.mainScreenLogic.getRegisterNotifyData(GameFunNumber.TIPS_BANGREDPACK)!;
  await play.until(() => !icon().isShow);
  play.cheat(`give ${item} 1`);
  await play.until(() => icon().isShow);
  expect([icon().bottomtext, Logics.dotLogic.waits(GameFunNumber.TIPS_BANGREDPACK)]).toEqual(['', true]);
});

test('who was helped calls no more, whether or not the server withdraws his call; a help that failed can be tried again', () => {
  const result = (param2: number): void => void Common.evtMgr.dispatch(ModuleEvent.XianMengBox, { param1: BoxEvent.helped, param2, param3: 0 } as ActionAnswer);
  boxes._onBoxString('2<77<An');
  boxes.toDianZan(77);
  // 9 stands for a help that failed here, and the call stays. 1 is success: it removes the call
  // even though no withdrawal comes from the server.
  result(9);
  expect(77 in boxes.inviteZanTemp).toBe(true);
  result(1);
  expect(77 in boxes.inviteZanTemp).toBe(false);
});

test('a call for help stands while somebody can help: not while its owner is away, nor when the box is open', async () => {
  const { world } = play.host;
  const calls = () => lan.role.id in boxes.inviteZanTemp;
  world.cheat(world.players.get(lan.role.id)!, 'box 1 1');
  asks(lan, BoxAct.start, 1);
  asks(lan, BoxAct.invite);
  await play.until(calls);
  lan.close();
  await play.until(() => !calls());
  // A closed client cannot be used again. Logging in anew replaces `lan` for the tests that
  // follow, and her call returns with her.
  lan = await TestClient.play(play.host.url, 'Lan');
  await play.until(calls);
  world.cheat(world.players.get(lan.role.id)!, 'openbox');
  world.skip(8000);
  await play.until(() => !calls());
  // Taking the prize clears the box, so that none is left standing for later tests.
  asks(lan, BoxAct.award);
  await play.answered();
});

test('whoever plays can be called into the guild, also by a name that no new one may be, where there is a place', () => {
  const calls = vi.spyOn(module.proxy, 'toRecruitMember').mockReturnValue();
  const may = vi.spyOn(module, 'may').mockReturnValue(true);
  const info = module.myMemberInfo!;
  // The space at the end is cut off, while the prefix with its dot is kept. A name of nothing but
  // spaces gives one tip and sends no request.
  module.onAddXianmengMember('S7.Phong Thanh Dao ');
  module.onAddXianmengMember(' ');
  const refused = tips.mock.calls.length;
  // 999 members are more than the guild holds, so the third name is refused for want of room. The
  // true record is put back at once, as later tests read it.
  module.myMemberInfo = { ...info, member: 999 };
  module.onAddXianmengMember('Cúc');
  module.myMemberInfo = info;
  may.mockRestore();
  expect([calls.mock.calls, refused, tips.mock.lastCall]).toEqual([[['S7.Phong Thanh Dao']], 1, [XianmengStringTable.noRoomForMembers]]);
});

test('a kind of red packet can be pressed again and again, also by whoever closed its window without sending one', () => {
  const opened = vi.spyOn(Common.dlgMgr, 'openByName').mockClear();
  const dialog = stage.addChild(new XianMengRedPackDialog());
  // `openByName` opens nothing here, which is like a window closed without sending. The second
  // press on the same row must ask for it again.
  for (let press = 0; press < 2; press++) dialog.__list2.press(1);
  dialog.destroy();
  expect(opened.mock.calls.map(([, screen, kind]) => [screen, kind])).toEqual(Array(2).fill(['RedPackTipsDialog', redPacketKinds.ids()[1]]));
});

test('what happened in the guild is asked for page by page', () => {
  const asked = vi.spyOn(module.proxy, 'toQueryGangEvent').mockReturnValue();
  const view = Game.uiSprite.addChild(new XianmengResultView());
  view.__page.event(Events.change, 2);
  const [first, fourteenth] = [1, 14].map((dwTime) => gangResult.make({ dwTime }));
  // Events are kept by their number. A page holds 13, so page 2 runs from 14 to 26 and event 14 is
  // its first; 14 events make two pages.
  Object.assign(module, { gangResult: { 1: first, 14: fourteenth }, eventCount: 14 });
  view.__page.event(Events.change, 2);
  const shown = [view.__list.array[0], view.__page.maxPage];
  view.destroy();
  // Two requests in all: going to page 2 once its events are known sends no third one.
  expect([asked.mock.calls, shown]).toEqual([[[1, 13], [14, 26]], [fourteenth, 2]]);
});

test('who leaves his guild keeps what he has chosen, what the day has left him, and what the next guild tells anew', () => {
  const isFixed = /^(ways|fun|answers|ready|nextEnd|hintFollower)$/;
  // Gives a value of the same kind that can be recognised later. What it returns unchanged, such
  // as flags, texts and null, is left out of the check.
  const other = (value: unknown): unknown =>
    typeof value === 'number'
      ? 7
      : Array.isArray(value)
        ? [7]
        : value instanceof Map
          ? new Map([[7, {}]])
          : value && Object.getPrototypeOf(value) === Object.prototype
            ? { 7: [] }
            : value;
  const kept = module.parts.flatMap((part) => {
    const known = { ...part };
    const others = Object.fromEntries(
      Object.entries(known).flatMap(([name, value]) => (isFixed.test(name) || other(value) === value ? [] : [[name, other(value)]])),
    );
    Object.assign(part, others);
    // Every marked field that still holds its marker after `left` counts as kept; arrays, maps and
    // objects are compared by identity. The former values are then put back, so one part's check
    // leaves the rest alone.
    part.left();
    const names = Object.keys(others).filter((name) => Reflect.get(part, name) === others[name]);
    Object.assign(part, known);
    return names;
  });
  // The order is that of the parts and their fields. A new field that `left` does not reset shows
  // up here, and has to be either reset there or added on purpose.
  expect(kept).toEqual([
    'currBoxType',
    'helped',
    'difficulty',
    'life',
    'currGiveUserId',
    'marketInfo',
    'hasGetNum',
    'equipLevel',
    'highestFight',
    'mergePrize',
    'openTimes',
    'redPackCount',
  ]);
});
