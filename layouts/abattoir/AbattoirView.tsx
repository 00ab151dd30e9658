/*
 * Lays out a panel with a wrapped description, a row of four item slots, and the enter button at
 * the bottom with a dot nearby.
 */
import { Dot } from '#layout/parts';

export default (
  <view size={[996, 579]}>
    <image skin="panel" x={20} y={16} size={[956, 440]} />
    <text var="__desc" x={48} y={40} width={900} wordWrap text="Hôm nay đã hạ <font color='#f0d596'>128</font> người." />
    <button var="__btnEnter" look="gold" label="Vào chiến trường" center="x" bottom={40} size={[220, 64]} />
    <Dot name="__tisp" x={600} y={470} />
    <row x={40} y={200} gap={12}>
      <item var="__item1..4" />
    </row>
  </view>
);
