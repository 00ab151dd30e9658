/** The chapter of the opening story that the player is in. */
export default (
  <view size={[340, 396]} mouseThrough>
    <group var="__imgbg" x={5} y={42} size={[320, 346]}>
      <image var="__img" skin="plateRight" size={[320, 346]} mouseEnabled />
      <image skin="bar" x={14} y={12} size={[292, 20]} />
      <image var="__imgProgress" skin="fillGold" x={24} y={17} size={[272, 10]} />
      <text var="__taskname" kind="heading" fontSize={20} x={14} y={42} width={292} align="center" mouseEnabled />
      <image var="__imgLine" skin="lineCenter" x={20} y={72} size={[280, 3]} />
      <text var="__taskdesc" fontSize={16} leading={4} x={18} y={82} width={284} wordWrap />
      <text var="__title2" kind="dim" text="Phần thưởng" x={14} y={164} width={292} align="center" />
      <list var="__list" items x={26} y={188} size={[268, 68]} />
      <text var="__taskcontent" kind="value" fontSize={16} x={14} y={262} width={292} align="center" />
      <text var="__txtDesc" kind="note" x={18} y={294} width={100} />
      <list var="__linkLIst" x={18} y={314} size={[100, 24]} columns={1} cell={[100, 24]} shows="task.DaramTaskListRender" />
      <button var="__btnCommit" look="gold" label="Tiếp tục" x={126} y={290} size={[180, 48]} />
    </group>
    <group var="__spBtn" size={[340, 42]} mouseThrough>
      <button var="__btnTask" look="tab" label="Nhiệm vụ" labelSize={17} x={36} y={0} size={[122, 40]} />
      <button var="__btnTeam" look="tab" label="Đội ngũ" labelSize={17} x={162} y={0} size={[122, 40]} />
      <button var="__btnhide" look="arrow" x={296} y={4} size={[34, 34]} />
      <button var="__btnshow" look="arrow" x={296} y={4} size={[34, 34]} visible={false} />
    </group>
  </view>
);
