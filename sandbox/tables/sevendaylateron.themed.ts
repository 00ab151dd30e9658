/*
 * Builds the rows of four themes: the beast king, the climb with bosses, the great wilderness
 * union with its shop, and the gods' festival, followed by the ring spirit as a further one.
 * Gifts, places, stars and ofDays are shared, so a change to one shows in several activities. The
 * boss passes come from one helper, where a reward grows with the row and not with the kills: the
 * third row of the first pass asks for 8 and gives 30, 15 and 3. The festival's daily gifts and
 * its calendar both read ofDays, which keeps what the calendar announces equal to what is given.
 */
import { CONSOLATION } from '#game/activity/beastKing';
import { OfferContent } from '#game/activity/offers';
import { PassContent } from '#game/activity/passes';
import { ShopContent } from '#game/activity/shops';
import { TargetContent } from '#game/activity/targets';
import { ThemedContent } from '#game/activity/themed';
import { WheelContent } from '#game/activity/wheels';
import { numbers } from '#game/data/numbers';
import { STARS } from '#modules/beastking/contents';
import { FsContent } from '#modules/fsactiviity/contents';
import { RingSpiritContent } from '#modules/ringspiritact/contents';
import type { ActivityRow } from '../server/activities';
import { beastChests, beastKey } from './itemtype.beastking';
import { activity, byDay } from './sevendaylateron';
import type { Rows } from './Tables';

/**
 * Offsets are spaced by theme: activities from 30 for the beast king, 40 for the second pass and
 * 50 to 55 for the festival. Products take 41 to 43 for the paid beast packs, 50 for the second
 * pass and 60 to 63 for the ring gifts. The free beast pack is at index 0 and has no product,
 * which is why 40 stays unused. Rankings use + 2 and + 3, so the two races do not share one.
 */
const { activity: first, product, ranking } = numbers.themedEvents;
/**
 * Taken by position, so beastChests must keep the ordinary chest first and the king's second. In
 * the draw, the items and the numbers in condition2 go by the same order, five of each. The chest
 * is last in the second ring, against 2, and moves to fourth in the third ring, against 10, where
 * the king's chest takes the last place.
 */
const [chest, kingsChest] = beastChests;
/**
 * A ladder from small to big that several activities climb from different rungs. The stars and the
 * duels start at the first gift; the paid beast packs, the ring gifts and the ring goals start at
 * the second. The ring gifts and goals reach the fifth, so it cannot be dropped. The festival's
 * boss kills split a gift at the comma and keep the first part, so there the fifth brings
 * 980000930*15 without the 980000761.
 */
const gifts = ['980000715*20', '980000761*6', '980000930*2', '980000930*6', '980000930*15,980000761*30'];
/** What each day of the gods' festival brings: one of two lists. */
const ofDays = Array.from({ length: 7 }, (_, i) => `980000715*${10 * (i + 1)},960000601*20|980000761*${3 * (i + 1)},960000601*20`);
/**
 * Shared by the rankings of the beast king and of the festival, which differ in what they count
 * and in their rank. A place is written as a single number or a range. The condition1 of the last
 * range is empty, so 4-10 sets no minimum here, where first place has 20 and 2-3 have 10.
 */
const places = [['1', '20', '980000930*12,980000761*60'], ['2-3', '10', '980000930*8,980000761*40'], ['4-10', '', '980000930*3,980000761*15']].map(([condition, condition1, items]) => ({ condition, condition1, items }));

/**
 * Tells the two sorts of goal apart within one activity: the beast king's targets hold three daily
 * kill goals followed by the star goals, and conditiontype is what marks which is which. The daily
 * ones also carry a limittype, which the star goals leave out.
 */
const Kind = { day: 21, star: 22 } as const;
/**
 * The key amount grows with the position, not with the stars: 15 stars is third and gives 6 keys
 * and the third gift. The last goal alone has a viewvalue. These rows are used twice, among the
 * targets at first + 31 and once more under activity 555. There the finished rows are copied with
 * fun set to 0 and keyed again by their id, so the change touches the second set and leaves the
 * targets as they are. Adding a goal here lengthens both.
 */
const stars = [1, 5, 15, 40].map((condition, i) => ({ conditiontype: Kind.star, condition: String(condition), items: `${beastKey}*${2 * (i + 1)},${gifts[i]}`, desc: `Tăng ${condition} sao`, ...(i === 3 && { viewvalue: '5' }) }));

/** What bosses bring on the way up, one row after the other. */
const pass = (id: number, name: string, price: number, gift: number, kills: readonly number[]) => activity('BOSSFLYUP', id, {
  name, desc: 'Hạ BOSS mở từng phần. Chiến Lệnh cho thêm một phần ở mọi mốc.', contenttype: PassContent.bossKills, contentvalue: 'bosses', infotype: 1,
  condition1: String(price), giftcondition: String(gift), opentype: 1,
}, kills.map((condition, i) => ({ condition: String(condition), items: `980000715*${10 * (i + 1)}`, items1: `980000761*${5 * (i + 1)},980000930*${i + 1}` })));

/** Windows of single themes. */
export const rows: Rows<ActivityRow> = {
  // ---- The beast king
  ...activity('BEASTKINGACT', first + 30, { name: 'Rút Thú Vương', desc: 'Ba vòng rút, dùng chung một loại lệnh. Không trúng vẫn có quà an ủi.', contenttype: WheelContent.beastKing, items: String(beastKey), infotype: 1, infomodel: '', opentype: 1 }, [
    { condition: '1', items: '950001002*1,950001004*1,950001006*1,950001008*1,950001009*1', condition2: '30,25,15,8,2' },
    { condition: '3', items: `950001024*1,950001026*1,950001028*1,950001029*1,${chest.id}*1`, condition2: '30,27,18,8,2' },
    { condition: '10', items: `950001046*1,950001048*1,950001049*1,${chest.id}*1,${kingsChest.id}*1`, condition2: '30,28,20,10,2' },
  ]),
  ...activity('BEASTKINGACT', first + 31, { name: 'Mục Tiêu Thú Vương', desc: 'Mục tiêu mỗi ngày, và mục tiêu tăng sao cả sự kiện.', contenttype: TargetContent.beastKing, contentvalue: 'killed', limittype: byDay, infotype: 1, infomodel: '', opentype: 1 }, [
    ...[5, 20, 60].map((condition, i) => ({ conditiontype: Kind.day, condition: String(condition), items: `${beastKey}*${i + 1}`, limittype: byDay, desc: `Hôm nay hạ ${condition} yêu thú` })), ...stars,
  ]),
  // The stars are counted by themselves.
  ...Object.fromEntries(Object.values(activity('BEASTKINGACT', 555, { contenttype: STARS, contentvalue: 'stars', opentype: 1 }, stars)).map((row) => [row.id, { ...row, fun: 0 }])),
  ...activity('BEASTKINGACT', first + 32, { name: 'Gói Thú Vương', desc: 'Mỗi ngày một phần tặng, và ba gói giá tốt.', contenttype: ThemedContent.packs, infotype: 1, infomodel: '', opentype: 1 }, [0, 6, 30, 98].map((price, i) => ({
    condition: price ? String(price) : '', condition1: price ? String(product + 40 + i) : '', items: `${beastKey}*${[1, 5, 30, 110][i]}${i ? `,${gifts[i]}` : ''}`, num: i ? 3 : 1, limittype: byDay, name: `Gói ${price}K`, desc: price ? `Gói ${price}K Xu` : 'Quà mỗi ngày',
  }))),
  ...activity('BEASTKINGACT', first + 34, { name: 'Đổi Mảnh Thú Vương', desc: 'Mảnh an ủi gom lại, đổi được lệnh mới.', contenttype: OfferContent.exchange, infotype: 1, infomodel: '', opentype: 1 }, [
    { items: `${CONSOLATION.item}*15=${beastKey}*1`, num: 0, desc: '15 mảnh một lệnh' },
  ]),
  ...activity('BEASTKINGACT', first + 33, { name: 'BXH Thú Vương', desc: 'Rút càng nhiều, hạng càng cao.', contenttype: TargetContent.race, contentvalue: 'drawn', rank: ranking + 2, opentype: 1 }, places),

  // ---- Flying up with bosses
  ...pass(291, 'Đường Phi Thăng', 100, 911, [1, 3, 8, 15, 30, 60]),
  ...pass(first + 40, 'Đường Vương Giả', 68, product + 50, [5, 15, 40, 80]),

  // ---- The union of the great wilderness
  ...activity('DAHUANGUNION', 690, { name: 'Đổi Vật Phẩm', desc: 'Chuyển sinh càng cao, hàng càng nhiều.', contenttype: ShopContent.union, opentype: 1 }, [
    { items: '960000012*10', items1: '5*150', limitvalue: 2, rank: 1, giftcondition: '3|5' }, { items: '146705000*1', items1: '5*240', limitvalue: 1, rank: 1, condition1: '104' },
    { items: '980000761*8', items1: '5*80', limitvalue: 3, rank: 2 }, { items: '980000930*5', items1: '980000761*5', limitvalue: 5, rank: 2, condition1: '1' },
    { items: '980000930*2', items1: '5*160', rank: 3 }, { items: '980000299*10', items1: '980000715*120', limitvalue: 5, rank: 3 },
  ]),

  // ---- The gods' festival
  ...activity('FSACTIVITY', 500, { contenttype: ThemedContent.edition, opentype: 1 }, []),
  ...activity('FSACTIVITY', first + 55, { name: 'BXH Phong Thần', desc: 'Trợ lực càng nhiều, hạng càng cao.', contenttype: TargetContent.race, contentvalue: 'recharged', rank: ranking + 3, opentype: 1 }, places),
  ...activity('FSACTIVITY', first + 50, { name: 'Diệt BOSS Phong Thần', desc: 'Hạ đủ BOSS, nhận quà từng mốc. Quà đổi theo ngày.', contenttype: ThemedContent.kills, contentvalue: 'bosses', infotype: 1, infomodel: 'Đã hạ: %1', opentype: 1 }, (
    [1, 2, 4, 7, 12].map((condition, i) => ({ condition: String(condition), items: `${gifts[i].split(',')[0]}|960000601*${20 * (i + 1)}`, desc: `Hạ ${condition} BOSS` }))
  )),
  ...activity('FSACTIVITY', first + 51, { name: 'Quà Từng Ngày', desc: 'Ngày nào nhận ngày ấy, qua ngày là lỡ.', contenttype: ThemedContent.dayGifts, infotype: 1, infomodel: '', opentype: 1 }, (
    ofDays.map((items, i) => ({ items, desc: `Ngày thứ ${i + 1}` }))
  )),
  ...activity('FSACTIVITY', first + 52, { name: 'Quầy Phong Thần', desc: 'Giá lễ hội, mỗi ngày có hạn.', contenttype: 2, infotype: 1, infomodel: '', opentype: 1 }, (
    [['980000715*40', 30], ['980000761*10', 60], ['980000930*4', 100]].map(([items, condition]) => ({ items: String(items), condition: String(condition), num: 5, limittype: byDay, desc: `Giá ${condition} KNB` }))
  )),
  ...activity('FSACTIVITY', first + 53, { name: 'Đổi Báu', desc: 'Đồ dư trong ba lô đổi lấy thứ cần.', contenttype: OfferContent.exchange, infotype: 1, infomodel: '', opentype: 1 }, [
    { items: '980000715*35=980000761*5', num: 5, desc: 'Đá đổi đan' }, { items: '980000761*1,5*50=980000930*3', num: 3, desc: 'Đan đổi ngọc' },
  ]),
  ...activity('FSACTIVITY', first + 54, { name: 'Lịch Lễ Hội', desc: 'Lễ đến đâu rồi, ngày mai có gì.', contenttype: FsContent.progress, infotype: 1, infomodel: 'Ngày %1 / %2', opentype: 1 }, (
    ofDays.map((items, i) => ({ items, desc: i === 0 ? 'Khai hội' : i === ofDays.length - 1 ? 'Bế mạc' : 'Quà Từng Ngày' }))
  )),

  // ---- The ring spirit
  ...activity('RingSpiritAct', 509, { name: 'Quà Nhẫn Linh', desc: 'Mua lần lượt, gói sau quý hơn gói trước.', contenttype: RingSpiritContent.gifts, infotype: 1, infomodel: '', opentype: 1 }, (
    [6, 30, 68, 128].map((price, i) => ({ openvalue: String(price), openvalue2: String(product + 60 + i), items: gifts[i + 1], name: `Gói ${price}K`, desc: `Quà thứ ${i + 1}` }))
  )),
  ...activity('RingSpiritAct', 510, { name: 'Đấu Đỉnh Cao', desc: 'Ra sân Đơn Đấu là được tính, thắng thua đều được.', contenttype: RingSpiritContent.duels, contentvalue: 'duels', infotype: 1, opentype: 1 }, (
    [1, 3, 5, 10].map((times, i) => ({ openvalue: String(times), items: gifts[i] }))
  )),
  ...activity('RingSpiritAct', 511, { name: 'Dung Hợp Nhẫn', desc: 'Tăng sao hay đúc Nhẫn Thần đều được tính.', contenttype: RingSpiritContent.rings, contentvalue: 'rings', infotype: 1, opentype: 1 }, (
    [1, 5, 15, 30].map((times, i) => ({ openvalue: String(times), items: gifts[i + 1] }))
  )),
  ...activity('RingSpiritAct', 512, { name: 'Tiệm Nhẫn Linh', desc: 'Có món phải đạt điều kiện mới bày.', contenttype: RingSpiritContent.shop, opentype: 1 }, [
    { openvalue: '25', items: '980000715*30', num: 10 }, { openvalue: '60', items: '980000761*10', num: 5 }, { openvalue: '120', items: '980000930*5', num: 3, viewvalue: '104' },
  ]),
};
