/** The head of the item tip: what it is, whether it can be used, how strong it is and how it compares with the worn piece. */
export default (
  <plain size={[378, 132]}>
    <item var="__itemIcon" x={14} y={13} />
    <text var="__itemname" kind="name" fontSize={18} x={90} y={9} width={274} overflow="shrink" />
    <text var="__lbltype" kind="dim" fontSize={15} x={90} y={36} width={274} overflow="shrink" />
    <text var="__lblcondition" kind="dim" fontSize={15} x={90} y={58} width={274} overflow="shrink" />
    <text var="__imgFight" kind="heading" fontSize={16} text="Lực chiến" x={18} y={98} />
    <digits var="__fontFight" look="power" value="" x={100} y={94} size={[180, 50]} scaleX={0.6} scaleY={0.6} />
    <text var="__labGain" kind="good" fontSize={17} x={214} y={97} width={148} align="right" />
    <button var="__btnClose" look="close" right={4} y={4} size={[32, 32]} mark />
  </plain>
);
