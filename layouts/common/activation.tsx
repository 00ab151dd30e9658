import { Card } from '../parts';

/** The player has found some of what activates a look. */
export const ShortageTipView = (
  <Card title="Đã gom được" close="__close">
    <item var="__item" x={20} y={58} />
    <text var="__name" x={98} y={58} width={184} overflow="shrink" />
    <bar var="__bar" x={98} y={92} size={[184, 16]} />
    <text var="__barnum" kind="note" x={98} y={114} width={184} align="center" />
  </Card>
);

/** He has found enough. */
export const ReadyTipView = (
  <Card title="Kích hoạt được rồi" close="__close">
    <item var="__icon" x={20} y={58} />
    <text var="__name" x={98} y={54} width={184} overflow="shrink" />
    <button var="__btn" look="gold" label="Kích hoạt ngay" x={98} y={88} size={[184, 44]} />
  </Card>
);
