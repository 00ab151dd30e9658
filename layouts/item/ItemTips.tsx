/** The item tip: its head and columns come with the item, and it is as large as these. */
export default (
  <tips size={[378, 250]}>
    <image var="__imgBg" skin="tipFrame" sizeGrid="92,40,40,100" size={[378, 250]} />
    <image var="__imgBgEx" skin="tipPlain" size={[378, 250]} mark />
    <image var="__imgHead" skin="" size={[240, 240]} mark />
  </tips>
);
