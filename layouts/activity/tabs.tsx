import { TabCell } from '#layout/parts';

/** An activity's tab with its name. */
export const OpenactTableRender1 = (
  <TabCell size={[240, 56]} button="__btn1" dot="__imgwarning" label="Trồng Cây Mỗi Ngày">
    <image var="__imgtag" skin="common/img_tag_hot.png" words="HOT" size={[52, 22]} mark />
  </TabCell>
);

/** A tab whose name is a picture; it can count the targets that are reached. */
export const OpenactTableRender = (
  <TabCell size={[240, 56]} dot="__imgwarning">
    <image var="__imgname" skin="activity-tab/img_czfl_t100.png" words="Nạp Mỗi Ngày" center="x" y={10} size={[170, 36]} mouseEnabled={false} />
    <text var="__txtOpenCost" kind="note" text="(2/6 ngày)" center="x" y={35} width={200} align="center" mouseEnabled={false} mark />
    <image var="__imgtag" skin="common/img_tag_hot.png" words="HOT" size={[52, 22]} mark />
  </TabCell>
);
