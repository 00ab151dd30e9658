import { assign } from '#engine/assign';
import { xianMengModule } from './XianMengModule';
import { Item } from '#game/items/Item';
import { gangMembers } from '#game/net/OtherRecords';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { GangRedInfo } from './BangRedPackModule';
import { redPacket } from './RedPackRecords';
import { gangInfo, gangResult } from './XianmengRecords';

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

/** How else they may stand. */
export const states: ScreenStates = {
  XianMengBoxDialog: {
    'two call for help': () => void assign(xianMengModule.boxes, { inviteZanTemp: { 7: ['2', '7', 'Mộc Thanh Y'], 8: ['2', '8', 'Diệp Cô Tinh'] } }),
    'a box is open': () => void assign(xianMengModule.boxes, { openBoxTime: 1, currBoxType: 2 }),
  },
  XianMengTypeBoxDialog: { 'his own box': () => ({ type: 2 }) },
};
