import { TabCell } from '#layout/parts';

/** One tier of the day's first recharge; its screen names the picture. */
export default (
  <TabCell inline binding="meirishouchong.MeiRiShouChongTabRender" size={[94, 94]} keeps={false} skin="meirishouchong/btn_myzz_zz10.png" dot="__warn" />
);
