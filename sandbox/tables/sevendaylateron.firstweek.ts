/*
 * Sets up what opens with a server's first seven days and what runs weekly after a merger. Short
 * lists of tuples and targets become rows by place, and activity() joins them with their headers.
 * The cards borrow both condition and words from the first-week conditions, so those have to be
 * loaded first. The merger's power goals ask for a recharge from the tenth on: 2000 power there
 * also needs 10 and gives 5 coins' worth of items plus 100 of item 5.
 */
import { OpenType } from '#game/activity/activityKinds';
import { TargetContent } from '#game/activity/targets';
import { numbers } from '#game/data/numbers';
import { StrikeContent } from '#modules/bwstrike/contents';
import { TransferContent } from '#modules/hefuactchuangong/contents';
import { TRANSFER } from '#modules/hefuactchuangong/transfer';
import { StartContent } from '#modules/opstartactbuydirect/contents';
import { SameNameContent } from '#modules/xianmeng/contents';
import { rows as conditions, weekCondition } from './conditionalunlocking.firstweek';
import { activity, byDay } from './sevendaylateron';
import { lookStone } from './skinunreal';

/**
 * The merger's goals take first + 1 and first + 2; the packs take product + 1 to product + 6 by
 * place.
 */
const { activity: first, product } = numbers.firstWeek;
/**
 * Server days 1 to 7, spread into the headers so that the cards, packs and stages open and close
 * together.
 */
const firstWeek = { opentype: OpenType.serverDays, openvalue: '1-7' };
/** Power to be gained; the last three ask for a recharge too. */
const ascent = [500, 1000, 2000, 5000, 10_000, 20_000, 50_000, 100_000, 200_000, 2000, 20_000, 200_000];

/**
 * Day, kind of condition and gift. Each pair of kind and day must have a row among the conditions,
 * because its desc is read without a check. Day 4 has no card.
 */
const cards = [[1, 'level', '980000761*5,980000715*20'], [2, 'power', '980000930*2,980000715*30'], [3, 'worn', '980000930*3,980000761*10'], [5, 'veryActive', '980000930*5,5*128']] as const;
/**
 * Price and gift; place decides the rest. The first three have background 1, the others background
 * 2 and a further picture. The 198K pack (i = 3) gets product + 4, img_bg2 and img_pack4.
 */
const packs = [[6, '980000715*30,980000761*5'], [30, '980000715*60,980000761*15,980000930*3'], [68, '980000761*30,980000930*8,950001005*1'], [198, '980000930*20,950001025*2,980000761*60'], [328, `${lookStone(203)}*3,980000930*30,980000761*80`], [648, `${lookStone(102)}*3,980000930*60,950001006*2`]] as const;

/** What goes with a server's first days: four cards, and the first stage of its opening; and what goes with a merger. */
export const rows = {
  ...activity('BWSTRIKE', 296, { name: 'Bí Tịch Tập Kích', contenttype: StrikeContent.cards, ...firstWeek }, cards.map(([day, kind, items]) => {
    // The same condition that the first-week task of this kind and day uses, so card and task are
    // fulfilled together.
    const condition = weekCondition(kind, day);
    // In a card openvalue holds the condition's id, not a span of days as in the header; the day
    // is in condition1.
    return { items, condition1: String(day), openvalue: String(condition), desc: conditions[condition].desc };
  })),

  ...activity('OPSTARTACT', 398, { name: 'Gói Khai Mở', contenttype: StartContent.packs, ...firstWeek }, packs.map(([price, items], i) => ({
    items, condition: String(price), condition2: String(product + 1 + i), name: `Gói ${price}K`, giftcondition: `img_bg${i < 3 ? 1 : 2}`, coupon: `img_pack${i + 1}`, ...(i >= 3 && { giftcondition2: 'img_desc1' }),
  }))),
  ...activity('OPSTARTACT', 399, { name: 'Mục Tiêu Nguyên Thần', desc: 'Nuôi Nguyên Thần lớn dần, mỗi bước một phần quà.', contenttype: TargetContent.stage, infotype: 1, ...firstWeek }, [1, 3, 5, 8, 12].map((condition, i) => (
    { condition: String(condition), items: `980000930*${2 + 2 * i},980000715*${20 + 20 * i}`, desc: `Pháp Thánh đạt Bậc ${condition}` }
  ))),
  ...activity('OPSTARTACT', 400, { name: 'Sôi Nổi Khai Mở', desc: 'Mỗi ngày sôi nổi, mỗi ngày có quà.', contenttype: TargetContent.stage, infotype: 1, infomodel: 'Sôi Nổi hôm nay: %1', limittype: byDay, ...firstWeek }, [30, 60, 90, 120].map((condition, i) => (
    { condition: String(condition), items: ['980000715*15', '980000761*5', '980000930*1', '980000930*2,5*20'][i], desc: `Sôi Nổi đạt ${condition}`, limittype: byDay }
  ))),

  // After a merger.
  ...activity('HEFUACT', TRANSFER, { name: 'Truyền Công', contenttype: TransferContent.transfer, opentype: OpenType.weekly }, []),
  ...activity('HEFUACT', first + 1, {
    name: 'Phi Thăng Lực Chiến', desc: 'Lực chiến tăng từ khi sự kiện mở đều được tính. Mốc hào hoa cần Trợ Lực thêm.', contenttype: TargetContent.power, contentvalue: 'recharged', infotype: 1, infomodel: 'Đã tăng: %1', opentype: OpenType.weekly,
  }, ascent.map((condition, i) => ({
    condition: String(condition), items: i < 9 ? `980000715*${20 + 10 * i},980000761*${2 + i}` : `980000930*${5 * (i - 8)},5*${100 * (i - 8)}`, ...(i >= 9 && { condition1: String([10, 30, 60][i - 9]) }),
  }))),
  ...activity('HEFUACT', first + 2, { name: 'Cùng Họ Một Nhà', contenttype: SameNameContent.members, opentype: OpenType.weekly }, [2, 3, 5, 8].map((condition1, i) => (
    { condition1: String(condition1), items: ['980000761*10', '980000930*3', '980000930*5,5*88', '980000930*10,5*188'][i] }
  ))),
};
