/*
 * Lays out a dialog with a list of coming functions, the row for it, and a corner card for one
 * that has just opened. Four rows of 104 with three gaps of 8 fill the list's height of 440
 * exactly. The card's picture ignores the mouse.
 */
import { Card, Dot, Stamp } from '#layout/parts';

/** What opens next, and what that brings. */
export const FunOpenDialog = (
  <dialog size={[720, 524]} autoDestroyAtClosed>
    <frame title="Thông Báo Tính Năng" />
    <list var="__list" x={26} y={56} size={[668, 440]} columns={1} gap={8} scroll="hidden" shows="foreshow.FunOpenRender" cell={[668, 104]} />
  </dialog>
);

/**
 * __lblOpen, __btnAward and __over share the right end; the text and the button are both centred
 * on x 583. Only the text starts hidden, so whoever shows it has to hide the others.
 */
export const FunOpenRender = (
  <cell size={[668, 104]}>
    <image skin="row" size={[668, 104]} />
    <image var="__imgHead" skin="foreshow/img_waiguan.png" x={14} y={10} size={[84, 84]} />
    <text var="__labName" kind="heading" x={108} y={24} size={[324, 28]} overflow="shrink" />
    <text var="__desc" kind="note" x={108} y={54} size={[324, 38]} wordWrap leading={-2} overflow="shrink" />
    <item var="__item" x={436} y={20} />
    <text var="__lblOpen" x={506} y={10} size={[154, 84]} fontSize={15} align="center" valign="middle" wordWrap visible={false} />
    <button var="__btnAward" look="gold" label="Nhận" x={518} y={29} size={[130, 46]} />
    <Dot name="__warning" x={636} y={22} />
    <Stamp name="__over" x={523} y={23} />
  </cell>
);

/** A function has just opened: in the corner, with the award that goes with it. */
export const NewFunOpenView = (
  <Card title="Tính năng mới">
    <image var="__imgHead" skin="foreshow/img_waiguan.png" x={18} y={54} size={[80, 80]} mouseEnabled={false} />
    <text var="__labName" kind="name" fontSize={18} x={110} y={50} size={[178, 26]} overflow="shrink" />
    <item var="__item" x={108} y={80} />
    <button var="__btnAward" look="gold" label="Nhận" x={182} y={88} size={[104, 46]} />
  </Card>
);
