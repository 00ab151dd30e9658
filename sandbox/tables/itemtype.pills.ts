/*
 * Builds the item rows for pills, awakening materials, upgrade stones and a few single items,
 * keyed by item id. One flat list holds a short tuple per item; some tuples are written out,
 * others generated from name lists shared with the game code. The mapping at the end expands each
 * tuple: plain supplies the defaults, a pill icon adds its sort values, and the tuple's own extras
 * are spread last, so they win. Many ids are a start constant plus an index, so reordering a name
 * list gives existing ids other names. If two tuples share an id, the later one replaces the
 * earlier.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { equipLines } from '#game/items/equipLines';
import { ItemConst as C } from '#game/items/ItemConst';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { mountainSeaGods } from '#game/items/lines/isShanHaiGodEquip';
import { suitIndex } from '#game/looks/mountainSeaShapes';
import { ringNames } from '#modules/dragonring/rings';
import { elements } from '#modules/legendpill/pills';
import { ordinaryKinds } from '#game/looks/grades';
import { line as bodhi } from '../lines/isPutiEquip';
import { places } from './itemtype.gear';
import { bodhiMaterial } from './putiequipawaken';
import { realmMaterialOf } from './realmequipawaken';
import { type ItemRow, plain, usedAtOnce } from './itemtype';
import type { Rows } from './Tables';

/** Pellets of the four looks, common and divine. */
export const lookPellets = { common: ordinaryKinds.map(({ pellets }) => pellets[0]), divine: ordinaryKinds.map(({ pellets }) => pellets[1]) };
/**
 * Pairs the number of the line's first place with its words in one space-separated string.
 * Splitting that string gives one group of six steps per word, and qualityorder counts places from
 * first.
 */
const bodhiSet = { first: equipLines.isPutiEquip.first, words: bodhi.words };
/**
 * Id for the first body place; place i uses bodyMaterial + i, so the order of bodyPlaces decides
 * which id belongs to which place.
 */
export const bodyMaterial = 980_005_301;
/** What raises golden bodies, the divine ring and the snake's line. */
export const growthItems = { body: 980_006_951, ring: 980_006_952, snake: 980_006_953 };

/** Four pictures, so that the pills of a shelf differ. */
const PILL = 112;
/**
 * Icons 112 to 115 count as pills, 111 and 116 do not. A row in this range gets sort 2 and sort1 6
 * without asking for them, which is why the badge with icon 111 has to set sort itself. Lists that
 * use PILL + i keep this treatment only for their first four entries.
 */
const isPill = (icon: number): boolean => icon >= PILL && icon < PILL + 4;
/**
 * Keeps only the first element of each place. The length is also the stride between pages of realm
 * materials: with ten places, page 1 and place 3 would pass 13 to realmMaterialOf.
 */
const bodyPlaces = places.map(([place]) => place);
/**
 * Short form of a row. The icon is a number here and becomes a string when the row is built; more
 * can override any default.
 */
type Thing = [id: number, name: string, color: number, icon: number, desc: string, more?: Partial<ItemRow>];
/** The function that a thing belongs to. */
const of = (fun: number): Partial<ItemRow> => ({ system: `${fun}|1` });

/**
 * Worked numbers for the generated entries: the fourth Sơn Hải pill (i = 3) gets atk and def 1200,
 * life 12000 and param1 100, while the first three have param1 0. For the second Bodhi word (place
 * 1) and third step (i = 2), the id is bodhiMaterial + 8 and qualityorder is 100 * (first + 1) +
 * 3, so steps sort within their place.
 */
const things: readonly Thing[] = [
  ...ringNames.map((name, i): Thing => [C.DRAGONRING_START + i, name, 6, 202, 'Rồng ngủ trong mặt nhẫn. Đeo ngón nào rồng cũng ngủ.']),
  [C.DRAGONRINGUPSTAR_START + 1, 'Bạch Long Tinh', 5, 209, 'Dùng để tăng sao cho Nhẫn Thần kế tiếp.'],
  [C.KERUNPELLET, 'Dị Thú Đan', 5, PILL, 'Dùng để tăng thuộc tính mọi Dị Thú.', of(F.KERUN)],
  [C.REALMMEDECINE, 'Thần Đan Cảnh Giới', 5, PILL, 'Dùng để tăng vĩnh viễn thuộc tính Cảnh Giới.', { ...of(F.MOXIU), ...usedAtOnce }],
  [SPECIALITEM.SKYPELLET, 'Vấn Thiên Đan', 5, PILL + 1, 'Nuốt một viên là nhớ thêm một lần từng ngước lên trời.'],
  [SPECIALITEM.THROUGHPELLET, 'Thông Thiên Đan', 6, PILL + 2, 'Nuốt một viên là nhớ thêm một lần trời từng cúi xuống.'],
  ...equipLines.isJinShenSpecialEquip.pages.titles.map((name, i): Thing => [C.JINSHENPELLET_START + i, `${name} Đan`, 5, PILL + i, `Dùng để tăng thuộc tính ${name}.`, of(F.JINSHENEQUIP)]),
  ...['Chiến Kỵ', 'Thần Binh', 'Thần Dực', 'Chiến Giáp'].flatMap((name, i): Thing[] => [
    [lookPellets.common[i], `${name} Đan`, 4, PILL + i, `Dùng để tăng thuộc tính ${name}.`], [lookPellets.divine[i], `${name} Thần Đan`, 6, PILL + i, `Dùng để tăng thuộc tính và phần trăm thuộc tính ${name}.`],
  ]),
  ...elements.map(({ name, pill }): Thing => [pill, `${name} Truyền Thuyết Đan`, 6, PILL, `Dùng để tăng thuộc tính trang bị ${name}.`, { atk: 800, def: 800, life: 8000, ...usedAtOnce }]),
  ...['Sơ', 'Trung', 'Thần'].map((name, i): Thing => [C.MINIKERUNPELLET_START + i, `Tiểu Dị Thú Đan ${name} Phẩm`, 4 + i, PILL, 'Dùng để tăng thuộc tính Tiểu Dị Thú.', { ...of(F.MINIKERUN), ...usedAtOnce }]),
  ...['Hỏa Liên', 'Long Châu', 'Bàn Đào', 'Thiên Nhãn'].map((name, i): Thing => [C.FENGSHENPELLET_START + i, `${name} Thần Đan`, 5, PILL + i, `Dùng để tăng thuộc tính ${equipLines.isFengShenEquip.pages.names[i]}.`, { ...of(F.FENGSEHNEQUIP), atk: 800, def: 800, life: 8000, param1: 50 }]),
  [C.SNAKEPELLET_START, 'Linh Xà Đan', 5, PILL, 'Dùng để tăng vĩnh viễn thuộc tính nhân vật.', { ...of(F.SNAKEEQUIP), atk: 600, def: 600, life: 6000 }],
  [C.FABAOPELLET, 'Pháp Bảo Đan', 5, PILL, 'Dùng để tăng thuộc tính mọi Pháp Bảo.', of(F.FABAO_VALDOR)],
  ...['Cường', 'Giới', 'Thần', 'Chuyển Hóa', 'Tăng Phúc'].map((name, i): Thing => [
    C.SHANHAIQIANGDAN + i, `Sơn Hải ${name} Đan`, 5, PILL, 'Dùng để tăng thuộc tính trong Sơn Hải Giới.', { ...of(F.SHANHAIISLAND), atk: 300 * (i + 1), def: 300 * (i + 1), life: 3000 * (i + 1), param1: i < 3 ? 0 : 100 },
  ]),
  ...mountainSeaGods.map((_, page): Thing => {
    // The name is looked up through suitIndex, not taken from the element being mapped, because
    // pages may stand in another order than mountainSeaGods.
    const name = mountainSeaGods[suitIndex[page]];
    // Id, icon and worth follow the page, not the god's index: page 0 gives 2000 atk and def with
    // 20000 life, page 2 gives 6000 and 60000.
    return [C.SHANHAIGODEQUIPPILLB + page, `${name} Thần Đan`, 6, PILL + page, `Dùng để tăng thuộc tính Thần Thú ${name}.`, { ...of(F.SHANHAIGODEQUIP), atk: 2000 * (page + 1), def: 2000 * (page + 1), life: 20_000 * (page + 1) }];
  }),
  [C.FORGEBLESS_START, 'Chúc Phúc Thạch', 5, 207, 'Khảm vào lò rèn để được chúc phúc.', { atk: 500, life: 5000 }],
  [C.PUTITREE_START, 'Bồ Đề Thần Thủy', 5, 102, 'Tưới Thần Thụ Bồ Đề: đủ nước là cây lớn thêm một cấp.'],
  ...bodyPlaces.flatMap((place, i): Thing[] => [
    [bodyMaterial + i, `${place} Tỉnh Phù`, 6, 105, `Dùng để thức tỉnh ${place} trên người.`],
    ...equipLines.isRealmEquip.pages.names.map((name, page): Thing => [
      realmMaterialOf(bodyPlaces.length * page + i), `${place} Tỉnh Thạch ${name}`, 6, 207, `Dùng để thức tỉnh ${place} ${name}.=Thức tỉnh xong, trang bị nhớ lại chủ cũ và mạnh thêm một phần năm.=`,
    ]),
  ]),
  ...bodhiSet.words.split(' ').flatMap((word, place) => ['Nhất', 'Nhị', 'Tam', 'Tứ', 'Ngũ', 'Lục'].map((step, i): Thing => [
    bodhiMaterial + 6 * place + i, `Bồ Đề Tỉnh ${word} ${step} Phẩm`, 6, 208, `Dùng để thức tỉnh ${word} Bồ Đề.`, { qualityorder: 100 * (bodhiSet.first + place) + i + 1 },
  ])),
  ...['Kim Thân', 'Nhẫn Thần', 'Linh Xà'].map((name, i): Thing => [growthItems.body + i, `${name} Nguyên Thạch`, 5, 207, `Dùng để nâng cấp ${name}.`]),
  [C.BAWANGBADGE, 'Bá Vương Kim Huy', 5, 111, 'Mỗi huy hiệu tăng 1% thuộc tính trang bị Bá Vương.', { sort: 2, ...of(F.OVERLORDEQUIP), ...usedAtOnce }],
  [970_011_901, 'Hộp Thần Binh Tự Chọn', 6, 107, 'Mở ra và chọn lấy một món.', { sort: 2 }],
  [970_011_902, 'Thú Cưỡi: Bạch Hạc', 6, 206, 'Dùng để nhận hóa hình Bạch Hạc.', { rid3d: 9002, combateff: 128_400 }],
];

/** Pills, what awakens gear, and other things with tips of their own. */
export const rows: Rows<ItemRow> = Object.fromEntries(things.map(([id, name, color, icon, desc, more]) => [id, {
  ...plain(id, name, color, String(icon), desc), ...(isPill(icon) && { sort: 2, sort1: 6 }), ...more,
}]));

