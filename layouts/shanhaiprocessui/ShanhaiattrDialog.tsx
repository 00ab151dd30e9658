/*
 * Shows the totals in a narrow dialog, in two blocks of rows drawn by one helper, with three
 * buttons below that lead to where more can be raised. The rows are placed by fixed tops, so an
 * added row must still end above the next caption.
 */
import { Caption } from '#layout/parts';

/**
 * Pairs `members` with `names` by index, so both need the same length and order. Rows are 30 high
 * and the even ones get a stripe: three rows from 226 end at 316, before the caption at 330.
 */
const sums = (members: readonly string[], names: readonly string[], top: number) =>
  members.map((member, i) => [
    i % 2 === 0 ? <image skin="stripe" x={22} y={top + 30 * i} size={[266, 30]} /> : null,
    <text text={names[i]} kind="dim" x={34} y={top + 30 * i + 4} />,
    <text var={member} kind="value" x={134} y={top + 30 * i + 4} width={142} align="right" />,
  ]);

/** What the mountain-sea adds up to, beside its window. */
export default (
  <dialog size={[310, 622]}>
    <frame look="small" title="Thuộc Tính" />
    <text var="__fightpower" kind="good" x={16} y={58} width={278} align="center" />
    <text var="__miaoshu" kind="note" x={30} y={88} size={[250, 88]} align="center" wordWrap leading={3} />
    <Caption text="Nuôi được" x={22} y={186} width={266} />
    {sums(['__atk', '__def', '__life'], ['Công', 'Thủ', 'HP'], 226)}
    <Caption text="Mùa giải" x={22} y={330} width={266} />
    {sums(['__proatk', '__prodef', '__prolife', '__proper'], ['Công', 'Thủ', 'HP', 'Tăng thêm'], 370)}
    <text text="Nuôi thêm ở" kind="note" x={16} y={516} width={278} align="center" />
    <row gap={6} center="x" y={546}>
      <button var="__equip" label="Dị Thú" size={[86, 40]} labelSize={15} />
      <button var="__tujian" label="Đồ Giám" size={[86, 40]} labelSize={15} />
      <button var="__tunshi" label="Cự Côn" size={[86, 40]} labelSize={15} />
    </row>
  </dialog>
);
