/** The head of a dress: its picture with badge and tag, its name, and up to four lines. */
export default (
  <view size={[378, 210]}>
    <image skin="tipPlain" size={[378, 210]} />
    <item var="__icon" x={14} y={13} />
    <image var="__imgColor" skin="dressuptips/icon_zb1.png" x={300} y={12} size={[64, 28]} mark />
    <image var="__imgTips" skin="dressuptips/img_tag_ysl.png" x={300} y={46} size={[64, 24]} />
    <text var="__itemname" kind="name" x={90} y={28} width={200} overflow="shrink" />
    <text var="__lblDesc1" kind="dim" fontSize={15} x={18} y={84} />
    <text var="__lblDesc3" kind="dim" fontSize={15} x={18} y={114} />
    <text var="__lblDesc2" kind="dim" fontSize={15} x={18} y={144} />
    <text var="__lblDesc4" kind="dim" fontSize={15} x={18} y={174} />
    <image var="__img2" skin="line" x={14} y={110} size={[350, 3]} />
    <image var="__img3" skin="line" x={14} y={140} size={[350, 3]} />
  </view>
);
