/*
 * Builds the table of portal rights from six blocks. Each call of right puts a heading row first
 * and its gifts after it, and gives them all the same platform, type and rank. Ids come from the
 * block's place and the row's position, so the blocks can be joined without clashing while each
 * has fewer than 100 gifts.
 */
import { MUNRA } from '#game/channel/channels';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { PlatFormRightType as R, type rights } from '#modules/platform/rights';
import { titleToken } from './title';
import type { RowFor, Rows } from './Tables';

type Row = RowFor<typeof rights>;
type Cells = Omit<Row, 'id' | 'platid' | 'type'>;
const { PLATFORMRIGHT, PLATFORMRIGHT1 } = GameFunNumber;
/**
 * Used twice in one gift, for the token that is given and for the contentvalue, so the two stay in
 * step.
 */
const title = 25;

/** A right of the Munra portal, and its gifts. */
const right = (place: number, type: number, head: Cells, gifts: readonly Cells[]): Row[] => [head, ...gifts].map((cells, i) => ({ id: 100 * place + i, platid: MUNRA, type, rank: place, ...cells }));
const links = { infobtn: 'Trang hội viên|/publisher/member', infovip: 1 };

/**
 * Place 2 has its heading at 200 and its gifts at 201 to 203. The pairs mix numbers and texts,
 * hence Number and String when they are unpacked. In the monthly block every seventh day gives the
 * fixed larger gift; on the others the first amount runs 3, 4, 5 by i % 3, so day 1 gives 3, day 8
 * gives 4, and the ids run from 601 to 631.
 */
const all: readonly Row[] = [
  ...right(1, R.RIGHT_TYPE_1, { desc: 'Quà Hội Viên', fun: PLATFORMRIGHT, ...links }, [
    [1, '980000715*10,5*100'], [3, '980000761*5,5*200'], [5, '980000930*5,5*300'], [8, '980000930*15,5*800'],
  ].map(([openvalue, items], i) => ({ desc: 'Hội viên Lv%1', openvalue: Number(openvalue), items: String(items), index: i + 1 }))),
  ...right(2, R.RIGHT_TYPE_3, { desc: 'Quà Cấp', fun: PLATFORMRIGHT, infovip: 1, infomodel: 'Cấp nhân vật hiện tại Lv%1' }, [
    [20, '980000715*5,5*50'], [60, '980000715*10,5*100'], [120, '980000761*5,5*200'],
  ].map(([openvalue, items], i) => ({ desc: 'Đạt cấp %1', openvalue: Number(openvalue), items: String(items), index: i + 1 }))),
  ...right(3, R.RIGHT_TYPE_4, { desc: 'Buff EXP', fun: PLATFORMRIGHT, contenttype: R.CONTENT_TYPE_5, ...links }, [1, 2, 3].map((index) => ({ index }))),
  ...right(4, R.RIGHT_TYPE_6, { desc: 'Danh Hiệu Munra', fun: PLATFORMRIGHT, ...links }, [{ desc: 'Hội viên Lv%1', openvalue: 2, items: `${titleToken(title)}*1`, contentvalue: `${title}|2` }]),
  ...right(5, R.RIGHT_TYPE_100, { desc: 'Quà Mini Client', fun: PLATFORMRIGHT, infovip: 1, infomodel: 'Mini Client mở game nhanh hơn và giữ cửa sổ riêng.', infobtn: 'Tải Mini Client|/publisher/download' }, [{ desc: 'Vào game bằng Mini Client', index: 1, items: '980000715*10,960000601*20,5*100' }]),
  ...right(6, R.RIGHT_TYPE_5, { desc: 'Điểm Danh Tháng', fun: PLATFORMRIGHT1, infovip: 1, infomodel: 'Mỗi ngày vào game bằng Mini Client để điểm danh. Ngày đã lỡ được bù bằng KNB.', infobtn: 'Tải Mini Client|/publisher/download' }, Array.from({ length: 31 }, (_, i) => ({
    desc: 'Ngày %1', openvalue: i + 1, index: 10, items: (i + 1) % 7 ? `980000715*${3 + (i % 3)},5*20` : '980000761*3,5*100',
  }))),
];

export const rows: Rows<Row> = Object.fromEntries(all.map((row) => [row.id, row]));
