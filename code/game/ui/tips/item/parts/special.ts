/*
 * Turns an item into tip parts about what its type carries: attributes, shares, effect texts and
 * the piece it can be made into. Each part takes the item, reads its type row, related tables or
 * the state in Logics, and returns what to say, or undefined so that the part is left out. Parts
 * made by extras fall back on another type's row when the item's own has no pairs, and show that
 * row in grey as a preview. Nothing is stored between calls, so a tip built again tells the
 * present state.
 */
import { attributeName } from '#game/data/attributeNames';
import { PropertyEnum } from '#game/data/PropertyEnum';
import type { Item } from '#game/items/Item';
import { ItemConst as C } from '#game/items/ItemConst';
import { inRanges } from '#game/items/itemFamilies';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { type ItemTypeRow, itemTypes, pairsOf } from '#game/items/itemTables';
import { ItemUtils } from '#game/items/ItemUtils';
import { Logics } from '#game/Logics';
import { bloodBeasts } from '#game/looks/bloodBeasts';
import { costs } from '#game/shop/costs';
import { MessageUtils } from '#game/utils/MessageUtils';
import { snakeBlessing } from '../power';
import { amountOf, attributeLine, basics, coloured, type Line, type Part, percent, plus, shares, tone, unlessEmpty, valueLines, valueOf } from '../said';

const TITLE = 'Thuộc tính đặc biệt';

interface Extras {
  /** The type that shows what a piece without special attributes will have. */
  preview(item: Item): number;
  /** The rank at which they come. */
  from?: string | ((row: ItemTypeRow) => string);
  /** The rank at which they grow next. */
  next?(item: Item): number | undefined;
  /** Raises them, in 1/10000. */
  more?(): number;
  /**
   * Gets the row that is shown, which is the previewed one while the piece itself has no pairs.
   */
  also?(row: ItemTypeRow): string;
}

/** Special attributes, and the rank that brings the next ones; grey while the piece has none yet. */
const extras = ({ preview, from = 'bậc 3', next, more, also }: Extras): Part => (item) => {
  // Decides all that follows: the row, the colour, and whether the mark tells the next rank or the
  // first one.
  const has = pairsOf(item.typeData).length > 0;
  // The preview is worked out only for a piece without pairs. An id that no type has gives no row,
  // and the part is left out.
  const row = has ? item.typeData : itemTypes.row(preview(item));
  if (!row) return undefined;
  // Asked for a preview too, so grey lines also carry the blessing note. With a value of 500 and
  // 2000 raised, the note tells 500 * 2000 / 10,000 = 50 · 2 = 100, again in 1/10000.
  const raised = more?.() ?? 0;
  const colour = has ? tone.text : tone.off;
  const lines = pairsOf(row).map(([type, value]): Line => [
    coloured(`♦${attributeName(type)}`, colour), coloured(amountOf(type, value), colour),
    raised > 0 ? `(chúc phúc +${percent((value * raised) / 10_000)})` : '',
  ]);
  const rank = has ? next?.(item) : undefined;
  // A missing next rank leaves the mark empty. When from is a function it reads the previewed row,
  // not the item's own.
  const mark = has ? rank && `Tăng ở bậc ${rank}` : coloured(`Có từ ${typeof from === 'string' ? from : from(row)}`, tone.off);
  // Title and mark don't count as content for unlessEmpty, so a row with neither pairs nor extra
  // text says nothing.
  return unlessEmpty({ title: TITLE, mark: mark || '', lines, text: also?.(row) });
};

/**
 * Finds a sibling type in the same run of ids: the id is rounded down to a multiple of size, then
 * place is added. With size 10 and place 3, id 5127 becomes 5120 + 3 = 5123.
 */
const block = (size: number, place: number) => (item: Item): number => size * Math.floor(item.itemTypeId / size) + place;
/**
 * The next multiple of three strictly above the rank: 3, 4 and 5 give 6, and 6 gives 9.
 */
const nextThird = (rank: number): number => 3 * Math.floor(rank / 3) + 3;

/** By the place's number in the armory: the type that shows its first special attributes. */
const armoryPreviews = [5005, 6005, 7003, 5005, 6005, 7003];

/** What a special item of the forge gives, times the level that its screen tells. */
const forged: Part = (item) => {
  // Types in the forge-bless range count once, whatever their param1. For others a param1 of 0 or
  // none also counts as 1; with param1 4, a type value of 200 is shown as 800.
  const level = inRanges([C.FORGEBLESS_START, C.FORGEBLESS_END], item.itemTypeId) ? 1 : item.param1 || 1;
  return unlessEmpty({
    title: 'Thuộc tính',
    lines: basics.filter((type) => valueOf(item.typeData, type) > 0).map((type) => attributeLine(type, level * valueOf(item.typeData, type))),
  });
};

const plain: Part = ({ typeData }) => unlessEmpty({ title: 'Thuộc tính', lines: valueLines(typeData) });

/** The blood-drinking beast: its own attributes, and what its kills have brought the player. */
const bloodBeast: Part = (item) => {
  // Rows count from 1, so the type at BLOODKR_START takes row 1.
  const row = bloodBeasts.row(item.itemTypeId - C.BLOODKR_START + 1);
  if (!row) return undefined;
  // Missing info counts as no kills, which drops the lines about them but keeps the beast's own
  // rates.
  const { allPlayerTimes = 0, allMonsterTimes = 0 } = Logics.commonLogic.bloodSuckingBeastInfo ?? {};
  // The order matters: the first entry is drawn in the red tone, the rest in the percent tone.
  const rates: [type: number, value: number | undefined][] = [
    [PropertyEnum.ROLE_PROPERTY_BLOODSUCKING, row.blood],
    [PropertyEnum.ROLE_PROPERTY_CRIT, row.crit],
    [PropertyEnum.ROLE_PROPERTY_FROZEN, row.frozen],
  ];
  // In the order of basics, since both are read by the same index. With allPlayerTimes 2 and
  // allMonsterTimes 10 this gives 1500 attack, 1500 defence and 5000 life.
  const kills = [750 * allPlayerTimes, 750 * allPlayerTimes, 500 * allMonsterTimes];
  return {
    title: 'Thuộc tính',
    lines: [
      ...rates.flatMap(([type, value], i): Line[] => {
        const colour = i ? tone.percent : tone.bad;
        // The rate is in hundredths of a percent and is rounded down, so 250 shows as +2%. Zero or
        // missing gives an empty list, which flatMap drops.
        return value ? [[coloured(attributeName(type), colour), coloured(`+${Math.floor(value / 100)}%`, colour)]] : [];
      }),
      ...basics.flatMap((type, i): Line[] =>
        kills[i] ? [[coloured(`${attributeName(type)} từ chiến tích`, tone.rare), coloured(plus(kills[i]), tone.rare)]] : [],
      ),
    ],
  };
};

const treasure: Part = (item) => {
  if (!item.isMaoDunEquip()) return unlessEmpty({ title: TITLE, lines: pairsOf(item.typeData).map(([type, value]) => attributeLine(type, value)) });
  // For these pieces the type's skill field holds the words to show, not pairs of attributes.
  return unlessEmpty({ title: 'Hiệu quả đặc biệt', text: MessageUtils.formatString(item.skill) });
};

/**
 * The one param1 stands for all three shares, so the three lines show the same percentage; 0 or
 * none leaves the part out.
 */
const allShares: Part = ({ typeData: { param1 } }) =>
  param1
    ? { title: 'Tăng thuộc tính nhân vật', lines: shares.map((type) => [coloured(attributeName(type), tone.red), coloured(`+${percent(param1)}`, tone.red)]) }
    : undefined;

const legends = extras({
  // Picks the place number within the item's own run of 10,000 ids; the fire test comes before the
  // thunder test, and 7003 serves the rest.
  preview: (item) => block(10_000, item.isFireEquip() ? 8003 : item.isThunderEquip() ? 9003 : 7003)(item),
  // Growth is told up to rank 9 for FengShen pieces and 18 for the others: a FengShen piece of
  // rank 7 gives 9, one of rank 9 gives nothing.
  next: (item) => (!item.isShanHaiGodEquip() && item.rank < (item.isFengShenEquip() ? 9 : 18) ? nextThird(item.rank) : undefined),
});

const rare: Part = (item) => unlessEmpty({ title: 'Thuộc tính hiếm', lines: pairsOf(item.typeData).map(([type, value]) => attributeLine(type, value)) });

/** What it can be made into, and of what else. */
const nextPiece: Part = ({ itemTypeId }) => {
  const row = Logics.synthsisLogic.synNeeditem1Map[itemTypeId];
  // The cells list the costs of the same row; without a row or a result type the part is left out.
  return row?.itemtype ? { title: 'Có thể hợp thành', text: ItemUtils.getItemColorName(row.itemtype), cells: costs(row) } : undefined;
};

/** Attributes that the type itself carries. */
export const specialParts = {
  TpartFengShenEquipAttrProperty: legends,
  TpartSnakeEquipAttrProperty: extras({
    preview: block(10, 3), more: snakeBlessing, next: (item) => (itemTypes.row(item.itemTypeId + 1) ? nextThird(item.rank) : undefined),
    also: ({ param1 }) => (param1 ? `Cấp kỹ năng Linh Xà +${param1}` : ''),
  }),
  TpartWuKuEquipAttrProperty: extras({
    // The place must be one of the six from ITEMPOSITION_WUKUSYSTEM_START on. Outside them the
    // table gives undefined, the id becomes NaN, and no type can be found by it.
    preview: (item) => block(10_000, armoryPreviews[item.equipposition - P.ITEMPOSITION_WUKUSYSTEM_START])(item),
    // Takes what stands before the first dot in the previewed type's name, so 'A · B' gives 'A'. A
    // name without a dot is used whole.
    from: ({ name = '' }) => name.split('·')[0].trim(),
  }),
  TpartAttrProperty: extras({ preview: block(10, 3) }),
  TPartSpecialBaseProperty: forged,
  TPartClipBaseProperty: plain,
  WGGodEquipBaseProperty: plain,
  TPartBloodKrProPerty: bloodBeast,
  TpartMbmdAttrProperty: treasure,
  TpartmdXiyouProperty: rare,
  TPartNextPiece: nextPiece,
  TPartRingWraithsPreProperty: allShares,
} satisfies Record<string, Part>;
