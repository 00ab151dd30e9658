/*
 * Numbers the lines of a rule text from 1 in the order they are listed, headings and paragraphs
 * alike.
 */
import type { Rows } from './Tables';

/**
 * A heading's row lacks the type key altogether instead of holding undefined. An entry added in
 * the middle moves the ids of those after it.
 */
const rules: readonly (readonly [desc: string, isHeading?: true])[] = [
  ['Giờ mở', true], ['Mỗi ngày từ 14:00 đến 14:20. Vào trận thì được chia vào một trong hai phe.'],
  ['Điểm', true], ['Hạ người phe kia thì có điểm. Cứ 100 điểm thân hình lớn thêm một phần mười, lớn nhất gấp ba.'], ['Không ai đánh được người đứng trong doanh trại của phe mình.'],
  ['Tam Kiệt', true], ['Từ phút thứ 15, ba người dẫn đầu được công bố, sau đó mỗi phút một lần.'],
  ['Phần thưởng', true], ['Đủ điểm thì nhận quà ngay trong trận. Hết giờ, ba người đầu có thưởng riêng, ai tham gia cũng có phần.'],
];

/** What the war of the camps goes by; headings have no type. */
export const rows: Rows<{ id: number; type?: number; desc: string }> = Object.fromEntries(rules.map(([desc, isHeading], i) => [i + 1, { id: i + 1, desc, ...(!isHeading && { type: 1 }) }]));
