/*
 * Shows packs in a single row of three with an arrow at either side. The list finds its cell
 * through the string opstartactbuydirect.OpStartActBuyDirectRender, so the two exports belong
 * together.
 */
import { Dot, Items, Stamp } from '#layout/parts';

/** Packs for money, three a page. */
export const OpStartActBuyDirectView = (
  <content size={[990, 580]}>
    <list var="__list" x={57} y={20} size={[876, 540]} cell={[284, 540]} shows="opstartactbuydirect.OpStartActBuyDirectRender" columns={3} rows={1} gap={12} />
    <button var="__btnLeft" look="arrow" x={26} y={258} pivotX={22} scaleX={-1} />
    <button var="__btnRight" look="arrow" x={940} y={258} />
  </content>
);

/**
 * Three cells and two gaps fill the list exactly: 3 * 284 + 2 * 12 = 876. __imgOver starts over
 * the button and comes after it, so it is drawn above.
 */
export const OpStartActBuyDirectRender = (
  <cell size={[284, 540]}>
    <image var="__imgbg" skin="opstartactbuydirect/img_bg1.png" size={[284, 540]} />
    <image var="__img" skin="opstartactbuydirect/img_pack1.png" x={52} y={62} size={[180, 180]} />
    <image var="__imgDesc" skin="opstartactbuydirect/img_desc1.png" words="Siêu Giá Trị" x={42} y={18} size={[200, 36]} />
    <Items name="__list" columns={3} rows={2} x={38} y={284} />
    <button var="__btn" look="jade" label="328K Xu Mua Ngay" labelSize={17} x={32} y={462} size={[220, 54]} />
    <Stamp name="__imgOver" x={82} y={460} />
    <Dot name="__imgwarning" x={240} y={456} />
  </cell>
);
