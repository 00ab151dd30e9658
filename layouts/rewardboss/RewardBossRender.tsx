/** A boss with a price on its head. */
export default (
  <cell size={[290, 460]} inline binding="rewardboss.RewardBossRender">
    <image skin="panel" size={[290, 460]} />
    <image skin="drum" center="x" y={62} size={[230, 230]} alpha={0.16} />
    <image skin="caption" x={14} y={14} size={[262, 34]} />
    <label var="__labName" text="Hắc Sơn Lão Yêu" kind="name" y={17} width={290} align="center" />
    <label var="__labDesc" text="Điều kiện Khiêu Chiến:" kind="heading" fontSize={16} y={304} width={290} align="center" />
    <label var="__labCondition1" text="Cấp nhân vật đạt 320" y={332} width={290} align="center" />
    <label var="__labCondition2" text="Cấp Cảnh Giới đạt 12" y={357} width={290} align="center" />
    <button var="__btnEnter" look="gold" label="Khiêu Chiến" center="x" bottom={16} size={[170, 50]} />
    <image var="__imgComplete" skin="done" center="x" y={150} size={[190, 70]} />
  </cell>
);
