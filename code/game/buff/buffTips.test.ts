/*
 * Checks the tips, the icon row, the list and the offer beside a status by what a player would
 * read or see. Simple tips have their fill called directly, while those that depend on timers,
 * events or clicks are put on the stage. Time comes from a mocked serverTime or from fake timers.
 * All tests work on the same Logics, Game and Common objects, so each sets the state that it
 * relies on.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import type { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass, passAll } from '#engine/testTime';
import { NpcMonster } from '#game/actors/NpcMonster';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusAct } from '#game/net/WorldRecords';
import { RenderData } from '#game/ui/RenderData';
import { testScreens } from '#game/ui/testScreens';
import { BuffIcons } from './BuffIcons';
import { BuffListDialog } from './BuffListDialog';
import { BuffListRender } from './BuffListRender';
import { Bufftips } from './Bufftips';
import { BuffRechargeTipView } from './BuffRechargeTipView';
import { SarnetTequanTips } from './SarnetTequanTips';
import { lineOf, secondsLeft } from './statusLine';
import { SpecialElixirBuffTips } from './SpecialElixirBuffTips';
import { YbRedPacketBuffTips } from './YbRedPacketBuffTips';

beforeEach(() => testScreens());

/**
 * The cast reaches the protected fill without opening the tip. Line breaks turn into dots before
 * the other tags are removed, or the lines would run together.
 */
const read = (tip: SpecialElixirBuffTips | YbRedPacketBuffTips): string => {
  (tip as unknown as { fill(): void }).fill();
  return tip.__labDesc.innerHTML.replaceAll('<br/>', ' · ').replace(/<[^>]*>/g, '');
};

test('each elixir of today tells what it does; the fourth strengthens what the third does', () => {
  const { SPECIALELIXIR1, SPECIALELIXIR2, SPECIALELIXIR3, SPECIALELIXIR4 } = SPECIALITEM;
  // Four different amounts, so that a mixed-up elixir or factor changes the text.
  const amounts = { [SPECIALELIXIR1]: { amount: 1 }, [SPECIALELIXIR2]: { amount: 2 }, [SPECIALELIXIR3]: { amount: 3 }, [SPECIALELIXIR4]: { amount: 4 } };
  Object.assign(Logics.itemLogic, { specialElixirInfo: amounts });
  expect(read(new SpecialElixirBuffTips())).toBe('Công +1% · HP +4% · Sát thương Pháp Bảo +35% · Bạo kích Pháp Bảo +20%');
});

test('the time that a status still has runs down from the first look on; one that is renewed as it was lasts longer', () => {
  const line = { id: 1, value: 1, nick: '', needLoop: true, time: 60 };
  const now = vi.spyOn(Common.timMgr, 'serverTime', 'get');
  // The first look fixes the end at 60 seconds. After 25 seconds 35 are left, and after 61 it
  // stays at 0 instead of going below. The clock is set before each reading.
  const left = [0, 25_000, 61_000].map((ms) => (now.mockReturnValue(1e12 + ms), secondsLeft(line)));
  const renew = (): void => Logics.statusLogic.onStatusAction({ id: StatusAct.add, roleId: 9, infos: [[21, 1, 30_000, 1, 1, 0]] });
  renew();
  // Taken once and kept: the same line must show the new end after the second renewal.
  const own = lineOf(Logics.statusLogic.getStatus(9, 21)!);
  // The status was renewed at 61 seconds for 30, so at 81 seconds 10 are left; renewing it again
  // brings back 30.
  now.mockReturnValue(1e12 + 81_000);
  left.push(secondsLeft(own));
  renew();
  left.push(secondsLeft(own));
  now.mockRestore();
  expect(left).toEqual([60, 35, 0, 10, 30]);
});

test('the time left runs down in the tip that a player looks at', async () => {
  vi.useFakeTimers();
  // The status itself is the content here, so no target is needed to find it.
  const tip = stage.addChild(assign(new Bufftips(), { _content: { id: 7, value: 1, nick: 'a', desc: 'b', needLoop: true, time: 60 } as never }));
  // Two seconds let the one-second timer fire between readings, so the two texts must differ.
  const read = async (): Promise<string> => (await passAll(2000), tip.__labLabel.innerHTML);
  expect(await read()).not.toBe(await read());
  tip.destroy();
  vi.useRealTimers();
});

test('seconds run down in the list of statuses, too; icons that move up show what has moved up with them', async () => {
  vi.useFakeTimers();
  // Each row has a rid, as a status without one gets no icon.
  Object.assign(Game.jsons, { buff: Object.fromEntries([21, 22, 23].map((id) => [id, { id, rid: id, name: `S${id}` }])) });
  // The url is the id itself, so the skins read later tell which status each icon shows.
  Object.assign(Common.cacheMgr, { getIconTexture: (id: number) => ({ url: `${id}` }), clearIconTexture: () => undefined });
  const row = stage.addChild(new BuffListRender());
  row.dataSource = assign(new RenderData(), { param2: { id: 21, value: 1, nick: '', needLoop: true, endsAt: Common.timMgr.serverTime + 30_000 } });
  const left = async (): Promise<string> => (await passAll(2000), row.__txtTime.innerHTML.replace(/<[^>]*>/g, ''));
  expect(await left()).not.toBe(await left());
  row.destroy();
  const [who, change] = [
    9,
    (id: number, ...types: number[]) => Logics.statusLogic.onStatusAction({ id, roleId: 9, infos: types.map((type) => [type, 1, 0, 0, 1, 0]) }),
  ];
  const icons = stage.addChild(new BuffIcons(3));
  const shown = async (): Promise<string[]> => (await passAll(200), icons.children.map((icon) => (icon as Image).skin));
  change(StatusAct.add, 21, 22, 23);
  icons.show(who);
  const before = await shown();
  // With 21 gone, the first two icons are reused for 22 and 23 and must change their pictures; the
  // third leaves the row.
  change(StatusAct.remove, 21);
  expect([before, await shown()]).toEqual([['21', '22', '23'], ['22', '23']]);
  icons.destroy();
  vi.useRealTimers();
});

test('the more red packets somebody has opened today, the more experience they bring', () => {
  // Without this the tip would tell that no packet was opened, whatever the count.
  vi.spyOn(Logics.commonLogic, 'redPacketBuffIsActive').mockReturnValue(true);
  const told = [1, 2, 3].map((count) => {
    Logics.commonLogic.ybRedPacketUseCount = count;
    return read(new YbRedPacketBuffTips());
  });
  expect(told).toEqual([5, 8, 10].map((percent) => `Lì xì KNB: EXP +${percent}%`));
});

test('what a channel and a platform add to the experience: grey is what he lacks', () => {
  const [lacked, had] = ['#a4a4a4', '#6bff1b'];
  // The key is 1000 * 1 + 3, from the platform and pf set below.
  Object.assign(Game.jsons, { mixweiduan: { 1003: { id: 1003 } } });
  Object.assign(Game.webParam, { platform: 1, pf: '3', isWeiduan: 0 });
  // A new tip for each call, so no text is left over from the call before.
  const rows = (tip = new YbRedPacketBuffTips()): unknown[] => {
    read(tip);
    return [tip.__labDesc1, tip.__labDesc2].flatMap(({ innerHTML }) =>
      innerHTML ? [`${/EXP \S+%/.exec(innerHTML)} ${innerHTML.includes(had) ? had : lacked}`] : [],
    );
  };
  expect(rows()).toEqual([`EXP +5% ${lacked}`]);
  // An empty pf looks up 1000, which the table lacks. The client's row goes, although isWeiduan is
  // now set, and the platform's stands first.
  Object.assign(Game.webParam, { pf: '', isWeiduan: 1 });
  Logics.commonLogic.showPlatFormBuff = true;
  // Levels on both sides of each step: 1 is still grey, 2 and 5 give 5%, 6 and 8 give 8%, 9 gives
  // 10%.
  const told = [1, 2, 5, 6, 8, 9].map((level) => {
    Game.player.playerSuperPlayLevel = level;
    return rows().join();
  });
  expect(told).toEqual([`EXP +5% ${lacked}`, ...[5, 5, 8, 8, 10].map((percent) => `EXP +${percent}% ${had}`)]);
});

test('a survived tribulation tells what it has brought; a card for more drops works until midnight', () => {
  // Level 2 reads row 10 * (2 - 1) + 1 = 11; row 1 is there to show up a wrong block. What follows
  // "~" is not shown, and two privileges leave the other lines empty.
  Object.assign(Game.jsons, { windthunderswordprilev: { 1: { cpri: 'a~1' }, 11: { cpri: 'EXP nhận thêm 4%~2-400*Bạc nhận thêm 2%~1-200' } } });
  Logics.commonLogic.thunderLev = 2;
  const told = [0, 1].map((cards) => {
    vi.spyOn(Logics.itemLogic, 'checkItemCountInPackage').mockReturnValue(cards);
    vi.spyOn(Common.timMgr, 'serverTime', 'get').mockReturnValue(1e12);
    // 3,725,000 ms are 1 hour, 2 minutes and 5 seconds, the 01:02:05 expected below.
    vi.spyOn(Common.timMgr, 'getTomorrowTime').mockReturnValue(1e12 + 3_725_000);
    const tip = new SarnetTequanTips();
    tip['fill']();
    return [tip.__tianjie, tip.__pri1, tip.__pri2, tip.__pri3, tip.__diaolv, tip.__card]
      .map(({ innerHTML }) => innerHTML.replace(/<[^>]*>/g, ''))
      .filter(Boolean);
  });
  vi.restoreAllMocks();
  const brought = ['Cấp Thiên Kiếp: 2', 'EXP nhận thêm 4%', 'Bạc nhận thêm 2%'];
  expect(told).toEqual([
    [...brought, 'Tỷ lệ rơi đồ: bình thường', 'Chưa có Thẻ Tỷ Lệ Rơi'],
    [...brought, 'Tỷ lệ rơi đồ: tăng gấp đôi', 'Thẻ Tỷ Lệ Rơi còn: 01:02:05'],
  ]);
});

test('beside a light that holds blows off stands what of it he has himself, red while that is too little', () => {
  const { commonLogic, targetLogic } = Logics;
  vi.spyOn(DialogUtils, 'leadsSomewhere').mockReturnValue(true);
  const open = vi.spyOn(DialogUtils, 'show').mockReturnValue(null);
  Game.jsons.monstertype = { 31: { id: 31, param2: 3 } };
  // Made from the prototype, it counts as an NpcMonster without running the constructor; its type
  // id points at the row that asks for level 3.
  vi.spyOn(targetLogic, 'target', 'get').mockReturnValue(Object.create(NpcMonster.prototype, { typeId: { value: 31 } }) as NpcMonster);
  const told = [2, 3].map((level) => {
    vi.spyOn(commonLogic, 'getHolyLightLev').mockReturnValue(level);
    const view = stage.addChild(new BuffRechargeTipView());
    view.data = { buffId: 901, isAchieveShowCondition: true };
    const { innerHTML } = view.__lblLev;
    // Clicked while the offer stands, before the next data withdraws it; hence one call to show
    // for each level.
    view.event(Events.click);
    view.data = { buffId: 901, isAchieveShowCondition: false };
    const isGone = !view.__imgTip.visible;
    view.destroy();
    return [innerHTML.replace(/<[^>]*>/g, ''), innerHTML.includes('#ff0000'), isGone];
  });
  expect([told, open.mock.calls]).toEqual([[['2/3 cấp', true, true], ['3/3 cấp', false, true]], [[GameFunNumber.GODRIDE], [GameFunNumber.GODRIDE]]]);
  vi.restoreAllMocks();
});

// The cases follow the order of the offers: the first recharge, then the first soul skill that is
// lacking, then nothing.
test.each([
  { who: 'has recharged nothing', isFirst: true, skills: 0, picture: 'sx1', leads: GameFunNumber.SHOUCHONGHAOLI },
  { who: 'has no soul that helps', isFirst: false, skills: 0, picture: 'sx2', leads: GameFunNumber.MOHUNDEITYSKILL },
  { who: 'has the first of them', isFirst: false, skills: 4, picture: 'sx3', leads: GameFunNumber.MOHUNDEITYSKILL },
  { who: 'has both', isFirst: false, skills: 5, picture: undefined, leads: undefined },
])('what is offered beside a status leads to what its picture shows: $who', ({ isFirst, skills, picture, leads }) => {
  vi.spyOn(DialogUtils, 'leadsSomewhere').mockReturnValue(true);
  const open = vi.spyOn(DialogUtils, 'show').mockReturnValue(null);
  // The player has each skill up to the given place: 4 covers the first of the two, 5 both, 0
  // neither.
  vi.spyOn(Logics.commonLogic, 'getDemonSoulSkill').mockImplementation((_group, place) => place <= skills);
  const view = stage.addChild(new BuffRechargeTipView());
  view.data = { buffId: 7, isAchieveShowCondition: false };
  // Another status has its own.
  for (const [buffId, isOther] of [[7, isFirst], [8, !isFirst]] as const) Common.evtMgr.dispatch(ModuleEvent.onShowHaoLiBuffTip, isOther, buffId);
  // Comes after the event for status 8, which carries the opposite flag and must have changed
  // neither picture nor target.
  view.event(Events.click);
  const { skin, visible } = view.__imgTip;
  expect([visible ? /sx\d/.exec(skin)?.[0] : undefined, open.mock.lastCall?.[0]]).toEqual([picture, leads]);
  view.destroy();
  vi.restoreAllMocks();
});

test('on a phone the list of statuses goes with a press anywhere else; its own icons open and close it', () => {
  vi.useFakeTimers();
  // Set before the list opens, as it listens for presses outside only if it is enabled on a phone.
  stage.onMobile = true;
  const [icons, ground] = [stage.addChild(new Sprite()), stage.addChild(new Sprite())];
  const list = Common.dlgMgr.open(BuffListDialog, [[null], 'buff', [icons]]);
  pass(500);
  // The ground comes last because its press closes the list; the list itself and its opener must
  // leave it open. Each press is sent before isPopup is read.
  const stays = [list.__list, icons, ground].map((target) => (stage.event(Events.mouseDown, { target }), list.isPopup));
  stage.onMobile = false;
  vi.useRealTimers();
  expect(stays).toEqual([true, true, false]);
});
