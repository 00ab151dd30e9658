/** A work that takes a moment: a ring that fills round the words. */
export const TimerBar = (
  <view size={[150, 170]} mouseThrough>
    <image skin="skillSlot" x={19} y={0} size={[112, 112]} />
    <image skin="task/img_rw_sha.png" x={43} y={24} size={[64, 64]} />
    <image var="__imgprogress" skin="task/img_rw_quan.png" x={15} y={-4} size={[120, 120]} />
    <text var="__txtMesaage" kind="heading" y={120} width={150} align="center" stroke={2} />
  </view>
);

/** The same as a straight bar without words. */
export const SpecialTimerBar = (
  <view size={[188, 28]} mouseThrough>
    <image skin="bar" size={[188, 28]} />
    <image var="__imgprogress" skin="fillJade" x={12} y={7} size={[164, 14]} />
  </view>
);
