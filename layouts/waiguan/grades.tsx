import { LinePage } from '../parts';

/** Grades of mount, weapon, wings and clothes; the gear of the chosen one stands on both sides of it. */
export const WaiGuanUpView = (
  <LinePage scene="temple" stars="__star1..10" members={{ __liftbtn: { x: 311 }, __rightbtn: { x: 622 } }}>
  </LinePage>
);

/** What a kind wears. */
export const WaiGuanGearView = (
  <view size={[372, 352]} mouseThrough>
    <column gap={8}><item var="__item1..5" size={[64, 64]} /></column>
    <column gap={8} x={308}><item var="__item6..10" size={[64, 64]} /></column>
  </view>
);
