import { indexOf } from '#game/activity/activityTables';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { cellsFor, type CommonActivityRewardData } from '#game/activity/CommonActivityRewardData';
import { type Beside, type Content, content, ONCE, PACKS_PAGE, type RowRules } from '#game/activity/contentTypes';
import { rowRules } from '#game/activity/activityRules';
import { gateOf } from '#game/activity/gates';
import { holdsThings, packPrice, packs, packsLeft, SLOT } from '#game/activity/packs';
import { forKnbByCard, inKnb, sells } from '#game/activity/sales';
import { untilEnd } from '#game/activity/timeLeft';
import { count, counts, dayText, list, num as value, skip, window } from '#game/activity/words';
import { rareanimalstype, treasureModel, treasures } from '#game/actors/actorTables';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { maybeNum, num, table, text } from '#game/data/table';
import { itemTypes } from '#game/items/itemTables';
import { neededOf } from '#game/items/needs';
import { type Reward, rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { beastSkills, KERUN_CLICKTYPE } from '#game/looks/beastGroups';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';

const { content: first } = numbers.giftPacks;

/** Content types of gift packs; each is sold in a way of its own. */
export const PackContent = {
  packs: first, treasures: first + 1, armoury: first + 2, beasts: first + 3, themed: first + 4, direct: first + 5, cards: first + 6,
  subsidies: first + 7, inOrder: first + 8, subsidized: first + 9, rareBeast: first + 10,
  cores: first + 11, fragments: first + 12, skills: first + 13, specialSkills: first + 14, outright: first + 15,
} as const;

const { format } = StringUtils;
const green = (words: string | number): string => `<font color='#6bff1b'>${words}</font>`;
const red = (words: string | number): string => `<font color='#ff3d3d'>${words}</font>`;
const coloured = (isOpen: boolean, words: string | number): string => (isOpen ? green(words) : red(words));

const LEFT = 'Hạn mua: %1/%2';
const inMoney = packPrice('condition1');

packs(PackContent.packs, {
  activities: [311, 312, 313, 350, 353, 356, 359], buy: 'Trợ Lực %1K Xu', left: 'Giới hạn mua trong HĐ: %1',
  // "title|ground"; those that come in turn leave out how the names end.
  skins({ fun, tabName }) {
    const [title, ground] = tabName.split('|').map((name) => name && `opengiftpack/${name}${fun === GameFunNumber.LOOPGIFTPACK ? '.png' : ''}`);
    return { title, ground };
  },
});

// ---- Packs of magic treasures; a slot of theirs holds another thing the later the event ends

const choices = table('mwpurchaseopen', { id: num, endday: num, itemtype: num });

/** What fills a slot: the first that has not ended yet, else the last. */
export function slotItem(endDay: number): number {
  const rows = choices.rows();
  return (rows.slice(0, -1).find(({ endday }) => endday >= endDay) ?? rows.at(-1))?.itemtype ?? 0;
}

/** The things of a pack, its slots filled. */
export const filled = (things: string, endDay: number): Reward[] => things.split(',').filter(Boolean).flatMap((entry) => (
  SLOT.test(entry) ? [{ item: slotItem(endDay), num: Number(entry.split('*')[1]) || 1 }] : rewardsOf(entry)
));

/** The answers of this one alone tell the day that all slots go by. */
const TELLS_DAY = 322;
const slotDay = (): number => (Logics.funnyActLogic.recordOf(TELLS_DAY)?.follow() as { endDay?: number } | undefined)?.endDay ?? -1;

packs<{ endDay: number }>(PackContent.treasures, {
  activities: [320, 322],
  buy: 'Giá: %1K Xu', left: LEFT,
  state: () => ({ endDay: -1 }),
  read: [value('endDay'), counts()],
  row: {
    gives: ({ itemsStr }) => filled(itemsStr, slotDay()),
    skins: ({ index }) => ({
      title: `fabaogiftpack/img_fbzg_bt_${index >= 3 && index <= 6 ? 'fblb' : 'czlb'}.png`,
      ground: `fabaogiftpack/img_fbzg_dk${index >= 6 && index <= 8 ? 2 : 1}.png`,
    }),
  },
});

// ---- More of them

const PER_TAB = 2;

packs(PackContent.armoury, {
  activities: [598],
  buy: '%1K Xu Mua Ngay', left: 'Hạn mua HĐ: %1/%2',
  tabs: ['Linh Phong Xuất Hiện', 'Xích Tiêu Phá Mây', 'Thiên Công Lâm Thế'],
  row: {
    tab: ({ index }) => Math.floor((index - 1) / PER_TAB),
    // Two sets, in turn.
    skins: ({ index }) => ({ title: `wukugiftpack/img_wkzzl_bt${index % 2 || 2}.png`, thing: `wukugiftpack/img_wk_tb_hover${index % 2 || 2}.png` }),
  },
});
packs(PackContent.beasts, {
  activities: [156],
  buy: '%1K Xu',
  left: 'Hạn mua: %1 lần',
  money: packPrice('openvalue2', 'openvalue'),
  orderName: () => '',
  read: [skip, counts(), window()],
  banner: { time: untilEnd() },
  packs: { endsAtLast: true, turnsByOne: true },
});

const THEMED = { buy: '%1K Xu', cells: 4 };
packs(PackContent.themed, {
  buy: THEMED.buy, left: 'Giới hạn mua sự kiện: %1/%2', money: packPrice('condition1', 'openvalue2'), read: [skip, counts()],
  // Its rows say what stands on the button, and all of them ask for the same room.
  row: {
    offer: ({ desc, openvalue2 }) => ({ cells: THEMED.cells, label: desc || format(THEMED.buy, openvalue2) }),
    skins: ({ sort, index }) => ({ ground: `longfengift/img_lfzg_k${sort || index}.png` }),
  },
});
packs(PackContent.direct, { buy: '%1K Xu Mua Ngay', left: LEFT });

// ---- For KNB, cheaper with a card

const CARDS = {
  names: ['', 'Ưu Đãi Bạc', '', 'Ưu Đãi Vàng', 'Ưu Đãi Chí Tôn'],
  question:
    "Giá Gốc <font color='#6bff1b'>%1</font> KNB<br><br>Kích Hoạt %2 tiết kiệm ngay <font color='#6bff1b'>%3</font> KNB! <br><br>Đạo Hữu đâu cần tốn KNB oan uổng chứ?",
  asks: 'Mua với giá ưu đãi cần kích hoạt %1',
  left: 'Giới hạn mua %1 lần',
};

sells(PackContent.cards, {
  asks: forKnbByCard, panel: PACKS_PAGE, banner: { time: untilEnd('Còn: %1') },
  read: [count('myvalue'), counts()],
  question({ condition, condition2, giftcondition, giftcondition2 }) {
    const name = gateOf({ giftcondition, giftcondition2 })?.name ?? '';
    return { content: format(CARDS.question, condition, name, Number(condition) - Number(condition2)), btndownstr: format(CARDS.asks, name) };
  },
  row: {
    shown: (row) => (Number(row.condition) > 0 && holdsThings(row) ? undefined : false),
    words: (row) => row.name,
    note: ({ condition, condition2, giftcondition, num: limit, hasNum }) =>
      [
        CARDS.names[Number(giftcondition)] && `${CARDS.names[Number(giftcondition)]}: ${green(digits(Number(condition2)))} / ${digits(Number(condition))}`,
        format(CARDS.left, coloured(hasNum < limit, limit)),
      ]
        .filter(Boolean)
        .join('<br/>'),
    // A price calls nobody.
    calls: () => false,
    skins: ({ tabName, progress, sort }) => ({
      ground: tabName && `specialpacks/${tabName}.png`, title: progress ? `specialpacks/img_thlb_bt_${progress}.png` : '',
      thing: sort ? `specialpacks/img_thlb_tt_${sort}.png` : '',
    }),
  },
});

// ---- What is sold one after the other

interface Ordered {
  id: number;
  rank?: number;
  conditiontype2?: number;
}

/** Of each tab so many packs, which are bought in order. */
const tabSizes: Readonly<Record<number, readonly number[] | undefined>> = {
  [PackContent.cores]: [2, 3, 3], [PackContent.fragments]: [3, 3, 3, 3], [PackContent.skills]: [3, 3, 3], [PackContent.specialSkills]: [3, 3, 3],
};
const tabOf = (type: number, index: number): number => {
  let last = 0;
  return Math.max(0, (tabSizes[type] ?? []).findIndex((size) => index <= (last += size)));
};

/** Goods with a rank come before all others. */
const inOrder = <Row extends Ordered>(rows: readonly Row[]): Row[] =>
  [...rows].sort((a, b) => Number(Boolean(b.rank)) - Number(Boolean(a.rank)) || a.id - b.id);

/** What must have been bought before a row. The client and the local server ask for it alike. */
export function neededFirst<Row extends Ordered>(type: number, rows: readonly Row[], row: { id: number; conditiontype2?: number }): Row | undefined {
  if (type === PackContent.subsidies) return rows.find(({ id }) => indexOf(id) === row.conditiontype2);
  if (type === PackContent.outright) return undefined;
  const line = inOrder(rows).filter(({ id }) => tabOf(type, indexOf(id)) === tabOf(type, indexOf(row.id)));
  return line[line.findIndex(({ id }) => id === row.id) - 1];
}

const needed = (row: CommonActivityRewardData): CommonActivityRewardData | undefined => {
  const before = neededFirst(row.maindata.contenttype, row.maindata.rewards(), row);
  return before && !before.checkHasGain() ? before : undefined;
};

const nameOf = (row: CommonActivityRewardData): string => row.name || row.thing;

// ---- The treasure sale: subsidies, goods in order, and what the subsidies open

const SUBSIDY = { buy: '%1K Xu Trợ Lực', name: 'Quà %1K Xu', worth: 'Trị giá %1%', free: 'Nhận' };
/** From this price on a gift has another ground. */
const DEAR = 100;
/** How much more each is worth than it costs, from the second gift on. */
const WORTH = [300, 275, 260, 250, 238, 230, 230];

packs(PackContent.subsidies, {
  buy: SUBSIDY.buy, left: '', orderName: () => '', cells: 2, free: { label: SUBSIDY.free, is: ({ index }) => index === 1 },
  row: {
    limit: ONCE,
    shown: (row) => ((row.index === 1 || inMoney(row)) && !needed(row) ? undefined : false),
    words: ({ condition }) => format(SUBSIDY.name, Number(condition) || 0),
    skins: ({ condition }) => ({ ground: `valdorbutie/img_zbsg_k${Number(condition) >= DEAR ? 3 : 2}.png` }),
    note: (row) => (WORTH[row.index - 2] && row.getItems().length > 1 ? format(SUBSIDY.worth, green(WORTH[row.index - 2])) : ''),
  },
});

sells(PackContent.inOrder, {
  asks: ({ condition }) => ({ price: inKnb(condition), gate: {} }),
  read: [count('myvalue'), counts()],
  refusal: (row) => {
    const before = needed(row);
    return before && format('Vui lòng mua %1 trước', nameOf(before));
  },
  lines: (record) => inOrder(record.rewards()).filter((row) => row.checkCanView()).map((row) => row.line()),
  row: {
    // Each opens the next, also where the table does not say how often it is sold.
    limit: ({ limitvalue, num: limit }) => limitvalue || limit || 1,
    shown: (row) => (Number(row.condition) > 0 && holdsThings(row) ? undefined : false),
    words: nameOf,
    note: ({ condition }) => format('Giá: %1', condition),
    calls: () => false,
  },
});

const SUBSIDIZED = "Trong HĐ Trợ Lực <font style='color:%1'>(%2/%3)</font> lần Trợ Cấp Valdor";

/** Gifts for so many subsidies. */
content(PackContent.subsidized, {
  panel: PACKS_PAGE,
  row: {
    limit: ONCE,
    value: ({ maindata }) => maindata.myvalue,
    words: (row) => `Quà ${row.index}`,
    note: (row) => format(SUBSIDIZED, row.checkAcheive() ? '#01FF00' : '#ff3d3d', Math.min(row.maindata.myvalue, Number(row.condition)), row.condition),
    offer: (row) => ({ cells: cellsFor(row.getItems()), send: () => row.askById() }),
  },
});

// ---- A rare beast for some days

/** The sale that comes to who has bought all cores. */
export const AFTER_CORES = 112;
/** So much must have been recharged since it began, in K Xu. */
export const RECHARGED = 20;

/** The beast of each window: its shards, so many in each pack. With kind 2, answers tell of the window before it too. */
const sales = table('rareanimalphopen', { id: num, itemtype: num, itemnum: text, opentype: maybeNum });
const shocks = table('rareanimalshock', { id: num, itemtype: num, itemnum: text });

const saleOf = (activity: number, shard: number) =>
  activity === AFTER_CORES
    ? shocks.rows().at(-1)
    : sales
        .rows()
        .filter(({ itemtype }) => itemtype === shard)
        .at(-1);
/** What stands in the answers before the flags of the packs on sale. */
export function flagsBefore(activity: number, shard: number): number {
  const sale = saleOf(activity, shard);
  return sale && 'opentype' in sale && sale.opentype === 2 ? sale.itemnum.split('|').length - 1 : 0;
}
/** The beast that shards wake. */
const beastWith = (shard: number) => (shard ? rareanimalstype.rows().filter(({ debris }) => debris === shard).at(-1) : undefined);
const powerOf = (item: number): number => itemTypes.row(item)?.combateff ?? 0;

function beastBeside(shard: number): Beside | undefined {
  const beast = beastWith(shard);
  return beast && {
    look: { code: 12, id: beast.id }, name: beast.name ?? '', power: powerOf(shard),
    skills: [1, 2, 3, 4, 5].flatMap((place) => beastSkills.row(10 * beast.id + place)?.skill ?? []),
  };
}
/** The one whose shards lie in a pack, the next of several. */
function beastIn(rows: readonly CommonActivityRewardData[]): Beside | undefined {
  const shards = [...rows.filter((row) => !row.checkHasGain()), ...rows].flatMap((row) => row.getItems().map(({ item }) => item));
  return beastBeside(shards.find((item) => beastWith(item)) ?? 0);
}

/** What a pack of it holds: shards of the beast first. */
export function beastPack(activity: number, shard: number, index: number, items: string): Reward[] {
  const amount = Number(saleOf(activity, shard)?.itemnum.split('|')[index - 1]);
  return amount ? [{ item: activity === AFTER_CORES ? saleOf(activity, shard)!.itemtype : shard, num: amount }, ...rewardsOf(items)] : [];
}

interface BeastSale {
  shard: number;
  flags: readonly number[];
}

/** Whether the sale comes to this player: his beasts, which are known by then, and of which this one still needs shards, his recharge and, for one of them, the cores that he has bought. */
function isForHim({ id, shard, openTime }: CommonActivityMainData & BeastSale): boolean {
  const beast = beastWith(id === AFTER_CORES ? (saleOf(id, shard)?.itemtype ?? 0) : shard);
  return (
    beast !== undefined &&
    beast.id in Logics.commonLogic.kerunInfo &&
    neededOf(beast.debris ?? 0) !== 0 &&
    Logics.commonLogic.kerunGroupCheckCanClick(Math.floor(beast.id / 100)) === KERUN_CLICKTYPE.CANSEE &&
    Logics.rechargeLogic.onActTimeRecharge(Number(dayText(openTime)), RECHARGED) &&
    (id !== AFTER_CORES || Logics.commonLogic.isCoreKrActBuyOut)
  );
}

/** A publisher's pictures of its packs: what each is called, and how much cheaper it is. */
const BEAST_PACKS = ['jhlb', 'ptlb', 'gjlb', 'sslb', 'zzlb'];
const CHEAPER = ['ldlz', 'wz', 'sz', 'sdsz', 'edwz'];

packs<BeastSale>(PackContent.rareBeast, {
  buy: '%1K Xu', left: '', banner: { time: untilEnd('Mua Chớp Nhoáng kết thúc sau: %1') },
  orderName: (row) => row.thing,
  state: () => ({ shard: 0, flags: [] }),
  read: [value('shard'), list('flags'), window()],
  shown: isForHim,
  packs: { beside: ({ id, shard }) => beastBeside(id === AFTER_CORES ? (saleOf(id, shard)?.itemtype ?? 0) : shard) },
  told(record) {
    const { id, shard, flags } = record;
    const before = flagsBefore(id, shard);
    for (const row of record.rewards()) row.hasNum = flags[before + row.index - 1] ?? 0;
  },
  row: {
    limit: ONCE,
    shown: (row) => (row.getItems().length && inMoney(row) ? undefined : false),
    gives: ({ maindata: { id, shard }, index, itemsStr }) => beastPack(id, shard, index, itemsStr),
    skins: ({ index, tag }) => ({
      ground: `kriflashbuy/img_krsgyh_panel0${index}.png`,
      title: `kriflashbuy/img_krsg_${BEAST_PACKS[index - 1]}.png`,
      tag: tag ? `kriflashbuy/img_ggjb_${CHEAPER[tag - 1]}.png` : '',
    }),
    note(pack) {
      const { maindata } = pack;
      if (pack.checkHasGain()) return '';
      const rows = maindata.rewards().filter((row) => row.getItems().length);
      return format('Hạn mua: %1/%2 lần', rows.filter((row) => !row.checkHasGain()).length, rows.length);
    },
    bars: (row) => (needed(row) ? 'Vui lòng mua gói quà trước đó' : undefined),
  },
});

// Under another function this activity is one that is always over.
rowRules({ fun: GameFunNumber.KRIFLASHBUY, activities: [AFTER_CORES] }, { done: ({ hasNum }) => hasNum > 0 });

// ---- For money or, where a row names them, for KNB

interface TwoWays extends Pick<Content, 'tabs' | 'read' | 'told' | 'packs'> {
  /** What an order of it is called, where that is not the pack's name; '' for its price. */
  orderName?(row: CommonActivityRewardData): string;
  /** Said at what comes later. */
  before?: string;
  /** What the player is asked before he pays. */
  question?: string;
  skins?: RowRules['skins'];
}

function twoWays(type: number, { before = 'Vui lòng mua gói quà trước đó', question, skins, orderName = ({ name }) => name, ...words }: TwoWays): void {
  packs(type, {
    buy: '%1K Xu', left: LEFT,
    row: {
      tab: ({ index }) => tabOf(type, index),
      skins,
      bars: (row) => (needed(row) ? before : undefined),
      note: (row) =>
        [
          packsLeft(LEFT, row),
          Number(row.condition2) > 0 && format(gateOf(row) ? 'Có %2: %1 KNB' : 'Hoặc trả %1 KNB', row.condition2, gateOf(row)?.name ?? ''),
        ]
          .filter(Boolean)
          .join('<br/>'),
      offer(row) {
        const money = inMoney(row);
        return {
          cells: cellsFor(row.getItems()), label: format('%1K Xu', money?.amount ?? 0), ...(money && { money: { ...money, label: orderName(row) } }),
          ...(Number(row.condition2) > 0 && { instead: { price: inKnb(row.condition2), gate: gateOf(row), question } }),
        };
      },
    },
    ...words,
  });
}

twoWays(PackContent.cores, {
  tabs: ['Khởi Hạch', 'Linh Hạch', 'Thần Hạch'],
  orderName: () => '',
  told: (record) => { Logics.commonLogic.isCoreKrActBuyOut = record.rewards().every((row) => row.checkHasGain()); },
  packs: {
    // Who has no beast in his packs yet sees the one that all lead to.
    beside: (record, tab) => beastIn(record.rewards().filter((row) => tabOf(PackContent.cores, row.index) === tab)) ?? beastIn(record.rewards()),
  },
});

const TREASURES = [3, 4, 5, 6];
const skillsOf = (treasure: number): number[] => (treasures.row(treasure)?.skill1 ?? '').split('|').map(Number).filter(Boolean);
/** Of many skills these two are shown. */
const BEST = [1, 4];

twoWays(PackContent.fragments, {
  tabs: () => TREASURES.map((type) => treasures.row(type)?.name ?? ''),
  packs: {
    opensLastTab: true,
    beside(record, tab) {
      const type = TREASURES[tab];
      const skills = skillsOf(type);
      const fragment = record.rewards().find((row) => tabOf(PackContent.fragments, row.index) === tab)?.getItems()[0]?.item ?? 0;
      return {
        look: { code: 11, id: treasureModel(type, 0) },
        name: treasures.row(type)?.name ?? '',
        skills: skills.length > BEST[1] ? BEST.map((place) => skills[place]) : skills.slice(0, BEST.length),
        power: powerOf(fragment),
      };
    },
  },
  orderName: (row) => row.thing,
});

/** The main treasure as it is at first, with the skill that a tab is about. */
const mainTreasure =
  (first: number) =>
  (_record: object, tab: number): Beside => ({
    look: { code: 11, id: 101 },
    name: treasures.row(1)?.name ?? '',
    skills: skillsOf(1).slice(first + tab, first + tab + 1),
  });
twoWays(PackContent.skills, { tabs: ['Cố Thủ', 'Bạo Kích', 'Liều Mình'], packs: { beside: mainTreasure(0) } });
twoWays(PackContent.specialSkills, { tabs: ['Hóa Đá', 'Hộ Thể', 'Phản Kích'], packs: { beside: mainTreasure(4) } });
twoWays(PackContent.outright, {
  question: 'Bạn có muốn tốn %1 KNB để mua đứt Kerun này không?',
  packs: { beside: (record) => beastIn(record.rewards()) },
  skins: (row) => ({ title: `kerunbuyoutname/img_kr_name${beastIn([row])?.look.id}.png` }),
});

/** What is paid for in KNB too, and behind which card. */
export const soldTwoWays: readonly number[] = [PackContent.cores, PackContent.fragments, PackContent.skills, PackContent.specialSkills, PackContent.outright];
