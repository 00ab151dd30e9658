/*
 * Gathers the people of the city, the first map and the first field into one table keyed by id.
 * Desks and ferry people have fixed nodes, while townsfolk are placed from the city's spawn and
 * field people on places out of the map facts, so these two groups are left out when their map is
 * not given. `npc` makes the rows and looks up later words by id, which ties the numbering here to
 * `npcWords`.
 */
import type { npcs } from '#game/actors/actorTables';
import { FAR_AWAY } from '#game/task/taskTables';
import type { MapFacts } from '../art/maps/makeMap';
import { firstField, firstMap, mainCity } from '../maps';
import { later } from './npcWords';
import type { RowFor, Rows } from './Tables';

export type NpcRow = RowFor<typeof npcs> & { talk: string };

/**
 * Column and row are nodes of the map itself, unlike the offsets of `townsfolk`.
 */
type Fixed = readonly [id: number, name: string, rid: number, column: number, row: number, talk: string];

/**
 * The one of `fixed` who stays exactly on his node; the others there are moved behind their desks.
 */
const statue = 112;
/** Of a desk: he stands so far behind it, where nobody is brought. */
const BEHIND = 2;

// Some of the city's people keep their own desk: screens open for whoever comes there.
const fixed: readonly Fixed[] = [
  [102, 'Sứ Giả Đơn Đấu', 129, 172, 140, 'Một chọi một, thua thì nhớ cảm ơn người ta.'],
  [103, 'Sứ Giả Luận Kiếm', 121, 228, 205, 'Ba người một phe. Đừng quên hai người kia.'],
  [104, 'Sứ Giả Ma Vực', 113, 218, 196, 'Ma Tôn ngủ không yên, Côn Lôn cũng mất ngủ theo. Giúp một tay đi.'],
  [105, 'Sứ Giả Chiến Minh', 121, 211, 200, 'Chiến minh cần người gan dạ. Ngươi đã sẵn sàng chưa?'],
  [106, 'Sứ Giả Lãnh Địa', 118, 198, 230, 'Đất rộng người thưa, mà minh nào cũng muốn cắm cờ đúng một chỗ.'],
  [107, 'Sứ Giả Trừ Yêu', 103, 184, 203, 'Mỗi ngày hai mươi lệnh trừ yêu. Làm xong thì về đây lĩnh thưởng.'],
  [108, 'Trưởng Lão Thăng Giai', 127, 229, 195, 'Muốn bước lên cảnh giới mới, trước hết phải thắng chính mình.'],
  [109, 'Thợ Luyện Hóa', 107, 210, 226, 'Trang bị cũ chớ vội vứt đi, đưa ta luyện hóa là thành báu vật.'],
  [110, 'Thủ Khố Nhân', 104, 225, 225, 'Đồ của đạo hữu gửi ở đây, một cây kim cũng không mất.'],
  [112, 'Tượng Thành Chủ', 101, 207, 203, 'Tượng của người đứng đầu Côn Lôn Thành.'],
  [1301, 'Sứ Giả Treo Thưởng', 115, 200, 196, 'Mộng dữ tràn ra khắp nơi. Ai dỗ được chúng ngủ lại thì tới đây lĩnh thưởng.'],
];

/** On the ferry's landing place. */
const ferryfolk: readonly Fixed[] = [
  [401, 'Lão Lái Đò', 107, 56, 79, 'Đò này chỉ chở người tới. Chở đi thì ta chưa thử bao giờ.'],
  [402, 'Mạc Tiểu Vũ', 106, 41, 78, 'Lại có người mới! Gọi sư tỷ đi, ta đến trước ba ngày lận.'],
  [403, 'Thầy Đồ Cảnh', 102, 22, 69, 'Chữ là để nhớ. Quên chữ còn người, chứ quên người thì chữ cũng buồn.'],
  [404, 'Dì Hạnh Cháo', 123, 20, 83, 'Cháo còn nóng, ngồi xuống đi con. Chuyện trời đất ăn xong hẵng lo.'],
];

// They stand on the great square, so many nodes from its star.
const townsfolk: readonly [name: string, rid: number, talk: string, right: number, down: number][] = [
  ['Trưởng Lão Mộ Dung', 101, 'Khò... Hửm? Ta thức mà. Ngươi vừa nói tới đâu rồi?', -7, -9],
  ['Lão Bản Tiên Phường', 125, 'Linh đan, pháp khí, thứ gì cũng có, chỉ sợ đạo hữu thiếu linh thạch.', 9, -8],
  ['Dược Sư Tố Vấn', 117, 'Tử Vân Chi dạo này hiếm lắm, ngươi có thấy thì hái giúp ta.', 17, -2],
  ['Hộ Vệ Bắc Môn', 103, 'Ngoài thành có sói, đi cẩn thận. Ta nhắm mắt nhưng ta biết cả đấy.', -15, -6],
  ['Tiểu Đồng A Phúc', 105, 'Người ơi, kiếm đẹp quá! Con cầm thử một tí thôi, một tí thôi ạ.', 7, 6],
  ['Thợ Rèn Thiết Sơn', 104, 'Quả chuông à? Chuông nào? À... mai. Mai xong.', -18, 1],
  ['Nữ Hiệp Lạc Vân', 129, 'Đêm qua bia đá ở Thanh Vân Dã phát sáng, thật kỳ lạ.', -8, 3],
  ['Bà Lão Bán Trà', 108, 'Uống chén trà nóng rồi hãy lên đường, cháu ạ.', 14, 5],
  ['Họa Sư Mặc Trúc', 128, 'Cảnh Côn Lôn vẽ cả đời cũng không hết.', -12, 10],
  ['Hộ Vệ Nam Môn', 103, 'Trong thành cấm rút kiếm. Ngáp thì cứ tự nhiên.', 13, 12],
];

/**
 * Ids count from 301 along this list and `npcWords` has lines for 301 to 304, so a newcomer
 * belongs at the end.
 */
const fieldfolk: readonly [name: string, rid: number, talk: string][] = [
  ['Tiều Phu Lão Trần', 118, 'Rừng này ban ngày còn đi được, tối đến thì đừng vào.'],
  ['Thợ Săn Hắc Ưng', 137, 'Đàn sói xám đông hơn năm ngoái nhiều.'],
  ['Đạo Sĩ Vân Du', 132, 'Phía đông có yêu khí, e là giao long sắp tỉnh giấc.'],
  ['Cô Nương Hái Thuốc', 126, 'Tử Vân Chi mọc bên suối, đạo hữu hái giúp ta mười cây nhé?'],
];

/**
 * The spawn lies so many rows below the star; taking them off its row gives the star's.
 */
const BELOW_STAR = 8;

export function rows(maps: MapFacts[]): Rows<NpcRow> {
  const standing = (map: number, folk: readonly Fixed[]): NpcRow[] => folk.map(([id, name, rid, column, row, talk]) => npc(id, name, rid, map, column, row, talk));
  // Only `posx` and `posy` are shifted, after `npc` has set `trackpos`, which thus still names the
  // node in front. For 102 the figure stands at 174, 138 while `trackpos` stays 172140.
  const all = [npc(FAR_AWAY, 'Tiếng Vọng', 20105, 0, 0, 0, 'Ai đang đi trên mái nhà ta thế... à, là mặt đất...'), ...standing(mainCity, fixed).map((row) => (row.id === statue ? row : { ...row, posx: row.posx + BEHIND, posy: row.posy - BEHIND })), ...standing(firstMap, ferryfolk)];
  const town = maps.find(({ id }) => id === mainCity);
  // Ids run from 201 in list order, and `npcWords` relies on them. `dir` grows with the distance
  // to the side: -7 gives 14, and 9 gives -18.
  townsfolk.forEach(([name, rid, talk, right, down], i) => {
    // The player arrives a little below the star. All look his way.
    if (town) all.push({ ...npc(201 + i, name, rid, mainCity, town.spawn.column + right, town.spawn.row - BELOW_STAR + down, talk), dir: -2 * right });
  });
  const settle = (map: number, firstId: number, folk: typeof fieldfolk): void => {
    // A map that is not given, or has no places, yields an empty list, and then nobody is settled.
    const places = maps.find(({ id }) => id === map)?.npcs ?? [];
    // Spreads people over all places: ten places for four people give step 2, thus places 0, 2, 4
    // and 6. The lower bound of 1 keeps them from all sharing the first place when there are fewer
    // places than people.
    const step = Math.max(1, Math.floor(places.length / folk.length));
    folk.forEach(([name, rid, talk], i) => {
      const place = places[i * step];
      // Whoever finds no place is left out, but the others keep their ids, since these count along
      // `folk` and not along the places.
      if (place) all.push(npc(firstId + i, name, rid, map, place.column, place.row, talk));
    });
  };
  settle(firstField, 301, fieldfolk);
  // Of two rows with the same id the later one remains, in the order in which they were added to
  // `all`.
  return Object.fromEntries(all.map((row) => [row.id, row]));
}

function npc(id: number, name: string, rid: number, mapid: number, posx: number, posy: number, talk: string): NpcRow {
  // `trackpos` packs the node into one number: column 56 and row 79 give 56079, which can be told
  // apart only while rows stay below 1000. `later` is undefined for those without later words,
  // such as 102.
  return { id, name, rid, mapid, posx, posy, trackpos: 1000 * posx + posy, talk, later: later[id] };
}
