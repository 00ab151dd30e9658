/** The item tip: its head and columns come with the item, and it is as large as these. */
export default (
  <tips size={[378, 250]}>
    <image var="__imgBg" skin="tipFrame" size={[378, 250]} />
    <image var="__imgBgEx" skin="tipFrame" size={[378, 250]} mark />
  </tips>
);
