/** One page of the bodhi tree. The screen reads from the frame without a picture whether the tab is chosen. */
export default (
  <cell size={[115, 60]} inline binding="puti.PutiTabRender">
    <image var="__img" skin="commonuncompress/img_hx_xz.png" size={[115, 60]} />
    <text var="__txtname" as="plainText" text="Bồ Đề" kind="name" y={17} width={115} align="center" />
    <image skin="line" bottom={0} size={[115, 3]} />
    <image var="__selected" name="selectBox" size={[115, 60]} />
    <image var="__warning" skin="dot" right={2} y={2} />
  </cell>
);
