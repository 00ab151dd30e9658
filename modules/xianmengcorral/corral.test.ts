/*
 * Plays the guild's corral against a sandbox server whose clock the cases move by hand. A wish
 * goes out through the proxy, the server reckons the points by its clock, and the module shows
 * them only after it has asked again, which is why most skips are followed by `toQuery` or
 * `timeHoursChange`. The cases share one world, one guild and the beast from the first case, so
 * their order matters. The later ones look at the chest bar, the paging of chests and the mail for
 * past days.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { opensNow } from '#game/ui/chestDialog';
import * as xianmeng from '#modules/xianmeng/index';
import { enter, guildOf, guilds, today } from '#sandbox/server/guilds';
import { test } from '#tests/play/inOrder';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import { chestBar } from './corralTables';
import * as feature from './index';
import { XianMengCorralDialog } from './ui/XianMengCorralDialog';
import type { XianMengCorralRender } from './ui/XianMengCorralRender';
import type { CorralPen } from './XmCorralRecords';

countsBy('gangcorralpoints', 'gangcorralreward');

const { module: corral } = feature;
let play: TestPlay;
const [hour, minute] = [3_600_000, 60_000];

beforeAll(async () => {
  play = await startPlay();
  Object.assign(Common.dlgMgr, { openByName() {}, getDialogByName() {} });
  // The level is set in both places, the server's record and the client's own player.
  play.there.saved.attributes[PlayerAttrib.ATTRIB_LEV] = Game.player.level = 60;
  play.open(xianmeng);
  xianmeng.module.proxy.toCreateGang('LạcHồng');
  await play.until(() => xianmeng.module.myMemberInfo);
  play.open(feature);
  // Whom nobody plays brings his beast to the last pen.
  vi.spyOn(Math, 'random').mockReturnValue(0.99);
  const { world } = play.host;
  // Goes to nine o'clock of the next day, an hour before the pens open: 33 hours are one day and
  // nine. From three in the afternoon the skip would be 18 hours.
  world.skip(33 * hour - world.dayTimeMs);
});
afterAll(() => play.stop());

/** A beast of somebody else stands there. */
function stands(pen: CorralPen): void {
  const { world } = play.host;
  // Writes into the server's record of today, which is made with no pens if there is none yet. The
  // client learns of it only with its next question.
  today(world, guildOf(world, Game.player.id)!, 'corral', () => ({ pens: [] as CorralPen[] })).pens.push(pen);
}

test('a beast earns by the minute while the pens are open, and a chest opens for it', async () => {
  play.cheat('beast 2');
  await play.until(() => corral.checkMyHasEquip());
  // An empty pen counts as 0 points, so every worn beast worth something is offered, the best
  // first.
  const [beast] = corral.beastsFor(undefined);
  corral.proxy.toReplace(5, beast.itemTypeId);
  await play.answered();
  // It is nine o'clock, so the server has not taken the beast, and the dot stays dark although a
  // beast is at hand.
  expect([corral.corralEquip, corral.isOpen, corral.dots.has('pens')]).toEqual([0, false, false]);
  play.host.world.skip(hour);
  await play.until(() => corral.isOpen);
  corral.timeHoursChange();
  await play.until(() => corral.dots.has('pens'));
  const { myxianmengInfo } = Logics.commonLogic;
  // The dot must go out without a guild and come back with it. The real guild comes last, so it is
  // in place again for the rest.
  for (const guild of [undefined, myxianmengInfo]) {
    Logics.commonLogic.myxianmengInfo = guild;
    corral.timeHoursChange();
    await play.until(() => {
      // The server tells of his guild whenever somebody joins it.
      Logics.commonLogic.myxianmengInfo = guild;
      return corral.dots.has('pens') === (guild !== undefined);
    });
  }
  corral.proxy.toReplace(5, beast.itemTypeId);
  await play.until(() => corral.corralEquip && !corral.dots.has('pens'));
  expect([corral.corralArrs[5].playerId, corral.getRotateBubble(), corral.beastsFor(undefined).length]).toEqual([Game.player.id, false, 0]);
  // A press on it offers to take it back, which its tip would cover.
  const dialog = stage.addChild(new XianMengCorralDialog());
  // Cells count from 0 and pens from 1, so cell 4 is pen 5.
  await play.until(() => (dialog.__list.getCell(4) as XianMengCorralRender).__item.dataSource?.notClickTips);
  dialog.destroy();

  play.host.world.skip(5 * minute);
  corral.timeHoursChange();
  await play.until(() => corral.currPoints);
  // Five minutes at 20 points make 100, which is enough for the first chest.
  expect([corral.currPoints, corral.computePoint(beast), opensNow(corral.chests[0])]).toEqual([100, 20, true]);
  corral.chests[0].take();
  corral.worship();
  await play.until(() => corral.checkAward(1) && !corral.checkMoBaiAward());

  corral.proxy.toRemove();
  await play.until(() => !corral.corralEquip);
  // With the player's beast gone, the strongest is the one that a member whom nobody plays has
  // brought to pen 9.
  expect([corral.corralArrs[5], corral.corralRank?.position]).toEqual([undefined, 9]);
});

test('only a stronger beast drives one out, and a neighbour may cheer it up', async () => {
  // The last three digits of the number are the rank: `lineOf(5, 1)` gives 173,706,001, and the
  // remainder by 1000 is 1.
  const lineOf = (place: number, rank: number): number => 100_006_000 + 100_000 * (732 + place) + rank;
  stands({ playerId: 7, itemTypeId: lineOf(5, 1), position: 1 });
  stands({ playerId: 8, itemTypeId: lineOf(0, 4), position: 2 });
  corral.proxy.toQuery();
  await play.until(() => corral.corralArrs[2]);
  const [beast] = corral.beastsFor(corral.corralArrs[1]);
  expect([beast.itemTypeId % 1000, corral.checkMyEquip(corral.corralArrs[2])]).toEqual([2, false]);
  // The beast has rank 2 and pen 2 holds one of rank 4, so the server must refuse even when the
  // module's own check is passed by.
  corral.proxy.toReplace(2, beast.itemTypeId);
  await play.answered();
  expect(corral.corralEquip).toBe(0);
  corral.proxy.toReplace(4, beast.itemTypeId);
  await play.until(() => corral.corralEquip);
  const before = corral.currPoints;
  play.host.world.skip(minute);
  corral.proxy.toQuery();
  await play.until(() => corral.currPoints > before);
  // The beast earns 20 a minute by itself, as in the first case. The other 3 come on top through a
  // neighbour.
  expect(corral.currPoints - before).toBe(23);

  const { bag } = play.there;
  // A beast that its owner no longer has must leave the pen, and the minute after the loss adds
  // nothing to the 23.
  bag.drop(bag.items.find(({ type }) => type === beast.itemTypeId)!);
  play.host.world.skip(minute);
  corral.proxy.toQuery();
  await play.until(() => !corral.corralEquip);
  expect(corral.currPoints - before).toBe(23);
});

test('the bar of the chests grows towards the first one too', () => {
  // The first 60 points fill a fifth of the bar, so 30 fill a tenth. At 300 it stands at two
  // fifths, and at 1500 it is full.
  expect([0, 30, 60, 300, 1500].map((points) => Number(chestBar(1, points).toFixed(2)))).toEqual([0, 0.1, 0.2, 0.4, 1]);
});

test('the ninth beast takes the last free pen', () => {
  const { corralArrs } = corral;
  const isFree = [8, 9].map((taken) => {
    // Only the number of pens taken counts, so empty objects will do. Eight leave one free, nine
    // leave none.
    corral.corralArrs = Object.fromEntries(Array.from({ length: taken }, (_, i) => [i + 1, {} as CorralPen]));
    return corral['hasFreePen'];
  });
  corral.corralArrs = corralArrs;
  expect(isFree).toEqual([true, false]);
});

test('a press on a chest of the second page opens that one', () => {
  const opens = vi.spyOn(Common.dlgMgr, 'openByName').mockReturnValue(null);
  const mask = corral['mask'];
  // All five of the first page are taken.
  corral['mask'] = 0b11_1110;
  const dialog = stage.addChild(new XianMengCorralDialog());
  // With chests 1 to 5 taken the dialog shows the second page, which starts at 6, so its second
  // chest is number 7.
  dialog.__chest2.event(Events.click);
  dialog.destroy();
  corral['mask'] = mask;
  expect(opens.mock.lastCall).toEqual(['xianmengcorral', 'XianMengCorralAwardDialog', { id: 7 }]);
  opens.mockRestore();
});

test('chests of a day that nobody has taken come by mail: those of his beast, and those that the signs of all have opened', async () => {
  const { there, host: { world } } = play;
  play.cheat('corral 5000');
  play.cheat('signs 2');
  xianmeng.module.sign.toSign();
  await play.until(() => xianmeng.module.sign.currSgin);
  // Goes to a minute past the coming midnight. The question that follows makes the server look at
  // the corral on the new day.
  world.skip(world.midnightMs - world.nowMs + minute);
  corral.proxy.toQuery();
  const titles = (): string[] => (there.saved.features.email as { mails: { title: string }[] }).mails.map(({ title }) => title);
  await play.until(() => titles().includes('Chuồng Thú') && titles().includes('Điểm Danh Tiên Minh'));
  const before = titles().length;
  world.skip(24 * hour);
  corral.proxy.toQuery();
  await play.answered();
  // Nobody has signed on the day between, so a further day must not bring the letter for the signs
  // again.
  expect(titles().slice(before).filter((title) => title === 'Điểm Danh Tiên Minh')).toEqual([]);
});

test('whoever joins a guild has no part in the chests of its days before', () => {
  const { there, host: { world } } = play;
  const quiet = guilds(world).all.find((guild) => guild !== guildOf(world, there.id))!;
  const signs = () => today(world, quiet, 'signs', () => ({ signed: [] as number[] }));
  signs().signed = quiet.members.map(({ id }) => id);
  // The player has signed that day too, so only his joining later keeps him from a share in the
  // quiet guild's chests.
  there.daily('guildsign', () => ({ mask: 0, hasSigned: 0 })).hasSigned = 1;
  world.skip(world.midnightMs - world.nowMs + minute);
  const mailed = vi.spyOn(world, 'mail');
  enter(world, quiet, there.id);
  // Asks for the record of the new day once he is a member, while `mail` is already watched.
  // Letters to the others do not count, only those to his own record.
  signs();
  expect(mailed.mock.calls.flatMap(([to, rewards]) => (to === there.saved ? rewards : []))).toEqual([]);
  mailed.mockRestore();
});
