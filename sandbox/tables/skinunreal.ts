import type { skinunreal } from '#game/actors/actorTables';
import type { RowFor, Rows } from './Tables';

/** Looks: 1xx mounts, 2xx weapons, 3xx wings, 4xx clothes. */
type SkinRow = RowFor<typeof skinunreal> & { name: string; color: number };

/** Mounts are seen from the side and from above in panels, or their heads would be cut off. */
const inPanels = { 1: { rotationx: 20, rotationy: 60, scaleui: 0.8 } } as Record<string, Partial<SkinRow> | undefined>;

const names: Record<number, string[]> = {
  1: ['Bạch Hạc', 'Thanh Lộc', 'Xích Kỳ Lân', 'Tuyết Lang', 'Hỏa Hồ', 'Hắc Hổ', 'Thanh Long', 'Huyền Quy'],
  2: ['Thanh Phong Kiếm', 'Lạc Nhật Đao', 'Thất Tinh Kiếm', 'Phá Quân Thương', 'Nguyệt Luân', 'Phượng Vũ Phiến', 'Lôi Trượng', 'Xuân Thu Bút'],
  3: ['Vân Hạc Dực', 'Phượng Hoàng Dực', 'Dạ Bức Dực', 'Vạn Kiếm Dực', 'Thanh Diệp Dực'],
  4: ['Thanh Vân Bào', 'Hồng Liên Y', 'Huyền Thiết Giáp', 'Bạch Lộ Sa', 'Tử Dương Bào', 'Long Văn Giáp'],
};

export const rows: Rows<SkinRow> = Object.fromEntries(
  Object.entries(names).flatMap(([kind, list]) =>
    list.map((name, i) => {
      const id = 100 * Number(kind) + i;
      // Bare weapons are the models 100 and 200; all others have the number of their look.
      return [id, { id, name, rid3d: id, color: 1 + (i % 7), scaleui: 1, ...inPanels[kind] }];
    }),
  ),
);
