import { Attrs, Caption, HubDialog, WornFigure } from '#layout/parts';

/** Another player: a tab for each line that he has opened. Tabs within a tab stand at the other side. */
export const RankProfileDialog = (
  <HubDialog title="Hồ Sơ Đạo Hữu" shows="common.HubTabRender" autoDestroyAtClosed>
    <list var="__innerTabs" x={1006} y={64} size={[132, 532]} cell={[132, 50]} shows="common.HubTabRender" columns={1} gap={8} scroll="hidden" />
  </HubDialog>
);

/** What he wears, how strong he is, and what one can do with him. */
export const RankProfilePropertyView = (
  <view size={[996, 579]}>
    <WornFigure />
    <image skin="panel" x={602} y={8} size={[386, 563]} />
    <image var="__imgHead" skin="userInfo/img_zjm_txq_tx2.png" x={618} y={24} size={[64, 64]} />
    <text var="__txtName" kind="name" x={698} y={24} width={270} />
    <text var="__txtLevel" kind="dim" x={698} y={56} width={270} />
    <Caption text="Thuộc tính cơ bản" x={612} y={106} width={366} />
    <Attrs values="__atk __def __life" width={366} x={612} y={146} />
    <column gap={10} x={695} y={388}>
      <button var="__btnTalk" label="Trò chuyện" size={[200, 48]} />
      <button var="__btnTeam" label="Mời vào đội" size={[200, 48]} />
      <button var="__btnFriend" look="gold" label="Kết bạn" size={[200, 48]} />
    </column>
  </view>
);
