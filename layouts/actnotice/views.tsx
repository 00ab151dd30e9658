/** The next event and its time. */
export const ActNoticeView = (
  <view size={[300, 36]}>
    <image skin="row" size={[300, 36]} />
    <text var="__labName" kind="heading" fontSize={16} x={12} y={8} width={150} overflow="shrink" />
    <text var="__labTime" kind="note" x={164} y={10} width={126} align="right" overflow="shrink" />
  </view>
);

/** The next three events of the day. */
export const ActPriefInfoDialog = (
  <dialog size={[178, 336]} autoDestroyAtClosed>
    <image skin="tipPlain" size={[178, 336]} />
    <list var="__list" x={14} y={14} size={[150, 252]} cell={[150, 80]} shows="actnotice.ActPriefInfoRender" columns={1} gap={6} />
    <button var="__btn" look="gold" label="Vào H.Động" labelSize={13} x={14} y={278} size={[150, 44]} />
  </dialog>
);
