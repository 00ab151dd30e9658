/** Explains a power figure: what it is, how it comes about, and what it does now. Its screen makes it as high as the text. */
export default (
  <tips size={[378, 180]}>
    <image var="__bg" skin="tipPlain" size={[378, 180]} />
    <text var="__name" kind="heading" x={20} y={14} />
    <text var="__lbltype" kind="dim" fontSize={15} x={20} y={44} width={338} wordWrap />
    <text var="__lblcondition" kind="text" fontSize={15} x={20} y={96} width={338} wordWrap />
  </tips>
);
