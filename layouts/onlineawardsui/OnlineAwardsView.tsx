import { EDGED, Scene } from '#layout/parts';

/** Gifts for being there at certain hours. */
export default (
  <view size={[996, 579]}>
    <Scene name="teaHouse" size={[996, 579]} />
    <text var="__desc" x={18} y={68} width={960} align="center" {...EDGED} />
    <list var="__list" x={118} y={116} size={[782, 365]} cell={[760, 107]} shows="onlineawardsui.OnlineAwardsRender" columns={1} gap={22} scroll />
  </view>
);
