/*
 * Lays out the troop screens: the camp with its members, the search for companions, the requests
 * to join and the card of an incoming invitation. Each list names its row layout by a string such
 * as teamupui.TeamUpRender, so renaming an export here means changing that string too. The cell
 * size is given both at the list and in the row, and the two must agree. Nothing here fills a list
 * or answers a button; the var names are the handles for that.
 */
import { ListDialog, PersonRow, PlacePanel } from '#layout/parts';

/**
 * Five cards fill the camp exactly: 5 × 184 plus 4 gaps of 10 make 960, and 396 is the height of
 * the list and of the place behind it. The list and the card share this one constant, so a new
 * width also needs a new gap or column count.
 */
const CARD = [184, 396] as const;

/** The members side by side in their camp; their figures stand before the cards. */
export const TeamUpDialog = (
  <dialog size={[1010, 622]}>
    <frame title="Tổ Đội" />
    <PlacePanel name="warCamp" x={25} y={56} size={[960, 396]} feet={[0.5, 0.75]} />
    <list var="__list" x={25} y={56} size={[960, 396]} cell={CARD} shows="teamupui.TeamUpRender" columns={5} gap={10} />
    <group var="__talk" x={25} y={466} size={[544, 44]}>
      <input var="__input" size={[390, 44]} maxChars={50} prompt="Nói với cả đội" />
      <button var="__btnEmotion" skin="emotion/bq_01.png" states={1} x={400} y={4} size={[36, 36]} />
      <button var="__btnSend" label="Gửi" x={444} y={3} size={[100, 38]} />
    </group>
    <text var="__said" x={25} y={515} size={[960, 24]} fontSize={16} overflow="hidden" />
    <check var="__checkAgree" label="Tự duyệt đơn xin" x={600} y={472} />
    <check var="__checkInvite" label="Nhận lời mời" right={25} y={472} />
    <row gap={16} x={25} bottom={26}>
      <button var="__btnTeams" label="Tìm đội" size={[160, 50]} />
      <button var="__btnRequests" label="Đơn xin vào" dot="__dot" size={[190, 50]} />
      <button var="__btnCall" label="Chiêu mộ" size={[160, 50]} />
    </row>
    <button var="__btnTroop" look="gold" label="Lập đội" right={25} bottom={26} size={[180, 50]} />
  </dialog>
);

/** A member, or room for one. */
export const TeamUpRender = (
  <cell size={CARD}>
    <image skin="thin" size={CARD} />
    <image var="__imgShade" skin="teamup/img_shade.png" center="x" y={86} size={[220, 220]} alpha={0.8} />
    <button var="__btnInvite" label="+" labelSize={26} look="quiet" center="x" y={160} size={[56, 46]} />
    <image var="__imgNameBg" skin="caption" x={10} y={314} size={[164, 34]} />
    <text var="__txtName" x={34} y={320} width={138} align="center" overflow="shrink" />
    <text var="__txtRole" kind="note" x={10} y={354} width={164} align="center" />
    <image var="__imgRealm" center="x" y={14} size={[98, 30]} />
    <button var="__btnAdjust" label="…" right={8} y={48} size={[44, 32]} />
  </cell>
);

/** Whom to invite, or whose troop to join. */
export const TeamUpInviteConformDialog = (
  <dialog size={[650, 622]}>
    <frame title="Tìm Đạo Hữu" />
    <tabs var="__tab" x={28} y={52} labels="Bạn Bè,Tiên Minh,Gần Đây,Đội Ngũ" />
    <image skin="panel" x={20} y={106} size={[610, 496]} />
    <list var="__list" x={32} y={118} size={[590, 472]} cell={[566, 84]} shows="teamupui.TeamUpInviteConformRender" columns={1} gap={6} scroll />
    <text var="__txtNone" kind="dim" x={60} y={330} width={530} align="center" wordWrap visible={false} />
  </dialog>
);

/**
 * The map text and the realm picture begin at the same spot, (88, 46), so they would cover each
 * other if a row filled both. Head, name and button are handed to PersonRow by name.
 */
export const TeamUpInviteConformRender = (
  <PersonRow size={[566, 84]} head="__imgHead" name="__txtName" button="__btn">
    <text var="__txtMap" kind="note" x={88} y={46} width={250} />
    <image var="__imgRealm" x={88} y={46} size={[85, 26]} />
  </PersonRow>
);

/**
 * The note for an empty list starts hidden and has no words yet, so both must be set when there
 * are no requests.
 */
export const TeamUpInviteSendDialog = (
  <ListDialog size={[620, 520]} title="Đơn Xin Vào Đội" cell={[556, 84]} shows="teamupui.TeamUpInviteSendRender" columns={1}>
    <text var="__txtNone" kind="dim" center="x" y={250} width={440} align="center" visible={false} />
  </ListDialog>
);

/**
 * Two buttons are needed here, so they come as children and not through PersonRow's button. They
 * take 118 + 10 + 100 = 228 and start at 556 - 14 - 228 = 314, while the power text ends at 288.
 * The name is set to a width of 210 through members; widening it brings it nearer to the buttons.
 */
export const TeamUpInviteSendRender = (
  <PersonRow size={[556, 84]} head="__imgHead" name="__txtName" members={{ __txtName: { width: 210 } }}>
    <text var="__txtPower" kind="note" x={88} y={46} width={200} />
    <row gap={10} right={14} center="y">
      <button var="__btnRefuse" label="Từ chối" size={[118, 38]} />
      <button var="__btnAgree" look="gold" label="Đồng ý" size={[100, 38]} />
    </row>
  </PersonRow>
);

/** Somebody asks the player to be of one troop: a card each. */
export const TeamUpEnterView = (
  <view size={[330, 170]} mouseThrough>
    <image skin="tipPlain" size={[330, 170]} mouseEnabled />
    <image skin="caption" x={10} y={10} size={[260, 34]} />
    <text var="__txtTime" kind="heading" x={38} y={15} width={220} />
    <text var="__txtAsk" x={20} y={46} width={290} align="center" wordWrap />
    <check var="__select" label="Không nhận lời mời nữa" x={20} y={84} mark />
    <row gap={16} center="x" bottom={8}>
      <button var="__btnRefuse" label="Từ chối" size={[140, 50]} />
      <button var="__btnAgree" look="gold" label="Đồng ý" size={[140, 50]} />
    </row>
    <button var="__closeBtn" look="close" size={[32, 32]} right={6} y={8} />
  </view>
);
