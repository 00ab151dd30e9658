/*
 * Builds the rows of a planting festival, from the shared planting count and recharge steps to
 * daily gifts, hunting, a spending race and a tree that grows. Most reward lists are short tuples
 * of a threshold and its items, mapped into rows whose thresholds become strings, because the
 * condition column holds text. What a step counts is named on the main row by contentvalue, such
 * as 'killed' or 'spent', and not on the rewards. The hunt marks both its main row and its rewards
 * as daily, while the spending steps carry no limit and so run on.
 */
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { FestivalContent } from '#game/activity/festivals';
import { TargetContent } from '#game/activity/targets';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { TreeContent } from '#modules/treeplantday/contents';
import { activity, byDay } from './sevendaylateron';

/**
 * Base for the tree at 70 and the draw steps at 71; the other activities here have fixed ids. The
 * tree's eight small steps take their gift by i % 4, so the steps of 3 and 20 kills bring the same
 * one. The draw steps mix two kinds: 5, 15 and 30 are daily, while 10 to 200 have no limittype and
 * count over the whole festival.
 */
const first = numbers.festivals.activity;
/**
 * Shared by the recharge, hunting and spending steps, which differ by contentvalue alone.
 */
const plain = 1;
/**
 * Content type of the daily gifts. Here the lower price stands in condition: the second gift has
 * 60 there and 120 in condition2, and its text promises 60 KNB to card holders. The shops of other
 * events put the lower number in condition2, so rows can't be copied between them unchanged.
 */
const gifts = 2;
/**
 * Ranking that the spending race reads its standings from. The race's conditions are places or
 * ranges of places, from '1' to '11-20', and must stay without gap or overlap.
 */
const spentRank = 126;

/** The tree-planting days: recharging, the gift of the day, spending, hunting. */
export const rows = {
  ...activity('TREEPLANTDAY', 303, {
    name: 'Cùng Nhau Trồng Cây', desc: 'Mỗi cây bạn trồng được tính cho bạn và cho cả máy chủ.', contenttype: FestivalContent.planting, infotype: 1, infomodel: 'Bạn: %1 · Tất cả: %2', opentype: 1,
  }, [{
    items: '990000091*1|990000090*1', condition: '3,10,30|10,50,200', items1: '980000715*20|980000761*10|980000930*5', items2: '960000601*40|980000761*20|146705000*1',
  }]),

  ...activity('TREEPLANTDAY', 304, {
    name: 'Tích Lũy Nạp', desc: 'Nạp đủ mỗi mốc trong lễ hội là nhận quà. Quà giữ đến hết lễ hội.', contenttype: plain, contentvalue: 'recharged', infotype: 2, infomodel: 'Đã nạp: %1K Xu', opentype: 1,
  }, [
    [5, '980000715*20,960000601*20'], [10, '980000761*5,980000715*50,980000299*2'], [30, '980000761*15,980000930*3,980000299*5'], [100, '980000930*12,980000761*50,146705000*1'],
  ].map(([condition, items]) => ({ condition: String(condition), items: String(items), conditiontype: OTHERSYSTEMTYPE.RMB, desc: `Nạp đủ ${condition}K Xu` }))),

  ...activity('TREEPLANTDAY', 305, {
    name: 'Quà Vườn Mỗi Ngày', desc: 'Mỗi ngày một món, qua nửa đêm lại có.', contenttype: gifts, infotype: 1, param1: `button|${GameFunNumber.VIP_CARD}|Xem thẻ`, opentype: 1,
  }, [
    { condition: '100', items: '990000091*5,960000601*30', limittype: byDay, desc: 'Giỏ giống cây' },
    { condition: '60', condition2: '120', giftcondition: '1', items: '990000090*2', limittype: byDay, num: 3, desc: 'Phân bón · Thẻ Bạc còn 60 KNB' },
    { condition: '120', giftcondition: '5', giftcondition2: '10', items: '980000930*5', limittype: byDay, desc: 'Chậu ngọc · nạp 10K Xu hôm nay' },
  ]),

  ...activity('TREEPLANTDAY', 306, {
    name: 'Trừ Sâu Diệt Yêu', desc: 'Yêu thú ngoài thành phá vườn. Hạ chúng để giữ mầm non.', contenttype: plain, contentvalue: 'killed', infotype: 1, infomodel: 'Đã hạ: %1', limittype: byDay, opentype: 1,
  }, [
    [5, '990000091*2,960000601*10'], [20, '990000091*5,980000715*15'], [60, '990000091*8,980000761*3'], [150, '980000930*1,980000761*8'],
  ].map(([condition, items]) => ({ condition: String(condition), items: String(items), limittype: byDay, desc: `Hạ ${condition} yêu thú hôm nay` }))),

  ...activity('TREEPLANTDAY', 310, {
    name: 'Đua Tiêu Phí', desc: '', contenttype: TargetContent.race, contentvalue: 'spent', rank: spentRank, opentype: 1,
  }, [['1', '10', '980000930*10,980000761*50'], ['2', '5', '980000930*7,980000761*35'], ['3', '3', '980000930*5,980000761*25'], ['4-10', '1', '980000930*3,980000761*15'], ['11-20', '', '980000761*10']].map(([condition, condition1, items]) => ({ condition, condition1, items }))),

  ...activity('TREEPLANTDAY', 307, {
    name: 'Tích Lũy Tiêu Phí', desc: 'Tiêu KNB ở bất cứ đâu đều được tính.', contenttype: plain, contentvalue: 'spent', infotype: 1, infomodel: 'Đã tiêu: %1 KNB', opentype: 1,
  }, [
    [100, '980000715*20'], [500, '980000715*60,980000761*5'], [2000, '980000930*4,980000761*20'],
  ].map(([condition, items]) => ({ condition: String(condition), items: String(items), desc: `Tiêu đủ ${condition.toLocaleString('vi-VN')} KNB` }))),

  ...activity('TREEPLANTDAY', first + 70, {
    name: 'Vun Cây Tiên', desc: 'Trừ sâu và bón phân, cây lớn đến đâu có quà đến đó.', contenttype: FestivalContent.tree, contentvalue: 'killed', infotype: 1, opentype: 1,
  }, [
    ...[3, 6, 10, 15, 20, 30, 40, 60].map((condition, i) => ({ condition: String(condition), items: ['990000090*1', '980000715*15', '990000090*2', '980000761*3'][i % 4], desc: `Hạ ${condition} yêu thú` })),
    ...[20, 60, 150].map((condition, i) => ({ condition: String(condition), items: `980000930*${3 * (i + 1)},980000761*${10 * (i + 1)}` })),
  ]),
  ...activity('TREEPLANTDAY', first + 71, { name: 'Mốc Tầm Bảo', desc: 'Rút trong Tầm Bảo Vườn Tiên và Kho Báu Rễ Thần đều được tính.', contenttype: TreeContent.draws, contentvalue: 'drawn', infotype: 1, opentype: 1 }, [
    ...[5, 15, 30].map((condition, i) => ({ condition: String(condition), items: `980000715*${10 * (i + 1)},980000761*${2 * (i + 1)}`, limittype: byDay })),
    ...[10, 30, 60, 100, 200].map((condition, i) => ({ condition: String(condition), items: `980000930*${2 * (i + 1)},980000761*${5 * (i + 1)}`, desc: `Cả lễ rút ${condition} lần` })),
  ]),
};
