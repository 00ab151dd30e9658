/*
 * Lays out the pack, the store that stands beside it, the tab cell and two cards that offer an
 * item. The pack's tab list finds its cell through the string pack.PackTabRender, and the cell's
 * 112 x 50 must match the size given in the list. Both dialogs are 604 high and keep panel and
 * paging control at the same heights, so they line up side by side. The purses are numbered from 1
 * by their order in the array: gold is __purse1 and coin __purse3, so reordering it changes which
 * member shows which coin.
 */
import { Card, TabCell } from '#layout/parts';

/**
 * Called once for each of the two exports at the end, so they differ only in their title, and a
 * change to a member name or position here reaches both. The name shrinks to stay within its 188
 * pixels, so a long one does not run out of the card.
 */
const itemOffer = (title: string) => (
  <Card title={title} close="__btnClose">
    <item var="__icon" x={22} y={56} />
    <text var="__txtName" kind="value" x={100} y={52} size={[188, 26]} overflow="shrink" />
    <button var="__btnUse" look="gold" label="Sử dụng" x={98} y={88} size={[140, 46]} />
  </Card>
);

/** Items of the pack: the screen builds its grid of 9 x 5 cells over the panel. */
export const PackageDialog = (
  <dialog size={[830, 604]}>
    <frame title="Ba Lô" />
    <list var="__listTab" x={22} y={58} size={[112, 400]} cell={[112, 50]} columns={1} gap={6} shows="pack.PackTabRender" />
    <image skin="panel" x={140} y={50} size={[672, 386]} />
    <text var="__packCapacityText" kind="dim" x={144} y={450} size={[170, 30]} valign="middle" />
    <button var="__btnAddPackage" label="+ Mua ô" labelSize={15} x={312} y={446} size={[104, 38]} />
    <pages var="__btnPageTurn" x={580} y={445} size={[232, 40]} />
    <image skin="line" x={22} y={494} size={[790, 3]} />
    <row x={22} y={503} gap={14}>
      {['gold', 'silver', 'coin'].map((coin, i) => (
        <group var={`__purse${i + 1}`} size={[132, 32]}>
          <image skin="field" x={14} y={2} size={[118, 28]} />
          <image skin={coin} size={[32, 32]} />
          <text var={`__labMoney${i + 1}`} kind="value" fontSize={15} x={38} y={2} size={[90, 28]} valign="middle" overflow="shrink" />
        </group>
      ))}
    </row>
    <check var="__checkAuto" label="Tự luyện hóa đồ yếu" right={20} y={503} size={[190, 32]} />
    <row x={22} y={543} gap={12}>
      <button var="__compoundBtn" label="Hợp thành" size={[150, 46]} />
      <button var="__btnStorage" label="Kho" size={[136, 46]} />
    </row>
    <row right={20} y={543} gap={12}>
      <button var="__arrangeBtn" label="Sắp xếp" size={[150, 46]} />
      <button var="__btnRecover" look="gold" label="Luyện hóa" dot="__imgWarn" size={[150, 46]} />
    </row>
  </dialog>
);

/** A tab of the pack: one kind of items. */
export const PackTabRender = (
  <TabCell size={[112, 50]} look="edgeTab" select={undefined} button="__btn" dot="__redPoint" keeps={false}>
    <text var="__txt" kind="note" x={6} y={4} visible={false} />
  </TabCell>
);

/** What was put away, beside the pack: 5 x 5 cells. */
export const StorageDialog = (
  <dialog size={[410, 604]}>
    <frame title="Kho" />
    <image skin="panel" x={18} y={50} size={[376, 386]} />
    <text var="__storageCapacityText" kind="dim" x={22} y={450} size={[150, 30]} valign="middle" />
    <pages var="__btnPageTurn" x={180} y={445} size={[212, 40]} />
    <image skin="line" x={22} y={494} size={[366, 3]} />
    <text kind="note" text="Chọn vật phẩm trong ba lô để cất, trong kho để lấy ra." x={24} y={500} size={[362, 40]} wordWrap align="center" valign="middle" />
    <button var="__arrangeBtn" label="Sắp xếp" center="x" y={543} size={[150, 46]} />
  </dialog>
);

/** Offers what has just come to be used at once. */
export const FastUseView = itemOffer('Dùng ngay');

/** What has just come, for a moment. */
export const GetAndUseView = itemOffer('Vừa nhận');
