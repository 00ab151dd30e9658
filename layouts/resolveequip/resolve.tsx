/*
 * Lays out two windows for melting gear and the row that the second one repeats. In the first, the
 * large list holds the pieces, the strip below it shows what they yield, and the bottom edge
 * carries the automatic check, the level button and the button that melts. The second window finds
 * its row through the string 'resolveequip.ResolveSetRender', so the export and that string have
 * to change together. It is all static markup, and elements are told apart by their var names.
 */
import { Caption, PlacePanel } from '../parts';

/** What can be melted, what is chosen, and what it yields. */
export const ResolveEquipDialog = (
  <dialog size={[820, 640]} autoDestroyAtClosed>
    <frame var="__frame" title="Luyện Hóa" />
    <text var="__txtAbout" kind="dim" x={30} y={46} width={760} align="center" />
    <PlacePanel name="forge" x={20} y={78} size={[780, 316]} isDark />
    <list var="__list" x={34} y={92} size={[752, 288]} cell={[64, 64]} shows="recycle.ItemRecycleRender" columns={10} gap={10} scroll />
    <text var="__none" kind="dim" x={20} y={220} width={780} align="center" mark />
    <Caption text="Nhận được" x={20} y={402} width={780} />
    <list var="__listAward" items x={60} y={444} size={[700, 64]} columns={9} rows={1} gap={14} />
    <check var="__cbAuto" label="Tự luyện hóa đồ yếu" size={[250, 32]} x={34} y={528} />
    <button var="__btnSet" label="Thiết lập" look="quiet" size={[140, 44]} x={34} y={570} />
    <text kind="dim" text="Đến bậc" x={196} y={582} width={74} />
    <button var="__btnRank" label="1" look="quiet" size={[120, 44]} x={270} y={570} />
    <button var="__btnResolve" label="Luyện hóa" look="gold" dot="__imgWarn" size={[200, 56]} x={580} y={560} />
  </dialog>
);

/** Which families of gear are melted by themselves, and up to which level. */
export const ResolveSetDialog = (
  <dialog size={[560, 560]} autoDestroyAtClosed>
    <frame title="Thiết Lập" />
    <text kind="dim" text="Trang bị đến mức đã chọn sẽ được luyện hóa tự động" x={20} y={48} width={520} align="center" />
    <list var="__list" x={24} y={82} size={[512, 456]} cell={[500, 56]} shows="resolveequip.ResolveSetRender" columns={1} gap={6} scroll />
  </dialog>
);

/**
 * Its size repeats the cell of the list above, 500 by 56. With the gap of 6 a row takes 62, so the
 * 456 high list shows seven whole rows before it has to scroll.
 */
export const ResolveSetRender = (
  <cell size={[500, 56]}>
    <image skin="row" size={[500, 56]} />
    <check var="__check" label="" size={[32, 32]} x={20} y={12} />
    <text var="__name" kind="value" x={66} y={19} width={200} />
    <clip var="__imgAni" skin="arrow" x={280} y={14} mark />
    <button var="__btn" label="4 giai" look="quiet" size={[160, 42]} x={326} y={7} />
  </cell>
);
