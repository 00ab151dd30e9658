/*
 * Collects recipes for body gear, treasures, spears, stones, pills and page gems in one table. The
 * helpers return finished rows, and only the last step keys them by id. A repeated id would
 * silently replace the earlier recipe, so each group keeps to its own range of ids.
 */
import { ItemPosition as P } from '#game/items/ItemPosition';
import { ItemResource } from '#game/items/ItemResource';
import { MEDECINE } from '#game/items/MEDECINE';
import { ORDINARY, RARER, type recipes } from '#game/items/recipes';
import { lockItem } from '#modules/forge/gems';
import { blessingStone, forgeStone, pageGemItem } from './itemtype.forge';
import { gearType, highestRank, places } from './itemtype.gear';
import { spearPlaces, treasurePlaces, treasureRanks, treasureType } from './itemtype.treasures';
import type { RowFor, Rows } from './Tables';

type Row = RowFor<typeof recipes>;

/** Body gear can be made of three pieces of the rank below, in these ranks. */
const madeRanks = [27, 28, 29, 37, 38, 39, 47, 48, 49].filter((rank) => rank <= highestRank);
const [EQUIPMENT, PILLS, GEMS, THINGS] = [1, 2, 3, 4];

/**
 * The argument first is the offset of the six places from the wristbands: 0 gives the ordinary
 * half, 6 the rarer one.
 */
function bodyGear(group: number, name: string, first: number): Row[] {
  return madeRanks.flatMap((rank) => Array.from({ length: 6 }, (_, i): Row => {
    // All six pieces of the rank below are gathered, since param2 lists the whole set while
    // needitem1 names just the piece of the same place.
    const before = Array.from({ length: 6 }, (_one, n) => gearType(P.ITEMPOSITION_WRISTBANDS + first + n, rank - 1));
    // Because i stays below 10, 10 x rank + i cannot collide: rank 27 fills 270 to 275 within its
    // group.
    return {
      id: 1000 * group + 10 * rank + i, group, name, sort: EQUIPMENT, rank: 10 * rank + i, itemtype: gearType(P.ITEMPOSITION_WRISTBANDS + first + i, rank), needitem1: before[i], needcount1: 3,
      subgroupid: rank, subgroupname: `Bậc ${rank}`, param2: before.join('-'),
      desc: group === ORDINARY ? `Ba món bậc ${rank - 1} bất kỳ của sáu vị trí thường.` : `Ba ${places[first + i][0]} bậc ${rank - 1}.`,
    };
  }));
}

/**
 * There is one recipe fewer than there are ranks, as rank 1 has nothing before it. With n = 0,
 * rank 2 takes one piece of rank 1, 10 blessing stones and 2000 emoney2.
 */
const treasures = (group: number, name: string, all: typeof treasurePlaces, about: string): Row[] => all.flatMap(({ position }, i) => Array.from({ length: treasureRanks - 1 }, (_, n): Row => ({
  id: 1000 * group + 10 * n + i, group, name, sort: EQUIPMENT, rank: 10 * n + i, itemtype: treasureType(position, n + 2), needitem1: treasureType(position, n + 1), needcount1: 1,
  needitem2: blessingStone, needcount2: 10 * (n + 1), needitem3: ItemResource.SPECIAL_EMONEY2, needcount3: 2000 * (n + 1), param1: about.replace('%1', String(n + 1)),
})));

/**
 * The id doubles as the rank, so these recipes sort in the order of their ids.
 */
const thing = (id: number, itemtype: number, needitem1: number, needcount1: number, silver: number, desc: string): Row => ({
  id, group: 5, name: 'Vật Phẩm', sort: THINGS, rank: id, itemtype, needitem1, needcount1, needitem2: ItemResource.SPECIAL_EMONEY2, needcount2: silver, desc,
});

/** What can be made of what: groups below 100 in the window for making. */
export const rows: Rows<Row> = Object.fromEntries([
  ...bodyGear(ORDINARY, 'Trang Bị Thường', 0),
  ...bodyGear(RARER, 'Trang Bị Quý', 6),
  ...treasures(3, 'Mật Bảo', treasurePlaces, 'Mặc 4 Mật Bảo phẩm %1 trở lên'),
  ...treasures(4, 'Mâu Thuẫn', spearPlaces, 'Mặc Mâu và Thuẫn phẩm %1 trở lên'),
  thing(5001, blessingStone, forgeStone, 5, 500, 'Nung năm viên cho đến khi một viên chịu cầu phúc.'),
  thing(5002, lockItem, blessingStone, 3, 2000, 'Vẽ một nét là xong, nhưng phải vẽ đúng nét ấy.'),
  ...Array.from({ length: MEDECINE.MEDECINE_END - MEDECINE.MEDECINE_START }, (_, i): Row => ({
    id: 71_001 + i, group: 71, name: 'Kinh Nghiệm Đan', sort: PILLS, rank: i, itemtype: MEDECINE.MEDECINE_START + i + 1, needitem1: MEDECINE.MEDECINE_START + i, needcount1: 10,
    desc: 'Mỗi ngày chỉ dùng được mười viên: gộp lại thì mỗi viên mạnh hơn.',
  })),
  ...[1, 2, 3].map((page): Row => ({
    id: 77_000 + page, group: 77, name: 'Ngọc Trang', sort: GEMS, rank: page, itemtype: pageGemItem(page), needitem1: blessingStone, needcount1: 30 * page, needitem2: ItemResource.SPECIAL_EMONEY2, needcount2: 10_000 * page,
    desc: 'Khảm vào giữa trang bị khi các ô nhỏ đã đủ bảo thạch.',
  })),
].map((row) => [row.id, row]));
