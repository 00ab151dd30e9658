/*
 * Lays out the ways to train as a list in three columns, under a bar with their sum.
 */
import { Scene } from '#layout/parts';

/**
 * Three cells of 262 and two gaps of 42 make the list's 870, with 63 free on either side.
 */
const size = [996, 579] as const;

/** All ways to train on the way through the realms. */
export default (
  <view size={size}>
    <Scene name="bodhi" size={size} />
    <group var="__sum" x={60} y={36} size={[876, 78]}>
      <image skin="panel" size={[876, 78]} alpha={0.8} />
      <text kind="heading" text="Lực chiến" x={24} y={26} />
      <digits var="__fontFight" value="" x={124} y={16} size={[200, 46]} />
      <text var="__attrs" kind="value" x={340} y={26} width={510} align="right" />
    </group>
    <list var="__list" x={63} y={146} size={[870, 400]} cell={[262, 154]} shows="realmxiulian.RealmXiulianRender" columns={3} gap={[42, 32]} scroll="hidden" />
  </view>
);
