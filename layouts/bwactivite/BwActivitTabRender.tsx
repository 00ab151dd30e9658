import { TabCell } from '#layout/parts';

/** One activity of the overlord's treasure; its screen names the picture. */
export default (
  <TabCell
    inline binding="bwactivite.BwActivitTabRender" size={[100, 90]} select="" keeps={false} skin="bwxunbao/btn_bwxb_297.png" dot="__imgwarning"
    loads={['bwxunbao/btn_bwxb_298.png', 'bwxunbao/btn_bwxb_299.png']}
  >
    <image var="__img" skin="common/img_tag_x.png" words="HOT" size={[52, 22]} />
  </TabCell>
);
