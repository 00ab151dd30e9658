import { Stamp } from '#layout/parts';

/** Goods of any shop: the thing, then its price; between them the price before when they are cheaper now, and what their limit leaves. */
export default (
  <cell size={[340, 122]} inline>
    <image skin="row" size={[340, 122]} />
    <image name="selectBox" skin="rowChosen" size={[340, 122]} />
    <item var="__item" x={15} y={15} size={[92, 92]} />
    <text var="__txtName" as="plainText" text="Thất Tinh Kiếm" kind="value" x={120} y={12} size={[208, 24]} fontSize={18} overflow="shrink" />
    <image var="__imgyb2" skin="gold" x={118} y={36} size={[24, 24]} />
    <image var="__imgzs2" skin="silver" x={118} y={36} size={[24, 24]} />
    <text var="__txtPrice" as="plainText" text="288" kind="note" x={145} y={39} width={54} overflow="shrink" />
    <image var="__imgLine" skin="strike" x={143} y={48} size={[50, 3]} />
    <text var="__txtLimit" kind="note" x={200} y={38} size={[128, 20]} valign="middle" overflow="shrink" />
    <text var="__txtNeed" kind="note" x={120} y={55} size={[208, 20]} valign="middle" wordWrap leading={-2} overflow="shrink" />
    <button name="buy" look="jade" x={118} y={76} size={[210, 38]} />
    <image var="__imgyb1" skin="gold" x={180} y={81} size={[28, 28]} />
    <image var="__imgzs1" skin="silver" x={180} y={81} size={[28, 28]} />
    <text var="__txtPriceNow" as="plainText" text="88" kind="price" x={212} y={82} width={66} fontSize={20} overflow="shrink" />
    <image var="__imgZhe" skin="common/img_ggjb_zhe.png" words={`Còn${'\u2003'.repeat(3)}`} x={238} y={79} size={[92, 32]} />
    <digits var="__font" skin="shop/font_zhe.png" sheet="0123456789折" glyph={[24, 28]} spaceX={-4} value="3折" x={281} y={80} />
    <Stamp name="__imgOut" kind="soldOut" right={2} bottom={0} />
  </cell>
);
