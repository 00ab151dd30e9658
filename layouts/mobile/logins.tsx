/**
 * Holds the pages and pieces of a phone's login: account, server, the choice of servers, extra
 * buttons and a message. The account and server pages are both 660 by 600, the size of the content
 * group in MobileView, and their enter buttons share one place. The list of servers is as large as
 * the whole window instead and brings its own background.
 */
export const AccountInputView = (
  <plain size={[660, 600]}>
    <label center="x" y={70} width={560} height={44} align="center" fontSize={32} bold color="#f0d596" text="Tài khoản" />
    <input var="account" center="x" y={134} width={560} height={96} fontSize={38} color="#fff4de" align="center" maxChars={40} />
    <button var="enter" look="gold" center="x" y={290} size={[400, 112]} labelSize={38} label="Tiếp tục" />
  </plain>
);

/**
 * The field is only a picture; the status, the name and the button to change server lie on it.
 * Centred, it spans 50 to 610, so the button ending at 602 stays 8 inside.
 */
export const EnterView = (
  <plain size={[660, 600]}>
    <label center="x" y={70} width={560} height={44} align="center" fontSize={32} bold color="#f0d596" text="Máy chủ" />
    <image skin="field" center="x" y={134} size={[560, 96]} />
    <image var="status" skin="mobile/img_xf_bq3.png" x={74} y={160} size={[44, 44]} />
    <label var="server" x={132} y={160} width={310} height={46} fontSize={34} color="#fff4de" />
    <button var="reset" look="quiet" x={452} y={142} size={[150, 80]} labelSize={30} label="Đổi" />
    <button var="enter" look="gold" center="x" y={290} size={[400, 112]} labelSize={38} label="Vào Game" />
  </plain>
);

/**
 * Tabs and rows are empty groups that keep the room for the cells below.
 */
export const SelectServerView = (
  <plain size={[750, 805]}>
    <image skin="window" size={[750, 805]} />
    <label var="title" center="x" y={46} width={540} height={50} align="center" fontSize={36} bold color="#f0d596" />
    <button var="close" skin="close" x={654} y={24} size={[72, 72]} />
    <group var="tabs" x={42} y={112} width={666} height={84} />
    <group var="rows" x={42} y={212} width={666} height={550} />
  </plain>
);

/**
 * Three of these with gaps of 12 take 3 * 214 + 2 * 12 = 666, the full width of the tabs group.
 */
export const ServerNameRender = (
  <plain size={[214, 84]}>
    <button var="button" look="tab" size={[214, 84]} labelSize={30} />
  </plain>
);

/**
 * At 650 it leaves 16 of the 666 wide rows group free.
 */
export const ServerSelectRender = (
  <plain size={[650, 92]}>
    <image skin="row" size={[650, 92]} />
    <image var="status" skin="mobile/img_xf_bq3.png" x={28} y={24} size={[44, 44]} />
    <label var="server" x={92} y={22} width={520} height={48} fontSize={34} color="#fff4de" />
  </plain>
);

/**
 * The buttons stand 96 apart, and only the first shows from the start.
 */
export const ButtonView = (
  <plain size={[260, 180]}>
    <button var="exit" look="quiet" size={[260, 84]} labelSize={28} />
    <button var="delete" look="red" y={96} size={[260, 84]} labelSize={28} visible={false} />
    <button var="gonggao" look="quiet" y={192} size={[84, 84]} visible={false} />
  </plain>
);

/**
 * Ground and words share one group, so moving or fading the container takes both along.
 */
export const MessageTips = (
  <plain size={[760, 84]}>
    <group var="container" width={760} height={84}>
      <image skin="tipPlain" size={[760, 84]} />
      <label var="textTips" x={16} y={20} width={728} height={44} fontSize={30} align="center" />
    </group>
  </plain>
);
