import { Stamp } from '#layout/parts';

/** Goods of any shop, with the price before when they are cheaper now, and what their limit leaves. */
export default (
  <cell size={[340, 122]} inline>
    <image skin="row" size={[340, 122]} />
    <image name="selectBox" skin="rowChosen" size={[340, 122]} />
    <item var="__item" x={18} y={25} size={[72, 72]} />
    <text var="__txtName" as="plainText" text="Thất Tinh Kiếm" kind="value" x={106} y={16} width={222} overflow="shrink" />
    <button name="buy" look="jade" x={102} y={42} size={[116, 36]} />
    <image var="__imgyb1" skin="gold" x={110} y={47} size={[26, 26]} />
    <image var="__imgzs1" skin="silver" x={110} y={47} size={[26, 26]} />
    <text var="__txtPriceNow" as="plainText" text="88" kind="price" x={138} y={49} width={72} align="center" overflow="shrink" />
    <image var="__imgyb2" skin="gold" x={104} y={80} size={[24, 24]} />
    <image var="__imgzs2" skin="silver" x={104} y={80} size={[24, 24]} />
    <text var="__txtPrice" as="plainText" text="288" kind="note" x={134} y={82} width={54} overflow="shrink" />
    <image var="__imgLine" skin="strike" x={132} y={91} size={[50, 3]} />
    <image var="__imgZhe" skin="common/img_ggjb_zhe.png" words={`Còn${'\u2003'.repeat(3)}`} right={6} y={44} size={[92, 32]} />
    <digits var="__font" skin="shop/font_zhe.png" sheet="0123456789折" glyph={[24, 28]} spaceX={-4} value="3折" x={281} y={45} />
    <text var="__txtLimit" kind="note" x={186} y={84} size={[142, 22]} align="right" valign="middle" wordWrap overflow="shrink" />
    <text var="__txtNeed" kind="note" x={102} y={101} size={[226, 20]} align="right" valign="middle" wordWrap overflow="shrink" />
    <Stamp name="__imgOut" kind="soldOut" right={6} center="y" />
  </cell>
);
