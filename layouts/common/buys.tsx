import { Amount, BuyDialog, PlacePanel } from '#layout/parts';

/** Buys one goods row of the mall. */
export const ShopBuyDialog = (
  <BuyDialog
    title="Mua Vật Phẩm" size={[460, 400]} autoDestroyAtClosed name="__txtName" limit="__labLimit" amount
    total="__txtPrice" have="__txtHas" coins="__imgSign1 __imgSign2" ok="__btnBuy" cancel="__btnOpen" cancelLabel="Nơi nhận"
  />
);

/** Buys several units of a shop row. */
export const CommonBatchBuyDialog = (
  <BuyDialog
    title="Mua Nhiều" autoDestroyAtClosed name="__txtName" limit="__labLimit" amount
    price="__txtPrice" total="__txtTotal" have="__txtHas" coins="__imgSign1 __imgSign2 __imgSign3" cancel="__cancelBtn"
  />
);

/** Uses several items of one kind. */
export const ComItemUseDialog = (
  <BuyDialog title="Sử Dụng" size={[460, 350]} name="__txtName" limit="__txtNum" amount okLabel="Sử dụng" cancel="__cancelBtn">
    <text var="__txtUse" x={40} y={230} size={[380, 28]} align="center" />
  </BuyDialog>
);

/** Spends prepaid quota. Its screen places the two buttons. */
export const DaBaoBiBuyDialog = (
  <dialog size={[374, 330]}>
    <frame title="Sử Dụng" />
    <image skin="panel" x={20} y={54} size={[334, 104]} />
    <item var="__icon" x={36} y={70} size={[72, 72]} />
    <text var="__txtUse" x={122} y={70} size={[220, 72]} valign="middle" wordWrap />
    <Amount center="x" y={178} />
    <button var="__cancelBtn" label="Hủy" x={38} bottom={26} size={[141, 48]} />
    <button var="__okBtn" look="gold" label="Sử dụng" x={195} bottom={26} size={[141, 48]} />
  </dialog>
);

/** Asks whether to buy what is missing for a draw. Without an item its screen moves the question up. */
export const CommonBuyDialog = (
  <dialog size={[480, 380]}>
    <frame title="Mua Vật Phẩm" closes={false} />
    <PlacePanel name="market" x={20} y={52} size={[440, 206]} feet={[0.5, 0.9]} isDark />
    <item var="__icon" center="x" y={74} size={[80, 80]} />
    <text var="__lblDesc" x={28} y={164} size={[424, 84]} align="center" valign="middle" wordWrap />
    <check var="__checkTips" label="Hôm nay không hỏi lại" center="x" size={[300, 32]} bottom={80} />
    <button var="__btnNo" label="Hủy" x={70} bottom={20} size={[150, 48]} />
    <button var="__btnOk" look="gold" label="Mua" x={260} bottom={20} size={[150, 48]} />
    <button var="__close" look="close" x={434} y={-4} size={[40, 40]} />
  </dialog>
);

/** A discounted goods row in a reminder. */
export const ItemBuyRender = (
  <cell size={[380, 98]}>
    <image skin="row" size={[380, 98]} />
    <item var="__icon" x={18} center="y" />
    <image var="__imgTag" skin="common/img_ggjb_zhe5.png" x={4} y={4} size={[56, 24]} />
    <text var="__txtName" kind="value" x={98} y={12} width={268} overflow="shrink" />
    <image var="__imgline" skin="gold" x={98} y={38} size={[24, 24]} />
    <text var="__txtPrice" kind="price" x={126} y={38} width={120} />
    <text var="__txtLimit" kind="note" x={98} y={68} width={150} />
    <button var="__btn" look="jade" label="Mua" x={256} y={44} size={[108, 42]} />
    <image var="__imgWarn" skin="dot" x={348} y={36} visible={false} />
  </cell>
);

/** Some goods of the mall, offered where they are needed. */
export const ItemBuyDialog = (
  <dialog size={[460, 310]}>
    <frame title="Mua Vật Phẩm" />
    <PlacePanel name="market" x={20} y={52} size={[420, 238]} feet={[0.5, 0.9]} isDark />
    <list var="__list" x={40} y={68} size={[396, 206]} cell={[380, 98]} shows="common.ItemBuyRender" columns={1} gap={10} scroll />
  </dialog>
);

/** Buys goods of the mall from elsewhere; the number is chosen like a page. */
export const MallBuyDialog = (
  <BuyDialog
    title="Mua Nhanh" size={[460, 400]} item="__itemIcon" name="__nameText" price="__unitPriceText" total="__totalPriceText" coins="__coin1 __coin2"
    ok="__okBtn" cancel="__maxBtn" cancelLabel="Tối đa"
  >
    <text kind="note" text="Hạn mua" x={134} y={112} />
    <text var="__limitBuyText" kind="note" x={202} y={112} width={100} />
    <pages var="__pageTurn" x={130} y={176} size={[200, 40]} />
  </BuyDialog>
);
