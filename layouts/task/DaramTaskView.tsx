/** The chapter of the opening story that the player is in. Small screens have no more room between icons and keys. */
export default (
  <view size={[340, 316]} mouseThrough>
    <group var="__imgbg" x={5} y={42} size={[320, 274]}>
      <image var="__img" skin="plateRight" size={[320, 274]} mouseEnabled />
      <image skin="bar" x={14} y={10} size={[292, 16]} />
      <image var="__imgProgress" skin="fillGold" x={24} y={14} size={[272, 8]} />
      <text var="__taskname" kind="heading" fontSize={19} x={14} y={30} width={292} align="center" mouseEnabled />
      <image var="__imgLine" skin="lineCenter" x={20} y={57} size={[280, 3]} />
      <text var="__taskdesc" fontSize={15} leading={2} x={16} y={64} width={290} wordWrap />
      <text var="__title2" kind="dim" text="Thưởng" x={16} y={146} width={60} />
      <list var="__list" items x={82} y={130} size={[268, 68]} scaleX={0.76} scaleY={0.76} />
      <text var="__taskcontent" kind="value" fontSize={15} x={10} y={184} width={300} align="center" />
      <text var="__why" kind="time" fontSize={14} x={10} y={202} width={300} align="center" overflow="shrink" />
      <text var="__txtDesc" kind="note" x={18} y={222} width={100} />
      <list var="__linkLIst" x={18} y={242} size={[100, 24]} columns={1} cell={[100, 24]} shows="task.DaramTaskListRender" />
      <button var="__btnCommit" look="gold" label="Tiếp tục" x={126} y={222} size={[180, 46]} />
    </group>
    <group var="__spBtn" size={[340, 42]} mouseThrough>
      <button var="__btnTask" look="tab" label="Nhiệm vụ" labelSize={17} x={36} y={0} size={[122, 40]} />
      <button var="__btnTeam" look="tab" label="Đội ngũ" labelSize={17} x={162} y={0} size={[122, 40]} />
      <button var="__btnhide" look="arrow" x={296} y={4} size={[34, 34]} />
      <button var="__btnshow" look="arrow" x={296} y={4} size={[34, 34]} visible={false} />
    </group>
  </view>
);
