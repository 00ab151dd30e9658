/**
 * The item tip: its head and columns come with the item, and it is as large as these. Its ground is drawn once, higher than any tip; what is
 * too much is cut off. Only the band behind the head changes with the quality.
 */
export default (
  <tips size={[378, 250]}>
    <image var="__imgBg" skin="tipFrame" size={[378, 250]} />
    <image var="__imgFoot" skin="tipFrame" size={[378, 250]} />
    <image var="__imgBand" skin="" size={[378, 92]} />
    <image var="__imgBgEx" skin="tipPlain" size={[378, 250]} mark />
    <image var="__imgFootEx" skin="tipPlain" size={[378, 60]} mark />
    <image var="__imgHead" skin="" size={[240, 240]} mark />
  </tips>
);
