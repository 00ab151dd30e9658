/** All that the player can improve now. Its screen sizes it by their number. */
export const hintDialog = (
  <dialog size={[230, 405]} autoDestroyAtClosed>
    <image var="__imgbg" skin="tipPlain" size={[230, 405]} />
    <text text="Tăng tiến" kind="heading" x={20} y={12} width={190} align="center" />
    <list var="__list" x={15} y={42} size={[200, 255]} columns={1} gap={5} scroll="hidden" shows="mainscreen.HintRender" cell={[200, 60]} />
    <button var="__tehui" look="red" label="Ưu đãi đặc biệt" center="x" y={344} size={[200, 50]} />
  </dialog>
);

/** What helps most and what it gives, beside the button that opens them all. */
export const HintView = (
  <view size={[396, 60]} mouseThrough>
    <image var="__ground" skin="plateCenter" x={122} y={14} size={[274, 32]} mouseEnabled={false} />
    <group var="__render" size={[200, 60]} />
    <text var="__gives" kind="value" fontSize={15} x={212} y={20} width={184} stroke={3} strokeColor="#0b0e14" overflow="shrink" mouseEnabled={false} />
  </view>
);

export const HintRender = (
  <cell size={[200, 60]}>
    <image var="__hover" skin="rowReady" size={[200, 60]} mouseEnabled={false} visible={false} />
    <button var="__btn" look="gold" labelSize={16} x={4} y={5} size={[192, 50]} />
  </cell>
);
