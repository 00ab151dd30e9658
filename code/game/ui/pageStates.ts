/*
 * Makes sample data that puts shared screens into particular states. The exported table leads from
 * the name of a screen and the name of a state to a function, so a sample is built when that
 * function is called. Small builders make rankings, goods, offers and draws, and their `more`
 * argument overrides single fields. Several builders also write into the shared logics or dispatch
 * events as a server's answer would, so a later call can replace what an earlier one left there.
 */
import { assign } from '#engine/assign';
import type { Content, Wheel } from '#game/activity/contentTypes';
import { sampleActivity } from '#game/activity/sampleActivity';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { Hunt } from '#game/draws/Hunt';
import type { HuntStore } from '#game/draws/HuntStore';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEquipContainer } from '#game/items/ItemEquipContainer';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RankRecord } from '#game/net/FeatureRecords';
import { otherBaseInfo } from '#game/net/OtherRecords';
import type { Ranking } from '#game/rank/RankList';
import type { MoneyOffer } from '#game/recharge/moneyOffer';
import { type Goods, goodsCell, UnrushInfo } from '#game/shop/UnrushInfo';
import { samplePack } from '#game/ui/sampleRole';
import type { ScreenStates } from '#game/ui/screenSamples';
import type { Shop } from '#game/ui/shop/GoodsView';
import type { OfferPage } from '#game/ui/recharge/RechargeView';

/*
 * How the pages may stand that many features share: rankings in which somebody stands, shops with all that goods can say, draws of which much has been won.
 */

const PILL = 960_000_010;
const STONE = 980_000_715;
const QUOTA = 960_000_076;

// ---- rankings

/** No other ranking has it. */
const TYPE = 990;
/**
 * Id of the other player in these samples. Further people get the ids that follow it, by their
 * place in the list.
 */
const FIRST = 300_000_021;
/**
 * Six names make six records, so a place from 1 to 6 puts the player among them, while 0 or 13
 * leaves him out.
 */
const people = ['Mộc Thanh Y', 'Lạc Vân Hàn', 'Diệp Cô Tinh', 'Mai', 'Lan', 'An'];

/** The player's own place, and what the ranking says besides. */
function ranked(place: number, more: Partial<Ranking> = {}): { data: Ranking } {
  const level = 620;
  const first = otherBaseInfo.make({ playerId: FIRST, szName: people[0], gangName: 'LạcHồng', level, prof: 11 });
  // Spreads the known players first, so that adding this one does not drop them.
  assign(Logics.profileLogic, { otherPlayerBaseInfo: { ...Logics.profileLogic.otherPlayerBaseInfo, [FIRST]: first } });
  // The player's own id replaces that of the record at his place; the name stays the one from the
  // list. Scores fall by 700 a rank, from 9100 to 5600.
  const records = people.map((name, i): RankRecord =>
    ({ type: TYPE, rankNo: i + 1, idKey: place === i + 1 ? Game.player.id : FIRST + i, name, dwData1: 9100 - 700 * i, u64Info1: 12 - i }),
  );
  // The records are sent when `ask` is called and not before, so whoever shows the ranking has to
  // be listening by then.
  const ask = (): void => {
    Common.evtMgr.dispatch(ModuleEvent.rank_info, TYPE, records, 23);
    Common.evtMgr.dispatch(ModuleEvent.rank_myself, TYPE, place, 1750);
  };
  return { data: { type: TYPE, desc: '%1 điểm', ask, ...more } };
}

/**
 * The first place gets 49, the second 48, and so on.
 */
const prizes: Ranking['prizes'] = (place) => [{ item: STONE, num: 50 - place }];

// ---- shops

const { SPECIAL_EMONEY: KNB, SPECIAL_EMONEY2: SILVER } = ItemResource;

/**
 * The price is in KNB unless `more` brings another, and `send` does nothing, so buying in a sample
 * has no effect.
 */
const goods = (id: number, price: number, more: Partial<Goods> = {}): Goods =>
  ({ id, itemTypeId: STONE, num: 1, price: [{ item: KNB, num: price }], send() {}, ...more }) as Goods;

const card = { name: 'Thẻ Vàng', isMet: false, open() {} };
/**
 * Costs 188, while the gate names 288 as the full price for somebody without the card.
 */
const withCard = (): Goods => goods(5, 188, { gate: { ...card, fullPrice: [{ item: KNB, num: 288 }] } });
/**
 * The price is 900 million pills, meant to be more than the player holds.
 */
const dear = (): Goods => goods(3, 7, { price: [{ item: PILL, num: 900_000_000 }], left: 4, limit: 'Hôm nay còn: %1' });

/**
 * Covers a limited offer with some left, one with 0 left, and one paid in the other currency. The
 * ids in this list and the next two differ from each other, because `shop` joins all three.
 */
const cheaper = (): Goods[] => [
  goods(1, 30, { origPrice: 100, left: 3, limit: 'Hôm nay còn: %1', note: '(khóa)' }),
  goods(2, 31, { origPrice: 60, left: 0, limit: 'Hôm nay còn: %1' }),
  goods(4, 33, { price: [{ item: SILVER, num: 33 }], origPrice: 41 }),
];

/** What he must have first. */
const closed = (): Goods[] => [withCard(), goods(6, 35, { gate: card, left: 8 }), goods(7, 36, { gate: { ...card, progress: 'Cần tầng 12' } })];

const others = (): Goods[] => [dear(), goods(8, 37, { refusal: 'Chưa vào tiên minh' }), goods(9, 38)];

const shop = (more: Partial<Shop> = {}): { data: Shop } => ({
  data: {
    coin: PILL,
    name: 'Điểm của bạn',
    note: 'Hàng mới lúc 5:00',
    time: () => 'Còn 2 giờ',
    // Builds nine new goods at each call, three from each list.
    goods: () => [...cheaper(), ...closed(), ...others()],
    ...more,
  },
});

/** Goods of the mall that he has bought some of. */
function mallGoods(more: Partial<UnrushInfo> = {}): UnrushInfo {
  const sold = assign(new UnrushInfo(), { id: 19_800_007_150, itemTypeId: STONE, num: 5, origPrice: 50, realPrice: 25, limitbuy: 10, ...more });
  // Replaces the lookup for the whole shop, so the last call decides. This id counts as bought 4
  // times: with the limit of 10 there are 6 left.
  Logics.shopLogic.bought = (id) => (id === sold.id ? 4 : 0);
  return sold;
}

// ---- offers for real money

const offer = (price: number, more: Partial<MoneyOffer> = {}): MoneyOffer => ({
  title: `Gói ${price}`,
  items: '',
  bonus: '',
  limit: '',
  money: { amount: price, gift: price },
  send() {},
  ...more,
});

/**
 * Nine offers in all: three with something special and six plain ones to fill up the pages.
 * `items` holds pairs of type and amount, joined by commas.
 */
const offers = (): MoneyOffer[] => [
  offer(10, { items: `${STONE}*5,${PILL}*12`, bonus: 'Tặng thêm 100 KNB!' }),
  offer(20, { isGone: true, limit: 'Hôm nay: 1/1', items: `${PILL}*3` }),
  offer(30, { tag: 'img_tag_hot' }),
  ...[40, 50, 60, 70, 80, 90].map((price) => offer(price)),
];

// ---- draws

/** The player's own winnings, and everybody's: no other draw has these lists. */
const [OWN, ALL] = [990, 991];

/**
 * Sends a list of winners as an event. The first one named gets the player's own id, the others
 * get ids counted from `FIRST`.
 */
function tellWinners(type: number, ...won: readonly (readonly [name: string, item: number, amount: number])[]): void {
  const infos = won.map(([name, data1, data2], i) => ({
    id: i ? FIRST + i : Game.player.id,
    name,
    data1,
    data2,
    data3: Common.timMgr.serverTime - 7_300_000 * (i + 1),
  }));
  Common.evtMgr.dispatch(ModuleEvent.msgLuckyListAction, { type, isFinish: 1, infos } as never);
}

const store = (): HuntStore =>
  ({ count: 2, free: 198, list: [Item.fromTypeId(STONE, 7), Item.fromTypeId(PILL, 4)], query() {}, takeAll() {}, recycle() {} }) as unknown as HuntStore;

/**
 * Fills both lists of winners before it returns, whatever `more` changes. Some callers need just
 * that and drop the result.
 */
function hunt(more: Partial<Hunt> = {}): Hunt {
  tellWinners(OWN, ['Mai', STONE, 7]);
  tellWinners(ALL, ['Mai', STONE, 7], ['Lan', PILL, 3]);
  return {
    key: PILL,
    keys: 2,
    knb: 50,
    ask: 0,
    store: store(),
    lists: [OWN, ALL],
    tellsAmounts: true,
    period: [100, 20],
    drawn: [37, 9],
    // The two rates add up to 100.
    prizes: () => [{ item: STONE, num: 12, rate: '2.5' }, { item: PILL, num: 6, rate: '97.5' }],
    send() {},
    ...more,
  };
}

/** An activity whose draw is this one. */
const activity = ({ hunt, wheel }: { hunt?: Hunt; wheel?: Wheel }): { data: object } => ({
  data: Object.create(sampleActivity(), {
    content: {
      value: {
        hunt: hunt && (() => hunt),
        wheel: wheel && { spin: () => ({ label: 'Quay lượt 3', price: [{ item: KNB, num: 388 }], send() {} }), shows: () => wheel },
      } satisfies Content,
    },
    won: { value: [], writable: true },
  }) as object,
});

function wheel(more: Partial<Wheel> = {}): Wheel {
  // Called for the lists of winners it sends, which `list` and `record` below refer to.
  hunt();
  return { places: [{ item: STONE, num: 12 }, { item: PILL, num: 6 }, 2, 0], list: ALL, record: OWN, ...more };
}

// ---- gear

/** Another player wears what he himself wears. */
function othersGear(): { data: { owner: number } } {
  // Only the side effect is wanted: it stores the base info of `FIRST`, whose gear is made below.
  ranked(1);
  // Filled with new items of the same types, so the player's own gear stays untouched. Each lies
  // under its position and carries the other player as its owner.
  const theirs = new ItemEquipContainer();
  for (const item of Logics.itemLogic.itemEquip.all)
    theirs.container[item.position] = Object.assign(Item.fromTypeId(item.itemTypeId), { position: item.position, ownerid: FIRST });
  assign(Logics.itemLogic, { otherItemEquip: { ...Logics.itemLogic.otherItemEquip, [FIRST]: theirs } });
  return { data: { owner: FIRST } };
}

/** For `states` of the shared screens, each by the last name that a feature has for it. */
export const pageStates: ScreenStates = {
  RankView: {
    'he stands on another page': () =>
      ranked(13, { counts: 'Tích lũy', hasStrangers: true, about: 'Mỗi tuần xếp lại.', note: () => 'Còn thiếu 50', way: { label: 'Đi ngay', fun: 1 } }),
    'he has no place, and some are free': () => ranked(0, { most: 12, hasFree: true, hidesServers: true, mine: () => ({ place: 0, score: 45 }) }),
    'he is the second': () => ranked(2, { size: 5, prizes, asks: (place) => ({ words: `Cần ${10 - place} sao`, isMet: place > 2 }) }),
  },
  ShopYuanBaoView: {
    'much is cheaper': () => shop(),
    'he lacks what goods ask for': () => shop({ goods: closed, name: undefined }),
    'behind tabs': () => {
      // The first goods go on shelf 2 and the others on shelf 0, so the middle tab stays empty.
      // They are made once here, so each call of `goods` returns the same objects.
      const shelved = [cheaper().map((one) => ({ ...one, shelf: 2, calls: true })), others().map((one) => ({ ...one, shelf: 0 }))].flat();
      return shop({ shelves: ['Đan Dược', 'Trống', 'Đá'], goods: () => shelved });
    },
  },
  ShopBuyDialog: {
    'without the card': () => goodsCell(withCard()),
    'he has too little': () => goodsCell(dear()),
    'he has bought some': () => goodsCell(mallGoods({ desc: 'Mỗi tuần' })),
  },
  CommonPelletUpDialog: { 'another line': () => ({ funID: GameFunNumber.KERUN, type: 1, star: 12, oldStar: 9 }) },
  CommonAwardDialog: { 'one thing alone': () => ['980000715-7'] },
  CommonRewardsDialog: { 'nothing to take': () => ({ closeTime: 9, str: 'Hết lượt hôm nay' }) },
  CommonRemindDialog: { 'in the usual words': () => ({ content: 'Rời phó bản?', cancelstr: '', okstr: '' }) },
  MallBuyDialog: { 'an offer made on the spot': () => ({ unrushInfo: mallGoods({ id: 0, realPrice: 1, limitbuy: 6 }) }) },
  ItemBuyDialog: {
    'one is sold out': () => {
      // Both have the same id, so both count as bought 4 times. The first has 10 - 4 = 6 left, the
      // second with its limit of 4 has none.
      const some = [mallGoods(), mallGoods({ limitbuy: 4, costType: 2, realPrice: 1888 })];
      return { goods: () => some, waits: () => true };
    },
    'he needs none now': () => ({ goods: () => [mallGoods()], waits: () => false }),
  },
  CommonBatchBuyDialog: {
    'he has too little': () => ({ goodsType: STONE, costType: PILL, unitPrice: 900_000_000, most: 3, handler() {}, kind: 0, goodsAmount: 5 }),
  },
  DaBaoBiUseDialog: {
    'he has used some': () => {
      samplePack(Item.fromTypeId(QUOTA, 4));
      // Seven of ten uses are gone, so three are left, fewer than the four items just put into the
      // pack.
      assign(Logics.daBaoBiLogic, { maxUseCount: 10, hasUseCount: 7 });
      return 12;
    },
  },
  RechargeDirectView: {
    'offers on two pages': () => ({
      data: {
        offers,
        desc: () => 'Mỗi ngày một gói.',
        // Reckoned anew at each call, so the end stays 90 minutes ahead however long the sample is
        // shown.
        endsMs: () => Common.timMgr.serverTime + 5_400_000,
        extra: { label: 'Nhận cả', press() {} },
      } satisfies OfferPage,
    }),
  },
  HuntView: {
    'much has been won': () => activity({ hunt: hunt() }),
    'better things wait for him': () =>
      activity({ hunt: hunt({ isQuiet: true, pool: 3, raising: { comesFirst: true, words: 'Đã đủ 6 món', raise() {} } }) }),
    'not yet for better things': () =>
      activity({ hunt: hunt({ lists: undefined, store: undefined, pool: 4, raising: { refusal: 'Chưa đủ', words: 'Có 2/6 món', raise() {} } }) }),
  },
  OverlordEquipView: { "another player's": othersGear },
  ThunderEquipView: { "another player's": othersGear },
  XunBaoPackDialog: { 'something lies there': () => hunt(), 'no gear comes there': () => hunt({ keepsGear: 'hidden' }) },
  WheelView: {
    'much has been won': () => activity({ wheel: wheel({ taken: 1, progress: { value: 3, target: 12, words: 'Bậc 2: 3/12 lượt' } }) }),
    'for a key': () =>
      activity({ hunt: hunt(), wheel: wheel({ prizes: [{ item: STONE, num: 9 }], isSlow: true, lucky: ({ name, data2 }) => `${name} X${data2}` }) }),
  },
  WheelRecordDialog: { 'he has won': () => activity({ wheel: wheel() }).data },
  XunBaoBuyDialog: {
    'he may not be asked again until he leaves': () => ({
      type: 13_000,
      forRun: true,
      message: 'Dùng 50 KNB để quay?',
      itemRendererDate: null,
      num: 1,
      confirmHandler() {},
      closeHandler: null,
    }),
  },
  ComDupLicateTopView: {
    'time runs out': () => ({ endTime: Common.timMgr.serverTime + 95_000 }),
    'in words': () => ({ endTime: Common.timMgr.serverTime + 95_000, type: 1 }),
  },
  ComPrivilegeActiveDialog: Object.fromEntries([1, 2, 4, 5].map((type) => [`number ${type}`, () => ({ type })])),
  ComSpePelletUpDialog: Object.fromEntries([1, 2, 4].map((type) => [`number ${type}`, () => ({ type })])),
};
