/*
 * Gives each level in `LEVELS` four rows, keyed 100 x level + 1 to 4, so level 3 would have 301 to
 * 304.
 */
import { LEVELS, type qeloGifts } from '#modules/qeloplat/gifts';
import type { RowFor, Rows } from './Tables';

type Row = RowFor<typeof qeloGifts>;
/**
 * Matched to `LEVELS` by position, as are the notes, so a new level needs an entry in both lists.
 */
const gifts = ['980000715*10,5*100', '980000761*5,5*200', '980000930*5,5*400', '980000930*15,5*1000'];
const notes = ['Hỗ trợ qua trang chủ, trả lời trong ngày', 'Hỗ trợ qua nhóm riêng, trả lời trong 6 giờ', 'Có người hỗ trợ riêng, trả lời trong 1 giờ', 'Có người hỗ trợ riêng suốt ngày đêm'];

/** For each level: what leads there, what it brings once, and what it means. */
export const rows: Rows<Row> = Object.fromEntries(LEVELS.flatMap((level, i): Row[] => [
  { id: 100 * level + 1, desc: 'Nạp thêm để nhận điểm hội viên' },
  { id: 100 * level + 2, items: gifts[i] },
  { id: 100 * level + 3, desc: notes[i] },
  { id: 100 * level + 4, desc: 'Quyền lợi đầy đủ', param1: 'Xem trang|/publisher/member' },
]).map((row) => [row.id, row]));
