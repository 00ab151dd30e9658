/**
 * Lays out the chat in a small and a large form, with the emotion picker and the line of a talk.
 * The five channel buttons share the look set here and differ in label and width; with no gap
 * their widths add up to 386, the full width of the small chat, so widening one means narrowing
 * another. The as const keeps 'tab' a literal type instead of any string. In the large chat the
 * hide button stands outside the chat's group, at 468 and mirrored, so it reaches back 40 to the
 * group's edge at 428. A bubble keeps its 14 wide corners when it is stretched around longer
 * words.
 */
const small = { look: 'tab', keeps: true, labelSize: 14, labelPadding: '0,0,0,0' } as const;

/** The chat over the main screen. */
export const MessageView = (
  <view size={[386, 244]} mouseThrough>
    <image var="__imgbg" skin="plate" y={32} size={[364, 212]} alpha={0.92} mouseEnabled />
    <row gap={0}>
      <button var="__btn1" label="Tất Cả" {...small} size={[70, 32]} />
      <button var="__btn2" label="Thế Giới" {...small} size={[82, 32]} />
      <button var="__btn3" label="Hiện Tại" {...small} size={[82, 32]} />
      <button var="__btn4" label="Bang" {...small} size={[64, 32]} />
      <button var="__btn5" label="Hệ Thống" {...small} size={[88, 32]} />
    </row>
    <panel var="__htmlpanel" x={12} y={40} size={[336, 158]} scroll />
    <button var="__btnShow" look="arrow" x={350} y={42} size={[32, 32]} />
    <button var="__btnEmotion" skin="emotion/bq_01.png" states={1} x={12} y={207} size={[28, 28]} />
    <image var="__imgMap" skin="message/img_lt_pos.png" emblem="compass" x={46} y={207} size={[28, 28]} mouseEnabled />
    <input var="__input" prompt="Nhập lời nhắn…" x={82} y={204} size={[210, 34]} fontSize={15} overflow="hidden" />
    <button var="__send" look="jade" label="Gửi" x={298} y={205} size={[58, 32]} labelSize={15} labelPadding="0,0,0,0" />
  </view>
);

/** All emotions; a press chooses one. */
export const EmotionView = (
  <view size={[268, 212]}>
    <image skin="tipPlain" size={[268, 212]} mouseEnabled />
    <image var="__grid" skin="emotion/img_bq.png" x={8} y={8} size={[252, 196]} mouseEnabled />
  </view>
);

/** The large chat at the left edge. */
export const MessageBigView = (
  <view size={[468, 1076]} mouseThrough>
    <group var="__chatPanel" size={[428, 1076]} mouseThrough>
      <image var="__ground" skin="veil" size={[428, 1076]} />
      <image var="__imgbg" skin="panel" size={[428, 1076]} mouseEnabled />
      <tabs var="__tab" x={14} y={12} />
      <image var="__htmlbg" skin="thin" x={12} y={50} size={[404, 946]} />
      <panel var="__context" x={22} y={62} size={[390, 922]} scroll />
      <group var="__foot" y={1013} size={[428, 38]} mouseThrough>
        <button var="__emotionBtn" skin="emotion/bq_01.png" states={1} x={18} y={3} size={[32, 32]} />
        <image var="__imgMap" skin="message/img_lt_pos.png" emblem="compass" x={56} y={3} size={[32, 32]} mouseEnabled />
        <input var="__input" prompt="Nhập lời nhắn…" x={96} size={[226, 38]} overflow="hidden" />
        <button var="__send" look="jade" label="Gửi" x={332} size={[80, 38]} />
      </group>
    </group>
    <button var="__btnHide" look="arrow" x={468} y={430} size={[40, 40]} scaleX={-1} />
  </view>
);

/** A line of a talk: head, name and time, and the words in their bubble. */
export const MessageBigRender = (
  <view size={[368, 76]} mouseThrough>
    <image var="__imgHead" skin="" y={4} size={[46, 46]} mouseEnabled />
    <text var="__title" kind="dim" x={56} size={[312, 20]} fontSize={14} valign="middle" />
    <image var="__bg" skin="message/img_lt_dk.png" sizeGrid="14,14,14,14" x={54} y={22} size={[200, 44]} />
    <text var="__desc" x={68} y={33} width={230} fontSize={15} wordWrap leading={3} />
  </view>
);
