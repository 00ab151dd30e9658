/** What the player's realm asks for, among his tasks. */
export const RealmTaskConditionRender = (
  <cell size={[300, 182]}>
    {[1, 2, 3, 4].map((s) => (
      <area x={0} y={45 * (s - 1)} size={[300, 45]}>
        <image var={`__imgbg${s}`} skin="plateRight" size={[300, 43]} mouseEnabled />
        <image var={`__type${s}`} skin="task/img_zjmrw_jing.png" x={8} y={7} size={[30, 30]} mouseEnabled />
        <text var={`__condition${s}`} fontSize={15} x={42} y={11} width={178} overflow="shrink" mouseEnabled />
        <text var={`__status${s}`} fontSize={15} right={8} y={11} width={72} align="right" mouseEnabled />
        <image var={`__ywc${s}`} skin="done" right={10} y={9} size={[66, 25]} mark />
        <button var={`__btn${s}`} look="gold" labelSize={14} right={6} y={7} size={[60, 28]} visible={false} />
      </area>
    ))}
  </cell>
);

/** The same as a box of its own below the opening story. */
export const RealmTaskView = (
  <view size={[320, 384]} mouseThrough>
    <group var="__taskbox" size={[320, 384]} mouseThrough>
      <image var="__taskbg" skin="plateRight" size={[320, 384]} mouseEnabled />
      <text text="Nhiệm vụ cảnh giới" kind="heading" x={16} y={14} width={240} />
      {[1, 2, 3, 4].map((s) => (
        <area x={0} y={50 + 66 * (s - 1)} size={[320, 66]}>
          <image var={`__img${s}`} skin="task/img_zjmrw_jing.png" x={12} y={12} size={[36, 36]} />
          <text var={`__condition${s}`} fontSize={16} x={56} y={8} width={160} wordWrap mouseEnabled />
          <text var={`__status${s}`} fontSize={15} right={14} y={10} width={80} align="right" />
          <image var={`__ywc${s}`} skin="done" right={14} y={10} size={[80, 30]} mark />
          <button var={`__btn${s}`} look="gold" labelSize={15} right={14} y={10} size={[84, 34]} visible={false} />
        </area>
      ))}
      {[1, 2, 3].map((s) => <image var={`__line${s}`} skin="line" x={16} y={50 + 66 * s - 4} size={[288, 2]} />)}
      <button var="__btn" look="gold" label="Đột Phá" center="x" y={321} size={[180, 48]} />
    </group>
    <button var="__btnhide" look="arrow" x={280} y={10} size={[30, 30]} />
    <button var="__btnshow" look="arrow" x={280} y={10} size={[30, 30]} visible={false} />
  </view>
);
