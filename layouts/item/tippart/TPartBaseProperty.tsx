/** One part of the item tip, with all that a part can say: its screen shows what there is and takes the height that it needs. */
export default (
  <plain size={[378, 250]}>
    <image var="__imgTitle" skin="caption" x={10} y={4} size={[356, 28]} />
    <text var="__divTitle" kind="heading" fontSize={16} x={38} y={7} />
    <text var="__divMark" kind="good" fontSize={15} x={200} y={8} width={158} align="right" />
    <text var="__div1" kind="dim" fontSize={15} x={18} y={36} />
    <text var="__div2" kind="dim" fontSize={15} x={104} y={36} />
    <text var="__div3" kind="dim" fontSize={15} x={190} y={36} />
    <text var="__div4" kind="dim" fontSize={15} x={276} y={36} />
    <skill var="__skill" as="beastSkill" x={18} y={60} size={[52, 52]} mark />
    <text var="__divName" kind="text" x={84} y={64} width={278} mark />
    <text var="__desc" kind="dim" fontSize={15} x={18} y={116} width={344} wordWrap />
    <list var="__list" items columns={5} gap={5} x={18} y={140} size={[344, 64]} mark />
    <digits var="__fontFight" look="power" value="" x={14} y={210} size={[180, 50]} scaleX={0.6} scaleY={0.6} mark />
  </plain>
);
