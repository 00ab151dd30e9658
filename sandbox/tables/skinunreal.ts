import type { skinunreal } from '#game/actors/actorTables';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { RowFor, Rows } from './Tables';

export type SkinRow = RowFor<typeof skinunreal>;

/** The item that activates a look and raises its stars. */
export const lookStone = (look: number): number => 970_020_000 + look;
/** Stars that every look has. */
export const topStar = 5;

/** Mounts are seen from the side and from above in panels, or their heads would be cut off; weapons and wings hang higher, and weapons are seen from close by. */
export const inPanels: Readonly<Record<number, Partial<SkinRow> | undefined>> = { 1: { rotationx: 20, rotationy: 60, scaleui: 0.8 }, 2: { widthui: 45, heightui: -66, scaleui: 1.9 }, 3: { heightui: -40 } };

/** By kind (1 mounts, 2 weapons, 3 wings, 4 clothes) and group: model, name, colour. Looks of a group are numbered from x00, x30 and x60 on. */
const kinds: Readonly<Record<number, readonly (readonly (readonly [model: number, name: string, type: number])[])[]>> = {
  1: [[[100, 'Bạch Hạc', 2], [101, 'Thanh Lộc', 2], [129, 'Xích Kỳ Lân', 4], [103, 'Tuyết Lang', 3]], [[104, 'Hỏa Hồ', 5], [136, 'Huyền Quy', 5]], [[133, 'Hắc Hổ', 6], [130, 'Thanh Long', 8]]],
  2: [[[200, 'Thanh Phong Kiếm', 1], [201, 'Lạc Nhật Đao', 2], [202, 'Thất Tinh Kiếm', 4], [203, 'Phá Quân Thương', 3]], [[204, 'Nguyệt Luân', 5], [205, 'Phượng Vũ Phiến', 5]], [[206, 'Lôi Trượng', 6], [207, 'Xuân Thu Bút', 8]]],
  3: [[[335, 'Vân Hạc Dực', 2], [331, 'Phượng Hoàng Dực', 4], [332, 'Cánh Dơi Đêm', 3]], [[325, 'Thanh Diệp Dực', 5]], [[303, 'Vạn Kiếm Dực', 8]]],
  4: [[[400, 'Thanh Vân Bào', 1], [401, 'Hồng Liên Y', 4], [402, 'Huyền Thiết Giáp', 3]], [[403, 'Bạch Lộ Sa', 5], [404, 'Tử Dương Bào', 5]], [[405, 'Long Văn Giáp', 8]]],
};

const ways = ['Thạch rơi từ yêu thú ngoài thành.', 'Thạch nằm trong tay các thủ lĩnh yêu thú.', 'Thạch chỉ BOSS mới giữ.'];

/** Looks: 1xx mounts, 2xx weapons, 3xx wings, 4xx clothes. */
export const rows: Rows<SkinRow> = Object.fromEntries(
  Object.entries(kinds).flatMap(([kind, groups]) => groups.flatMap((group, g) => group.map(([model, name, type], i) => {
    const id = 100 * Number(kind) + 30 * g + i;
    return [id, {
      id, name, type, rid3d: model, fetterid: Number(kind), color: g + 1, rank: i, inivisible: 1, maxstar: topStar, unrealstar: g === 2 ? 1 : 0,
      suiticon: lookStone(id), way: ways[g], linktype: `${GameFunNumber.FIGHTBOSS}|0`, scaleui: 1, ...inPanels[Number(kind)],
    }];
  }))),
);
