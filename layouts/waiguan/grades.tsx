import { LinePage } from '../parts';

/** Grades of mount, weapon, wings and clothes; the gear of the chosen one stands below their names. */
export const WaiGuanUpView = (
  <LinePage scene="temple" stars="__star1..10" members={{ __tree: { size: [234, 290] }, __liftbtn: { x: 311 }, __rightbtn: { x: 622 } }}>
    <text var="__labProcess" kind="note" x={766} y={436} width={206} align="center" />
  </LinePage>
);

/** What a kind wears. */
export const WaiGuanGearView = (
  <view size={[234, 264]}>
    <text kind="note" text="Trang bị" x={0} y={0} width={234} align="center" />
    <grid columns={3} gaps={[14, 8]} x={7} y={22}><item var="__item1..6" size={[64, 64]} /></grid>
    <text kind="note" text="Trang bị vàng" x={0} y={166} width={234} align="center" />
    <row gap={6} x={0} y={188}><item var="__item7..10" size={[54, 54]} /></row>
  </view>
);
