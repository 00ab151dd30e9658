import { Card } from '#layout/parts';

/** What the first recharge brings, and the way there. */
export const ShouChongTipView = (
  <Card title="Quà Nạp Đầu">
    <list var="__list" x={18} y={62} columns={2} rows={1} gap={8} items />
    <button var="__btnGo" look="gold" label="Xem quà" x={168} y={72} size={[116, 46]} />
  </Card>
);
