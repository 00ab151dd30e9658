/*
 * Turns short tuples of price, items and name into the rows of the pack activities. packs() gives
 * each tuple its price and product number, bothWays() adds a price in KNB summed from worth, on()
 * sets the server days, and activity() joins rows and header. Activities whose rows need other
 * columns write them out themselves. The tables are computed while the module loads, so the price
 * list and the helpers have to stand before rows. Items are written as "item*amount" joined by
 * commas, the form that rewardsOf() takes apart for the sum.
 */
import { OTHERSYSTEMTYPE } from '#game/activity/activityKinds';
import { OfferContent } from '#game/activity/offers';
import { RechargeContent } from '#game/activity/recharges';
import { numbers } from '#game/data/numbers';
import { rewardsOf } from '#game/items/rewards';
import { PackContent } from '#modules/giftpacks/contents';
import { rareBeastItems, rareBeasts, shardOf } from '../rareBeasts';
import type { ActivityRow } from '../server/activities';
import { starItemOf, treasureFacts, treasureItems } from '../treasures';
import { activity } from './sevendaylateron';

/**
 * Offsets from this base are shared out by hand: 0 to 5, 7 to 12 and 18 are used here, and the
 * golden body stages take 14 to 17. Since product numbers are 100 times the activity's id plus the
 * row, two activities with one id would share products as well.
 */
const { activity: first } = numbers.giftPacks;
/**
 * Starts a run of four ids, subsidies to subsidies + 3, that ends right before cores, so a fifth
 * would collide. The first subsidy is free and is row 1; the paid ones therefore number their
 * products from 2, and conditiontype2 names the row before. The 18K pack is row 3 and names row 2.
 */
export const subsidies = first + 1;
/**
 * Its eight packs can be had for money or KNB. The first costs 6K Xu, or 45 KNB for 15 star items
 * at 3 each; the second costs 18K Xu, or 40 * 3 + 2 * 10 = 140 KNB.
 */
export const cores = first + 5;
/** From this day of the server on another rare beast is sold. */
export const secondBeastFrom = 12;

/** "1-3": on these days of the server's life. */
const on = (openvalue: string): Partial<ActivityRow> => ({ opentype: 2, openvalue, infotype: 2 });
/**
 * Kept as text because it goes straight into item lists; as a key of worth it is the same property
 * as the number. The skill packs choose it by place together with its amount: way 0 has 100 a
 * step, so its third step holds 300.
 */
const stones = '980000715';
/**
 * In the subsidies the amount is twice the price, so 18K brings 36 of these and 90 stones. The
 * skill packs of way 1 hold 20 a step: step 2 has 40, which with 40 lessons at 15 makes 1200 + 600
 * = 1800 KNB.
 */
const pills = '980000761';
/**
 * Only subsidies above 40K hold these, a sixth of the price rounded down: 50K brings 8, while 30K
 * brings none.
 */
const coins = '980000930';
/**
 * The lesson here is the beasts' own, worth 10 KNB; the treasures have another under
 * treasureItems.lesson, worth 15. Both names occur in the packs below, and mixing them would
 * change the gift and the KNB price alike.
 */
const { star, breaking, lesson } = rareBeastItems;

/**
 * Without num a pack gets 1. Place in the list makes the product number: the third pack of 311 is
 * 100 * 311 + 3 = 31103, so inserting or moving a pack gives those after it other products, and
 * new ones belong at the end. Keys in more are spread last and win over the tuple. A pack for
 * bothWays() may hold only items that worth lists: for another one the lookup gives undefined and
 * the whole KNB sum becomes NaN. Item 980000299, for one, is not listed.
 */
type Pack = readonly [price: number, items: string, name: string, num?: number];

/** Packs for money; a product has the number of its row. */
const packs = (id: number, all: readonly Pack[], more: Partial<ActivityRow> = {}): Partial<ActivityRow>[] => all.map(([price, items, name, num = 1], i) => (
  { condition: String(price), condition1: String(100 * id + i + 1), items, name, num, ...more }
));

/** KNB for one of these, no more than the mall and the shops of other events ask. */
const worth: Readonly<Record<number, number>> = {
  [stones]: 4, [pills]: 30, [coins]: 30, [star]: 3, [breaking]: 55, [lesson]: 10, [treasureItems.lesson]: 15, [treasureItems.damage]: 25,
  ...Object.fromEntries(rareBeasts.map(({ id, color }) => [shardOf(id), 15 * (color - 1)])), ...Object.fromEntries(treasureFacts.map(([, color], i) => [starItemOf(i + 1), 50 * color])),
};

/** The same also for what they hold in KNB, mostly for who has a card. Money brings its own KNB besides. */
const bothWays = (id: number, all: readonly Pack[], giftcondition?: string): Partial<ActivityRow>[] => packs(id, all).map((row) => (
  { ...row, condition2: String(rewardsOf(row.items ?? '').reduce((sum, { item, num }) => sum + num * worth[item], 0)), giftcondition }
));

/**
 * Three waves share these five packs, and scale multiplies nearly all amounts while the prices
 * stay. At scale 2 the 18K pack brings 4 coins, 20 pills and 160 stones. The single 146705000 in
 * the last pack stays at one in each wave. The waves cover days 1 to 9 without a gap or an
 * overlap.
 */
const opening = (id: number, days: string, name: string, scale: number) => activity('OPENGIFTPACK', id, { name, desc: 'Mỗi gói đáng giá gấp ba số tiền bỏ ra, qua đợt này không bán lại.', contenttype: PackContent.packs, ...on(days) }, packs(id, [
  [6, `${pills}*${4 * scale},${stones}*${40 * scale}`, 'Quà Nhập Môn', 3], [18, `${coins}*${2 * scale},${pills}*${10 * scale},${stones}*${80 * scale}`, 'Quà Luyện Khí', 3],
  [38, `980000299*${scale},${pills}*${22 * scale},${stones}*${150 * scale}`, 'Quà Trúc Cơ', 2], [68, `${coins}*${9 * scale},${pills}*${40 * scale},960000601*${120 * scale}`, 'Quà Kết Đan', 2],
  [98, `146705000*1,${coins}*${12 * scale},${pills}*${60 * scale}`, 'Quà Nguyên Anh', 3],
]));
/**
 * Here the prices and amounts are fixed and only the main item changes: 10, 25 and 50 of best. It
 * must be text, so numeric items pass through String() first. The spans take over on day 10, where
 * the opening waves end, and run three days each up to day 21.
 */
const rotating = (id: number, days: string, name: string, best: string) => activity('LOOPGIFTPACK', id, { name, desc: 'Vài ngày đổi một đợt, mỗi đợt một món chủ lực.', contenttype: PackContent.packs, ...on(days) }, packs(id, [
  [30, `${best}*10,${stones}*100`, 'Gói Nhỏ', 3], [68, `${best}*25,${pills}*30`, 'Gói Vừa', 3], [128, `${best}*50,${coins}*15,${pills}*50`, 'Gói Lớn', 2],
]));

/**
 * Takes a pack's place, counted from 0, and gives five shards of one of the beasts 101 to 105.
 * Places 5, 6 and 7 come round to 101, 102 and 103 again, so these three are in two of the eight
 * packs. The first four packs have num 2, enough for the ten shards that waking a beast takes.
 * From the third pack on breaking items are added by place: at 30K there are 60 star items and 2
 * breaking items.
 */
const beastOfDay = (place: number): string => `${shardOf(100 + (place % 5) + 1)}*5`;

/**
 * Where a row has no reduced price, its keys are left out instead of being set to zero: in the
 * choices a cheap of 0 spreads nothing, so the 220 row has neither condition2 nor giftcondition.
 * The beast and dragon packs carry their money price in openvalue or openvalue2 in place of
 * condition, so a reader must know the content type first. Outright beasts are priced by colour:
 * colour 3 costs 30K Xu, or 10 shards at 30, which is 300 KNB. Fragments run through treasures 3
 * to 6 with three steps each, twelve packs in that order.
 */
export const rows = {
  ...opening(311, '1-3', 'Quà Khai Mở', 1),
  ...opening(312, '4-6', 'Quà Tiến Bước', 2),
  ...opening(313, '7-9', 'Quà Vững Chân', 3),
  ...rotating(350, '10-12', 'Đợt Cường Hóa', '980000299'),
  ...rotating(353, '13-15', 'Đợt Dị Thú', String(star)),
  ...rotating(356, '16-18', 'Đợt Pháp Bảo', String(treasureItems.level)),
  ...rotating(359, '19-21', 'Đợt Linh Đan', coins),

  ...activity('FABAOGIFTPACK', 320, { name: 'Quà Trưởng Thành', desc: 'Đủ thứ để Pháp Bảo lớn nhanh.', contenttype: PackContent.treasures, ...on('5-12') }, packs(320, [
    [18, `${treasureItems.level}*20,${treasureItems.pill}*1`, 'Quà Luyện Bảo', 2], [68, `${treasureItems.level}*80,${treasureItems.lesson}*10`, 'Quà Dưỡng Bảo', 2], [128, `${treasureItems.level}*160,${treasureItems.lesson}*25,${treasureItems.damage}*10`, 'Quà Thành Bảo'],
  ])),
  ...activity('FABAOGIFTPACK', 322, { name: 'Quà Pháp Bảo', desc: 'Mỗi gói có mảnh của Pháp Bảo đang được mở bán.', contenttype: PackContent.treasures, ...on('5-12') }, packs(322, [
    [30, `S*2,${treasureItems.level}*20`, 'Quà Mảnh Nhỏ', 3], [98, `S*8,${treasureItems.level}*60,${treasureItems.lesson}*5`, 'Quà Mảnh Lớn', 2],
  ])),
  ...activity('WUKUGIFTPACK', 598, { name: 'Quà Vũ Khố', desc: 'Ba dòng binh khí, mỗi dòng hai gói.', contenttype: PackContent.armoury, ...on('8-14') }, packs(598, [
    [30, `${stones}*120,980000299*1`, 'Linh Phong I', 2], [98, `${stones}*400,980000299*4`, 'Linh Phong II', 2], [30, `${pills}*25,980000299*1`, 'Xích Tiêu I', 2],
    [98, `${pills}*80,980000299*4`, 'Xích Tiêu II', 2], [50, `${coins}*8,980000299*2`, 'Thiên Công I', 2], [198, `${coins}*35,980000299*8`, 'Thiên Công II', 1],
  ])),
  ...activity('KERUNHEAVENGIFT', 156, { name: 'Quà Thiên Thú', desc: 'Tám gói, mỗi gói 5 mảnh của một dị thú. Đủ 10 mảnh là đánh thức.', contenttype: PackContent.beasts, ...on('6-9') }, [6, 18, 30, 50, 68, 98, 128, 198].map((price, i) => ({
    name: `Thiên Thú ${i + 1}`, openvalue: String(price), openvalue2: String(15_600 + i + 1), num: i < 4 ? 2 : 1, items: `${beastOfDay(i)},${star}*${2 * price}${i > 1 ? `,${breaking}*${i}` : ''}`,
  }))),
  ...activity('LONGFENGIFT', first, { name: 'Long Phụng Trình Tường', desc: 'Rồng đi với phượng, quà đi thành đôi.', contenttype: PackContent.themed, ...on('12-15') }, ([
    [18, `${pills}*12,${stones}*80,960000601*50`, 'Song Hỷ'], [68, `${coins}*9,${pills}*36,${stones}*150,960000601*100`, 'Long Ngâm'], [128, `146705000*1,${coins}*14,${pills}*60,${stones}*300`, 'Phụng Minh'],
  ] as const).map(([price, items, name], i) => ({ name, openvalue2: String(price), condition1: String(100 * first + i + 1), items, num: 3 }))),
  ...activity('CHAOSHENZHIGOUACT', first + 7, { name: 'Mua Thẳng', desc: 'Không cần rút, không cần chờ: trả tiền là có.', contenttype: PackContent.direct, timetype: 1, ...on('3-') }, packs(first + 7, [
    [98, '146705000*1', 'Dải Ruy Băng'], [198, `980000299*10,${coins}*25`, 'Gói Chìa Khóa'], [328, `146705000*1,980000299*12,${coins}*50`, 'Trọn Bộ Siêu Thần'],
  ])),

  ...activity('SHANHAIZHIYUE', first + 18, { name: 'Gói Sơn Hải', desc: 'Mua trong lễ hội, nhớ cả đời.', contenttype: PackContent.packs, infotype: 2 }, packs(first + 18, [
    [18, `${pills}*12,${stones}*80`, 'Quà Núi', 3], [68, `${coins}*9,${pills}*36`, 'Quà Biển', 3], [128, `146705000*1,${coins}*14`, 'Quà Sơn Hải', 1],
  ])),

  ...activity('CHAOZHILINGYU', 614, { actionid: 3195, name: 'Siêu Giá Trị Linh Ngọc', desc: 'Mua Linh Ngọc đủ mốc nào, nhận thêm quà mốc đó.', contenttype: RechargeContent.jade, contentvalue: 'prepaid', infomodel: 'Đã mua: %1 Linh Ngọc', opentype: 1, infotype: 2 }, [10, 50, 100, 300].map((amount, i) => ({
    condition: String(amount), conditiontype: OTHERSYSTEMTYPE.RMB, coupon: String(Math.min(3, i + 1)), desc: `Mua đủ ${amount} Linh Ngọc`, items: `${pills}*${amount},${stones}*${2 * amount}`,
  }))),

  ...activity('SPECIALPACKS', first + 8, { name: 'Quà Đặc Biệt', desc: 'Có thẻ thì rẻ hơn nhiều.', contenttype: PackContent.cards, ...on('2-8') }, ([
    [300, 180, '1', `${pills}*12,${stones}*60`, 'Quà Thẻ Bạc'], [880, 480, '3', `${coins}*4,${pills}*30`, 'Quà Thẻ Vàng'], [1980, 980, '4', `${coins}*10,980000299*4,${pills}*60`, 'Quà Thẻ Chí Tôn'],
  ] as const).map(([price, cheap, giftcondition, items, name]) => ({ condition: String(price), condition2: String(cheap), giftcondition, items, name, num: 2 }))),

  ...activity('ZHENBAOFLASHBUY', subsidies, { name: 'Trợ Cấp Valdor', desc: 'Phần đầu tặng không, mua phần này mới thấy phần sau.', contenttype: PackContent.subsidies, ...on('9-15') }, [
    { items: `${pills}*5`, name: 'Quà Tặng' }, ...([[6, 1], [18, 2], [30, 3], [50, 4], [68, 5], [98, 6], [128, 7]] as const).map(([price, before], i) => ({
      condition: String(price), condition1: String(100 * subsidies + i + 2), conditiontype2: before, items: `${pills}*${2 * price},${stones}*${5 * price}${price > 40 ? `,${coins}*${Math.floor(price / 6)}` : ''}`,
    })),
  ]),
  ...activity('ZHENBAOFLASHBUY', subsidies + 1, { name: 'Trân Bảo Dị Thú', desc: 'Mua theo thứ tự, càng về sau càng quý.', contenttype: PackContent.inOrder, ...on('9-15') }, ([
    [180, `${star}*60`, 'Tinh Thạch Nhỏ', 1], [380, `${star}*140`, 'Tinh Thạch Lớn', 1], [280, `${breaking}*5`, 'Đột Phá Đan', 0], [400, `${lesson}*40`, 'Thú Ngữ Quyển', 0],
  ] as const).map(([price, items, name, rank]) => ({ condition: String(price), items, name, rank }))),
  ...activity('ZHENBAOFLASHBUY', subsidies + 2, { name: 'Trân Bảo Tự Chọn', desc: 'Thẻ đặc quyền giúp bớt một phần giá.', contenttype: OfferContent.choices, ...on('9-15') }, ([
    [388, 288, '1', '970011901*1'], [150, 110, '3', `${coins}*5`], [220, 0, '', '980000299*5'],
  ] as const).map(([price, cheap, giftcondition, items]) => ({ condition: String(price), ...(cheap && { condition2: String(cheap), giftcondition, rank: 1 }), items, limitvalue: 5, num: 5, desc: 'Có thể mua năm lần' }))),
  ...activity('ZHENBAOFLASHBUY', subsidies + 3, { name: 'Quà Trợ Cấp', desc: 'Mua Trợ Cấp Valdor nhiều lần, quà ở đây mở theo.', contenttype: PackContent.subsidized, ...on('9-15') }, [1, 3, 5, 7].map((condition) => ({
    condition: String(condition), items: `${coins}*${2 * condition},${pills}*${10 * condition}`,
  }))),

  ...activity('KRIFLASHBUY', 108, { name: 'Dị Thú Chớp Nhoáng', desc: 'Mua lần lượt, đủ bốn gói là đánh thức được dị thú.', contenttype: PackContent.rareBeast, ...on('4-8,16-20') }, packs(108, [
    [18, `${star}*20`, 'Quà Sơ Hội'], [30, `${star}*40`, 'Quà Kết Bạn'], [68, `${star}*90,${lesson}*5`, 'Quà Đồng Hành'], [98, `${star}*150,${lesson}*12`, 'Quà Tri Kỷ'],
  ])),
  ...activity('KRIFLASHBUY', 112, { name: 'Dị Thú Chấn Động', desc: 'Chỉ dành cho người đã mua hết Hạch Dị Thú.', contenttype: PackContent.rareBeast, ...on('4-10') }, packs(112, [
    [68, `${breaking}*3`, 'Quà Chấn Động I'], [128, `${breaking}*8`, 'Quà Chấn Động II'], [198, `${breaking}*15,${lesson}*30`, 'Quà Chấn Động III'],
  ])),
  ...activity('KERUNBUYOUT', first + 9, { name: 'Mua Đứt Dị Thú', desc: 'Trả một lần, đủ mảnh để đánh thức ngay.', contenttype: PackContent.outright, timetype: 1, ...on('1-') }, bothWays(first + 9, rareBeasts.filter(({ group }) => group <= 2).map(({ id, name, color }): Pack => (
    [30 * (color - 2), `${shardOf(id)}*10`, name]
  )))),
  ...activity('COREKRACTIVE', cores, { name: 'Hạch Dị Thú', desc: 'Tám gói trong ba hạch; mua hết sẽ mở đợt Dị Thú Chấn Động.', contenttype: PackContent.cores, ...on('1-10') }, bothWays(cores, [
    [6, `${star}*15`, 'Khởi Hạch I'], [18, `${star}*40,${lesson}*2`, 'Khởi Hạch II'], [18, `${breaking}*1,${star}*20`, 'Linh Hạch I'], [30, `${breaking}*2,${star}*30`, 'Linh Hạch II'],
    [50, `${breaking}*4,${lesson}*6`, 'Linh Hạch III'], [50, `${shardOf(204)}*5,${star}*40`, 'Thần Hạch I'], [68, `${shardOf(204)}*5,${breaking}*3`, 'Thần Hạch II'], [98, `${shardOf(203)}*10,${breaking}*10`, 'Thần Hạch III'],
  ], '1')),

  // They end with the server's tenth day.
  ...activity('FABAOSUIPIAN', first + 10, { name: 'Mảnh Pháp Bảo', desc: 'Chỉ bán trong mười ngày đầu của máy chủ.', contenttype: PackContent.fragments, ...on('1-10') }, bothWays(first + 10, [3, 4, 5, 6].flatMap((treasure) => (
    [1, 2, 3].map((step): Pack => [[18, 50, 98][step - 1], `${starItemOf(treasure)}*${[5, 15, 30][step - 1]}`, `Mảnh ${['I', 'II', 'III'][step - 1]}`])
  )))),
  ...activity('FABAO_NORMAL_SKILL', first + 11, { name: 'Kỹ Năng Pháp Bảo', desc: 'Ba lối tu, mỗi lối ba gói khẩu quyết.', contenttype: PackContent.skills, ...on('11-17') }, bothWays(first + 11, [0, 1, 2].flatMap((way) => (
    [1, 2, 3].map((step): Pack => [[18, 50, 98][step - 1], `${treasureItems.lesson}*${10 * step * step},${[stones, pills, coins][way]}*${[100, 20, 4][way] * step}`, `Khẩu Quyết ${['I', 'II', 'III'][step - 1]}`])
  )), '3')),
  ...activity('FABAO_SPE_SKILL', first + 12, { name: 'Tuyệt Kỹ Pháp Bảo', desc: 'Linh Quang Quyển cho đòn đánh của Pháp Bảo.', contenttype: PackContent.specialSkills, ...on('14-20') }, bothWays(first + 12, [0, 1, 2].flatMap((way) => (
    [1, 2, 3].map((step): Pack => [[30, 68, 128][step - 1], `${treasureItems.damage}*${8 * step * step},${[stones, pills, coins][way]}*${[100, 20, 4][way] * step}`, `Linh Quang ${['I', 'II', 'III'][step - 1]}`])
  )), '4')),
};
