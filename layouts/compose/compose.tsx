import { RecipePage } from '../parts';

/** Where things are made of others. Body gear can also be made by itself. */
export const ComposeView = (
  <RecipePage>
    <button var="__btnTips" label="Hướng dẫn" look="quiet" size={[112, 44]} x={290} y={501} />
    <group var="__auto" x={800} y={466} size={[180, 92]}>
      <check var="__cbAuto" label="Tự hợp thành" size={[170, 32]} />
      <button var="__btnLevel" label="Bậc 27" look="quiet" size={[170, 40]} y={42} />
      <image var="__imgHigher" skin="up" x={-42} y={42} mark />
    </group>
    <button var="__btnQuick" label="Đặt nhanh" look="quiet" dot="__warnQuick" size={[116, 44]} x={410} y={501} />
  </RecipePage>
);

/** Pieces of the pack that a piece can be made of. */
export const ComposeSelectDialog = (
  <dialog size={[520, 470]}>
    <frame title="Chọn Nguyên Liệu" />
    <text var="__txtDesc" kind="dim" x={30} y={56} width={460} align="center" />
    <list var="__list" x={36} y={92} size={[448, 290]} cell={[64, 64]} shows="recycle.ItemRecycleRender" columns={6} gap={8} scroll />
    <text var="__none" kind="dim" text="Trong ba lô và kho chưa có trang bị phù hợp" x={30} y={210} width={460} align="center" mark />
    <button var="__btnOk" label="Xong" look="gold" size={[150, 48]} center="x" bottom={24} />
  </dialog>
);

/** Trades what the player has too much of, step by step. */
export const DisplaceView = (
  <RecipePage members={{ __btnSyn: { label: 'Hoán đổi' }, __kinds: { visible: false } }}>
    <list var="__steps" x={290} y={20} size={[690, 98]} cell={[110, 98]} shows="compose.DisplaceStepRender" columns={6} rows={1} gap={4} />
    <image var="__imgOver" skin="done" x={571} y={500} size={[120, 46]} mark />
  </RecipePage>
);

/** One of the steps, and whether it is made. */
export const DisplaceStepRender = (
  <cell size={[110, 98]}>
    <image var="__imgNext" skin="chosenSlot" x={17} y={0} size={[76, 76]} mark />
    <item var="__item" x={23} y={6} />
    <image var="__imgDone" skin="done" x={22} y={26} size={[66, 25]} mark />
    <text var="__note" kind="note" y={76} width={110} align="center" />
  </cell>
);
