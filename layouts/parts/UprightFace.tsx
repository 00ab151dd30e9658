/** What an upright tab shows: its name reads downwards, one word a line, in a column of so much height. */
export const UprightFace = ({ room }: { room: number }) => [
  <image var="__imgBg" skin="upright" y={61} anchorY={0.5} size={[68, 122]} />,
  <label
    var="__labName"
    text="Thần Dực"
    kind="heading"
    fontSize={16}
    x={24}
    y={61 - room / 2}
    size={[20, room]}
    align="center"
    valign="middle"
    wordWrap
    overflow="visible"
  />,
];
