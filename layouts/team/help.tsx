import { Card } from '#layout/parts';

/** Who of the guild calls for help, and how often the player may still go. */
export const TeamHelpDialog = (
  <dialog size={[620, 520]}>
    <frame title="Cầu Cứu" />
    <image skin="panel" x={20} y={54} size={[580, 386]} />
    <list var="__list" x={32} y={66} size={[560, 362]} cell={[536, 92]} shows="common.CommonHelpRender" columns={1} gap={6} scroll />
    <text var="__txtCount" x={32} y={454} width={250} />
    <text var="__roseNum" kind="note" right={32} y={454} width={280} align="right" />
  </dialog>
);

/** A reminder that somebody calls. */
export const TeamHelpView = (
  <view size={[270, 112]}>
    <image skin="tipPlain" size={[270, 112]} mouseEnabled />
    <text var="__txtWords" x={16} y={10} size={[238, 44]} wordWrap leading={4} align="center" overflow="shrink" />
    <button var="__btn" look="gold" label="Xem" size={[130, 38]} center="x" bottom={12} />
  </view>
);

/** What a helper gets when the fight is won. */
export const TeamResultView = (
  <Card title="Chung Tay Thắng Trận" close="__close">
    <item var="__item" x={22} y={56} />
    <text var="__txtTime" kind="time" x={98} y={54} width={184} />
    <button var="__btnClose" look="gold" label="Cảm ơn" x={98} y={88} size={[140, 46]} />
  </Card>
);
