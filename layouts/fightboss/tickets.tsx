import { AskDialog } from '../parts';

export const BossRefreshItemView = (
  <view size={[190, 68]}>
    <button var="__btn" label="Làm mới BOSS" size={[150, 40]} right={0} />
    <text var="__labTimes" kind="note" y={44} width={190} align="right" stroke={1} />
  </view>
);

export const BossRefreshItemDialog = <AskDialog title="Làm Mới BOSS" cancel="__cancelBtn" again="__checkTips" autoDestroyAtClosed />;

/** Somebody has won something great. */
export const BigDropTipView = (
  <view size={[270, 200]}>
    <image skin="tipPlain" size={[270, 200]} mouseEnabled />
    <text var="__labWho" kind="value" x={14} y={12} width={210} overflow="shrink" />
    <text var="__labWhere" kind="note" x={14} y={38} width={242} overflow="shrink" />
    <item var="__item" x={14} y={66} />
    <text var="__labItem" kind="name" fontSize={16} x={90} y={84} width={168} overflow="shrink" />
    <text var="__labTime" kind="note" x={14} y={140} width={242} />
    <check var="__checkTips" label="Không hiện nữa" x={14} y={162} size={[200, 30]} />
    <button var="__closeBtn" look="close" size={[30, 30]} right={4} y={4} />
  </view>
);
