/*
 * Lays out an auction house: one view to browse and buy what others sell, one for the player's own
 * listings, and the dialogs for buying, putting up an item and recharging. Nothing here computes a
 * price or reacts to a click; parts carry a var name by which screen code can reach them. Lists
 * find their cells through strings such as auction.AuctionGoodRender, made of folder and export
 * name, so an export and the strings that point to it must be renamed together. Var names count
 * per layout: __list and __pageTurn occur in both views and are different nodes.
 */
import { Amount, BuyDialog, HubDialog, OVER_SCENE, Scene, TabCell } from '#layout/parts';

/**
 * Its cells come from common, not from this folder, so changes to AuctionKindRender or
 * AuctionPackTabRender don't touch this window. Since it is destroyed on closing, nothing kept
 * only in its nodes survives until the next opening.
 */
export const AuctionHouseDialog = <HubDialog title="Nhà Đấu Giá" shows="common.HubTabRender" autoDestroyAtClosed />;

/** A kind of goods, or of the player's own things. */
export const AuctionKindRender = <TabCell size={[180, 52]} label="Trang bị" />;
/**
 * Four of these fill the tab list of AuctionSaleDialog exactly: 4 * 92 + 3 * 4 = 380. A fifth tab
 * or a wider cell would run past the list's edge, and the size here has to match the cell given
 * there.
 */
export const AuctionPackTabRender = <TabCell size={[92, 42]} look="tab" label="Trang bị" />;

/** What each column of goods shows. */
const Heads = ({ names }: { names: readonly (readonly [text: string, x: number, width: number])[] }) => (
  <>{names.map(([text, x, width]) => <text kind="dim" text={text} x={x} y={22} width={width} />)}</>
);

/** What others sell. */
export const AuctionGoodView = (
  <view size={[996, 579]}>
    <Scene name="market" size={[996, 579]} />
    <image var="__kindSheet" skin="panel" x={12} y={12} size={[208, 555]} alpha={OVER_SCENE} />
    <list var="__listKind" x={26} y={28} size={[180, 420]} cell={[180, 52]} shows="auction.AuctionKindRender" columns={1} gap={8} />
    <image skin="panel" x={230} y={12} size={[754, 555]} alpha={OVER_SCENE} />
    <Heads names={[['Món hàng', 340, 200], ['Đơn giá', 546, 90], ['Tổng giá', 672, 90]]} />
    <list var="__list" x={244} y={50} size={[726, 440]} cell={[726, 82]} shows="auction.AuctionGoodRender" columns={1} gap={7} />
    <text var="__txtNone" kind="dim" text="Chưa có ai bán loại hàng này" x={244} y={260} width={726} align="center" mark />
    <image skin="gold" x={254} y={512} size={[30, 30]} />
    <text var="__txtHas" kind="price" x={290} y={516} width={180} />
    <pages var="__pageTurn" x={508} y={508} size={[200, 40]} />
  </view>
);

/**
 * The columns must stay in step with the headings of AuctionGoodView, which are placed in the view
 * and not in the row. The list starts at x 244 and the name at 96, which gives the 340 of the
 * first heading. Owner and number share the lower line: the owner ends at 96 + 140 = 236, just
 * where the number's box begins, so widening one means moving the other. Five rows fit a page's
 * height: 5 * 82 + 4 * 7 = 438 of 440.
 */
export const AuctionGoodRender = (
  <cell size={[726, 82]}>
    <image skin="row" size={[726, 82]} />
    <item var="__icon" x={14} center="y" />
    <text var="__txtName" kind="value" fontSize={16} x={96} y={16} width={190} overflow="shrink" />
    <text var="__txtOwner" kind="note" x={96} y={46} width={140} overflow="shrink" />
    <text var="__txtNum" kind="dim" x={236} y={45} width={50} align="right" />
    <image skin="gold" x={298} center="y" size={[26, 26]} />
    <text var="__txtPrice" kind="price" x={328} y={30} width={90} />
    <image skin="gold" x={424} center="y" size={[26, 26]} />
    <text var="__txtTotal" kind="price" x={454} y={30} width={120} />
    <button var="__btnBuy" look="jade" label="Mua" right={16} center="y" size={[112, 42]} />
  </cell>
);

/** The player's own listings. */
export const AuctionMyGoodView = (
  <view size={[996, 579]}>
    <Scene name="market" size={[996, 579]} />
    <image skin="panel" x={12} y={12} size={[972, 484]} alpha={OVER_SCENE} />
    <list var="__list" x={28} y={28} size={[940, 452]} cell={[940, 84]} shows="auction.AuctionMyGoodRender" columns={1} gap={8} />
    <group var="__imgEmpty" x={408} y={130} size={[180, 214]} mouseThrough>
      <image skin="auction/img_pm_kong.png" emblem="flat-hammer" size={[180, 180]} alpha={0.5} />
      <text text="Không có món nào đang bán" kind="dim" x={-30} y={190} width={240} align="center" />
    </group>
    <button var="__btnRule" label="?" x={24} y={516} size={[36, 36]} />
    <text var="__txtLeft" kind="dim" x={74} y={524} width={280} />
    <pages var="__pageTurn" center="x" y={514} size={[200, 40]} />
    <button var="__btnSell" look="gold" label="Đăng bán" right={24} y={508} size={[180, 50]} />
  </view>
);

/**
 * Five rows fill the list of AuctionMyGoodView to the pixel, 5 * 84 + 4 * 8 = 452, so a taller row
 * or gap would cut off the fifth. The time ends at 770 and the button begins at 940 - 18 - 130 =
 * 792, leaving 22 pixels between them.
 */
export const AuctionMyGoodRender = (
  <cell size={[940, 84]}>
    <image skin="row" size={[940, 84]} />
    <item var="__icon" x={16} center="y" />
    <text var="__txtName" kind="value" fontSize={16} x={100} y={31} width={270} overflow="shrink" />
    <image skin="gold" x={390} center="y" size={[26, 26]} />
    <text var="__txtPrice" kind="price" x={422} y={32} width={130} />
    <text var="__txtTime" kind="dim" x={570} y={32} width={200} />
    <button var="__btnUnsale" label="Gỡ xuống" right={18} center="y" size={[130, 42]} />
  </cell>
);

/**
 * The values beginning with __ are names of parts, not texts to show. They differ between buying
 * dialogs: the limit is __txtLimit here but __labLimit in CommonBatchBuyDialog, so screen code
 * written for one doesn't fit the other unchanged.
 */
export const AuctionBuyDialog = (
  <BuyDialog
    title="Mua Hàng" autoDestroyAtClosed name="__txtName" limit="__txtLimit" amount
    price="__txtPrice" total="__txtTotal" have="__txtHas"
  />
);

/** The buyer has not recharged enough for something so dear. */
export const AuctionRemindDialog = (
  <dialog size={[480, 260]} autoDestroyAtClosed>
    <frame title="Thông Báo" />
    <text var="__txtDesc" x={36} y={66} size={[408, 90]} align="center" valign="middle" wordWrap fontSize={18} leading={8} />
    <button var="__btnNo" label="Để sau" x={60} bottom={24} size={[160, 48]} />
    <button var="__btnOk" look="gold" label="Đi nạp" x={260} bottom={24} size={[160, 48]} />
  </dialog>
);

/** Left what is sold and for how much, right the pack. */
export const AuctionSaleDialog = (
  <dialog size={[800, 580]} autoDestroyAtClosed>
    <frame title="Đăng Bán" />
    <image skin="panel" x={20} y={52} size={[370, 508]} />
    <list var="__listChosen" x={173} y={74} size={[64, 64]} columns={1} items />
    <text var="__txtName" kind="name" x={36} y={148} width={338} align="center" />
    <text var="__txtHint" kind="note" text="Chọn món muốn bán ở bên phải" x={36} y={150} width={338} align="center" mark />
    <text kind="dim" text="Số lượng" x={40} y={188} />
    <Amount x={40} y={212} />
    <text kind="dim" text="Đơn giá (KNB)" x={40} y={268} />
    <input var="__txtPrice" align="center" x={40} y={292} size={[326, 40]} restrict="0-9" text="0" />
    <text kind="dim" text="Tổng giá" x={40} y={356} />
    <image skin="gold" x={140} y={350} size={[30, 30]} />
    <text var="__txtTotal" kind="price" x={176} y={355} width={190} />
    <text var="__txtFee" kind="note" x={40} y={394} width={330} />
    <button var="__btnSell" look="gold" label="Đăng bán" x={115} y={484} size={[180, 52]} />
    <image skin="panel" x={400} y={98} size={[380, 462]} />
    <list var="__listTab" x={400} y={54} size={[380, 42]} cell={[92, 42]} shows="auction.AuctionPackTabRender" gap={4} />
    <list var="__listPack" x={426} y={112} size={[332, 434]} columns={4} gap={[15, 10]} items scroll />
  </dialog>
);
