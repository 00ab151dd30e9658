/*
 * Lays out a page of rows with two buttons for the whole list, a dialog that asks for an amount, a
 * dialog for experience gained, and a framed dialog without content of its own. The list is 450
 * high: four rows of 92 with gaps of 6 take 386 and a fifth would need 484, so it is seen in part
 * and shows that the list goes on. The cells are 10 narrower than the list. __labNone lies over
 * the list's area, so it belongs to the empty state.
 */
import { BuyDialog, EDGED, Items, Scene, Stamp } from '../parts';

/** What was left undone, and both ways to have it back. */
export const FindResourceView = (
  <view size={[996, 579]}>
    <Scene name="teaHouse" size={[996, 579]} />
    <image var="__ground" skin="panel" x={12} y={12} size={[972, 555]} alpha={0.6} />
    <list var="__list" cell={[940, 92]} shows="findresource.FindResourceRender" columns={1} gap={6} x={24} y={24} size={[950, 450]} scroll />
    <text var="__labNone" kind="title" text="Hôm qua bạn không bỏ lỡ gì cả. Hiếm lắm đấy." x={100} y={128} width={796} align="center" mark {...EDGED} />
    <row gap={30} center="x" y={492}>
      <button var="__btnAll" label="Tìm lại tất cả" size={[220, 54]} />
      <button var="__btnAllPaid" look="gold" label="Tất cả gấp đôi" size={[320, 54]} />
    </row>
  </view>
);

/**
 * From left to right stand the texts up to 270, three prizes from 290, the free button from 514 to
 * 684 and the paid one from 700 to 926. A wider prize grid would have only the 224 before the free
 * button. The stamp starts at 760, over the paid button, so both buttons should be out of sight
 * when it shows.
 */
export const FindResourceRender = (
  <cell size={[940, 92]}>
    <image skin="row" size={[940, 92]} />
    <text var="__labName" kind="value" x={20} y={20} width={250} overflow="shrink" />
    <text var="__labLeft" kind="note" x={20} y={50} width={250} />
    <Items name="__listAward" columns={3} x={290} y={14} />
    <button var="__btnFree" label="Tìm lại" dot="__tisp1" x={514} y={20} size={[170, 50]} />
    <button var="__btnPaid" look="gold" label="Gấp đôi" dot="__tisp2" x={700} y={20} size={[226, 50]} />
    <Stamp name="__imgOver" x={760} y={16} />
  </cell>
);

/** How many times to have back. */
export const FindResourceBuyDialog = (
  <BuyDialog
    title="Tìm Lại"
    name="__txtName"
    limit="__txtLeft"
    amount
    cancel="__cancelBtn"
    okLabel="Tìm lại"
    size={[460, 350]}
  >
    <cost var="__cost1" x={90} y={234} />
    <cost var="__cost2" x={250} y={234} />
  </BuyDialog>
);

/** What the time away has brought. */
export const FindResourceExpView = (
  <dialog size={[560, 300]} autoDestroyAtClosed>
    <group size={[560, 300]}>
      <image skin="tipPlain" size={[560, 300]} />
      <image skin="title" center="x" y={-16} size={[440, 64]} />
    </group>
    <label text="Mừng Bạn Trở Lại" kind="title" fontSize={28} center="x" y={-4} width={300} align="center" stroke={2} strokeColor="#03201c" />
    <text var="__labText" x={40} y={76} width={480} align="center" wordWrap leading={6} />
    <text var="__labExp" kind="name" fontSize={34} x={40} y={140} width={480} align="center" />
    <button var="__okBtn" look="gold" label="Nhận" center="x" bottom={46} size={[180, 50]} />
    <text var="__labTime" kind="note" x={20} bottom={16} width={520} align="center" />
  </dialog>
);

/** The same page on holidays. */
export const LaborFindResourceDialog = (
  <dialog size={[1010, 640]} autoDestroyAtClosed>
    <frame title="Lễ Tìm Lại" />
  </dialog>
);
