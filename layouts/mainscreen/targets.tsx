/** Who stands around the player: foes to choose from. */
export const TargetListView = (
  <view size={[228, 330]}>
    <image var="__imgBg" skin="tipPlain" size={[228, 330]} />
    <text text="Quanh đây" kind="heading" fontSize={16} x={16} y={9} width={150} />
    <button var="__btnClose" look="close" right={6} y={5} size={[28, 28]} />
    <list var="__list" x={8} y={38} size={[212, 284]} columns={1} gap={2} scroll shows="mainscreen.MainTargetRender" cell={[212, 55]} />
    <text var="__labNone" text="Không có ai để giao đấu" kind="dim" fontSize={15} x={14} y={60} width={200} align="center" visible={false} />
  </view>
);

/**
 * The list above names this cell and gives it the same height of 55. With the gap of 2, five rows
 * take 5 * 55 + 4 * 2 = 283 of the list's 284, so a taller row would push the fifth one out of
 * sight. The name runs from 51 to 158 and shrinks when it is too long, which keeps it off the
 * button at 159. The head ignores the mouse and takes no press of its own.
 */
export const MainTargetRender = (
  <cell size={[200, 55]}>
    <image skin="stripe" y={2} size={[200, 51]} />
    <image var="__imgHead" x={4} y={5} size={[44, 44]} mouseEnabled={false} />
    <text var="__labname" kind="value" fontSize={15} x={51} y={4} size={[107, 22]} overflow="shrink" />
    <text var="__labLev" kind="note" x={51} y={29} size={[80, 20]} />
    <button var="__btn" look="red" label="Đánh" labelSize={14} x={159} y={6} size={[43, 43]} />
  </cell>
);

/** The game fights by itself. */
export const autoFightView = (
  <view size={[330, 70]} mouseThrough>
    <image skin="plateCenter" size={[330, 44]} />
    <text text="Đang tự đánh" kind="heading" x={60} y={10} width={130} align="center" />
    <button var="__btnSetting" look="plain" label="Cài đặt" labelSize={15} x={196} y={6} size={[76, 32]} />
    <text var="__imgtype" kind="note" fontSize={17} x={0} y={46} size={[330, 24]} align="center" underline stroke={3} strokeColor="#0b0e14" />
    <image var="__vipTips" skin="autofighterui/img_vip_ts.png" x={280} y={2} size={[46, 40]} visible={false} />
  </view>
);
