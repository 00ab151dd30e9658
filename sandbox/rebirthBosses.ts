import { numbers } from '#game/data/numbers';
import type { figureOf } from './bossFamilies';

type Figure = Parameters<typeof figureOf>[0];
const { map, monster } = numbers.additions;

/** To whom one still owes something from lives before. Each waits on a map of his own, for who was reborn so often. */
export const rebirthBosses = (
  [
    [1, 'Bến Quên Tên', 'Trâu Nhớ Ruộng', 'ox', 90],
    [2, 'Quán Canh Nguội', 'Quỷ Đòi Cơm', 'ghost', 110],
    [3, 'Cầu Nhớ Mặt', 'Hồ Chờ Thư', 'fox', 130],
    [4, 'Đồi Bia Trống', 'Rùa Giữ Lời', 'turtle', 160],
    [6, 'Sông Chảy Ngược', 'Hổ Nhớ Đòn', 'tiger', 190],
    [8, 'Chợ Đổi Kiếp', 'Lân Đòi Nợ', 'qilin', 220],
    [11, 'Tháp Đếm Kiếp', 'Phượng Chín Kiếp', 'phoenix', 250],
    [14, 'Cổng Không Về', 'Rồng Chưa Tha', 'dragon', 280],
  ] satisfies [condition: number, place: string, name: string, figure: Figure, level: number][]
).map(([condition, place, name, figure, level], i) => ({ condition, place, name, figure, level, map: map + i, id: monster + i }));
