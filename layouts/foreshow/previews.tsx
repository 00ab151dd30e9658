import { Dot, Stamp } from '#layout/parts';

/** What opens next, and what that brings. */
export const FunOpenDialog = (
  <dialog size={[720, 560]} autoDestroyAtClosed>
    <frame title="Thông Báo Tính Năng" />
    <list var="__list" x={26} y={56} size={[668, 478]} columns={1} gap={8} scroll="hidden" shows="foreshow.FunOpenRender" cell={[668, 104]} />
  </dialog>
);

export const FunOpenRender = (
  <cell size={[668, 104]}>
    <image skin="row" size={[668, 104]} />
    <image var="__imgHead" skin="foreshow/img_waiguan.png" x={18} y={10} size={[84, 84]} />
    <text var="__desc" x={118} y={20} size={[290, 64]} valign="middle" wordWrap />
    <item var="__item" x={424} y={20} />
    <text var="__lblOpen" x={506} y={40} size={[148, 24]} align="center" visible={false} />
    <button var="__btnAward" look="gold" label="Nhận" x={516} y={29} size={[130, 46]} />
    <Dot name="__warning" x={634} y={22} />
    <Stamp name="__over" x={520} y={23} />
  </cell>
);

/** Celebrates a function that has just opened. */
export const NewFunOpenView = (
  <view size={[440, 300]}>
    <image skin="window" size={[440, 300]} />
    <image skin="drum" x={90} y={20} size={[260, 260]} alpha={0.1} mouseEnabled={false} />
    <text var="__labDesc" kind="heading" x={30} y={28} size={[380, 28]} align="center" />
    <image var="__imgHead" skin="foreshow/img_waiguan.png" x={110} y={76} size={[96, 96]} />
    <item var="__item" x={240} y={92} />
    <text var="__labName" kind="title" x={30} y={180} size={[380, 34]} align="center" />
    <button var="__btnAward" look="gold" label="Nhận quà" center="x" y={220} size={[170, 46]} />
    <text var="__labClose" kind="note" x={30} y={272} size={[380, 20]} align="center" />
  </view>
);
