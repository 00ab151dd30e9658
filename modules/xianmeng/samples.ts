import { assign } from '#engine/assign';
import { listOf } from '#engine/counts';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { gangMembers } from '#game/net/OtherRecords';
import { sampleOnPhone } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { GangRedInfo } from './BangRedPackModule';
import { MOST_EARNED } from './MarketRecords';
import { redPacket } from './RedPackRecords';
import { XianmengEName } from './XianmengEName';
import { xianMengModule } from './XianMengModule';
import { gangInfo, gangResult, Post } from './XianmengRecords';

const guild = () =>
  gangInfo.make({
    id: 1001,
    name: 'LạcHồng',
    bossid: 7,
    bossname: 'Mộc Thanh Y',
    level: 3,
    exp: 640,
    member: 31,
    fightPower: 1_284_000,
    join: 10_030,
    position: 1,
    notice: 'Ai chưa ngủ được thì vào đây uống trà.',
  });
const member = () => ({
  ...gangMembers.fields.memberlist.zero[0],
  id: 7,
  name: 'Mộc Thanh Y',
  post: 1,
  level: 120,
  realm: 3,
  currCon: 35,
  online: 1,
  lastlogouttime: 0,
});

const opened = () => ({ idRed: 1, ucNum: 2, memberlist: [{ name: 'Diệp Cô Tinh', amount: 23 }, { name: 'Mộc Thanh Y', amount: 9 }] });

const good = () => ({ item: Item.fromTypeId(960000010), isGood: true, menu: { open() {}, close() {} } });

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  RedPackRender: sample(
    () => new GangRedInfo(redPacket.make({ idRed: 1, name: 'Mộc Thanh Y', ucType: 1, ucTotalNum: 10, ends: 20_991_231_000_000, blessing: 'Ngủ ngon nhé!' })),
  ),
  RedPackResultDialog: sample(opened),
  RedPackResultRender: sample(() => 1),
  RedPackTipsDialog: sample(() => 1),
  ResultRender: sample(() => opened().memberlist[0]),
  XianmengBoxBtnRender: sample(() => ['2', '7', 'Mộc Thanh Y']),
  XianmengBoxRender: sample(() => 1),
  XianMengTypeBoxDialog: sample(() => ({ type: 1, userid: 7, name: 'Mộc Thanh Y' })),
  XianmengSginAwardDialog: sample(() => ({ id: 1 })),
  XianmengSignRender: sample(() => ({ id: 1, words: '', have: 4, need: 3, prize: '4*100', isTaken: false, take() {} })),
  XianMengMarketRender: sample(good),
  XianMengMarketSelectDialog: sample(() => [good().item]),
  XianMengMarketSelectRender: sample(() => ({ item: good().item, chosen: new Set() })),
  XianmengWareHouseGiveDialog: sample(() => 1),
  XianmengWareHouseGiveRender: sample(() => ({ id: 7, time: 2, itemId: 1 })),
  XianmengWareHouseItemRender: sample(() => good().item),
  XianmengWareHouseRankRender: sample(() => ({ id: 7, time: 2, rank: 1, dmg: 12_000 })),
  XianmengWareHouseRender: sample(() => '1>20261224151100>Mai>Lan>960000010'),
  XianmengCreateDialog: sample(() => 'LạcHồng'),
  XianmengEntryRender: sample(() => ({ funid: 61003 })),
  XianmengJoinRender: sample(() => ({ info: guild(), no: 1, show: false })),
  XianmengMemberRender: sample(member),
  XianmengResultRender: sample(() => gangResult.make({ ucType: 3, dwTime: 2_612_241_511, szName: 'Diệp Cô Tinh', szName2: 'Mộc Thanh Y', ucPost: 2 })),
};

const { bangRedPack, boxes, merging, sign, warehouse } = xianMengModule;
const helpers = ['Diệp Cô Tinh', 'Mộc Thanh Y'];

/** The player stands elsewhere in his guild. */
const as = (post: number) => () => {
  const { id } = Game.player;
  const { myXianmengMembers: members } = xianMengModule;
  assign(xianMengModule, { myXianmengMembers: { ...members, [id]: { ...members[id], post } } });
};

/** Since the morning, for days, for months. */
function away(): void {
  const since = [20_260_311_050_000, 20_260_303_050_000, 20_251_101_050_000];
  const members = Object.values(xianMengModule.myXianmengMembers).map((one, i) =>
    one.id === Game.player.id ? one : { ...one, online: 0, lastlogouttime: since[i % 3] },
  );
  assign(xianMengModule, { myXianmengMembers: Object.fromEntries(members.map((one) => [one.id, one])) });
}

/** Without the silver card: a packet of paper stays shut, one of silk he has opened; two more are gone, one ended, one emptied. */
function packets(): void {
  const make = (idRed: number, ucType: number, name: string, ends = 20_991_231_000_000) =>
    [idRed, new GangRedInfo(redPacket.make({ idRed, ucType, name, ucTotalNum: 5 + idRed, ends, blessing: `Chúc ${name}` }))] as const;
  assign(Logics.vipCardLogic, { hasCard: () => false });
  assign(bangRedPack, {
    openTimes: 3,
    refPackAward: 0,
    redPackList: new Map([make(1, 1, 'Mai'), make(2, 3, 'Lan'), make(3, 2, 'Cúc', 20_260_101_000_000), make(4, 2, 'Đào')]),
    redPackInfoList: new Map([[2, 4], [4, 9]]),
  });
}

/** What the player asks for as the window opens has come. */
const answered = (): void => frames.once(1, warehouse, () => Common.evtMgr.dispatch(XianmengEName.onGetGiveInfo));

const gifts = (left: number): void => {
  assign(warehouse, { warehouseAllGiveTime: { [Game.player.id]: left } });
  answered();
};

const fights = (): void => {
  const ids = Object.keys(xianMengModule.myXianmengMembers).map(Number);
  const all = ids.map((id, i) => ({ id, time: i % 3, rank: ids.length - i, dmg: 12_000 * (i + 1) }));
  assign(warehouse, {
    warehouseAllGiveTime: Object.fromEntries(all.map(({ id, time }) => [id, time])),
    warehouseGiftInfo: Object.fromEntries(all.map((one) => [one.id, one])),
  });
  answered();
};

/** All guilds have come. */
const guildsWith =
  (myXianmengId: number, count = 3) =>
  () => {
    const all = listOf(count, (i) => i + 1).map((i) => ({
      ...guild(),
      id: 1000 + i,
      name: `Hội ${i}`,
      position: i,
      level: 4 - i,
      member: 10 * i,
      fightPower: 1_000_000 * i,
    }));
    assign(xianMengModule, { myXianmengId, xianMengList: all, queryAll() {} });
  };

/** How else they may stand. */
export const states: ScreenStates = {
  XianMengBossDialog: {
    'half of its life is left, and no fight': () =>
      void assign(xianMengModule.boss, { getCurrBossLifeProgress: () => 113, getDuplicateDifficulty: () => 3, bossLeftFightTime: 0 }),
  },
  XianMengBoxDialog: {
    'two call for help': () => void assign(boxes, { inviteZanTemp: { 7: ['2', '7', 'Mộc Thanh Y'], 8: ['2', '8', 'Diệp Cô Tinh'] } }),
    'a box is open': () => void assign(boxes, { openBoxTime: 1, currBoxType: 2 }),
    'nobody has come yet': () => void assign(boxes, { openBoxTime: Common.timMgr.serverTime + 25 * 60_000, currBoxType: 3, inviteTime: 1 }),
    'two help with a box': () => void assign(boxes, { openBoxTime: Common.timMgr.serverTime + 25 * 60_000, currBoxType: 3, showName: helpers }),
  },
  XianMengTypeBoxDialog: {
    'his own box': () => {
      assign(boxes, { currBoxType: 2 });
      return { type: 2 };
    },
    'two have helped with his box': () => {
      assign(boxes, { currBoxType: 3, showName: helpers });
      return { type: 2 };
    },
  },
  XianmengResultView: {
    'he has read it before': () => void assign(xianMengModule, { gangResult: { 1: gangResult.make({ ucType: 1, szName: 'Mai' }) }, eventCount: 1 }),
  },
  XianMengRedPackDialog: { 'three paper packets are opened': packets },
  XianMengMarketDialog: {
    'nothing to sell': () => void assign(xianMengModule.market, { getCanCellEquip: () => [] }),
    'on a phone': () => sampleOnPhone(),
    'he can earn one more today': () => void assign(xianMengModule.market, { hasGetNum: MOST_EARNED - 1 }),
    'he can earn no more today': () => void assign(xianMengModule.market, { hasGetNum: MOST_EARNED }),
  },
  XianmengSignDialog: {
    'he has signed in': () => void assign(sign, { currSgin: 1, gangSginNum: 7, boxFlot: 2 }),
    'all chests are open': () => void assign(sign, { currSgin: 1, gangSginNum: 50 }),
  },
  XianmengWareHouseGiveDialog: {
    'whom to give': () => {
      fights();
      return 1;
    },
  },
  XianmengWareHouseMzBossDialog: { 'nobody has fought': answered, 'all have fought': fights },
  XianmengWareHouseDialog: {
    'a member may take': () => {
      as(Post.member)();
      gifts(1);
    },
    'a member has had enough': () => {
      as(Post.member)();
      gifts(0);
    },
    'a log': () => void assign(warehouse, {
      warehouseAllGiveTime: {},
      warehouseGiveLogs: [1, 2, 3].map((kind) => `${kind}>2026122415110${kind}>Mai>Lan>96000001${kind}`),
    }),
  },
  XianmengInfoPanel: {
    'nobody may be sent away yet': () =>
      void Object.defineProperty(xianMengModule, 'protectedForMs', { value: 7_400_000, enumerable: true, configurable: true }),
    'a deputy': as(Post.deputy),
    'an elder': as(Post.elder),
    'a member': as(Post.member),
  },
  XianmengMemberPanel: { 'a deputy looks': as(Post.deputy), 'all others are away': away },
  XianmengJoinPanel: { 'his own among others': guildsWith(1002), 'without a guild': guildsWith(0), 'more than a page': guildsWith(1002, 9) },
  XianmengMergePrizeDialog: {
    'his guild has won': () =>
      void assign(merging, { bestXianmengName: 'LạcHồng', mergePrize: 0, mergeGangActTime: () => Common.timMgr.serverTime + 50 * 3_600_000 }),
    'he has its prize': () => void assign(merging, { bestXianmengName: 'LạcHồng', mergePrize: 1 }),
  },
};
