import { Attrs, Caption, WornFigure } from '#layout/parts';

/** Another player: what he wears, how strong he is, and what one can do with him. */
export const RankProfileDialog = (
  <dialog size={[932, 632]} autoDestroyAtClosed>
    <frame title="Hồ Sơ Đạo Hữu" />
    <WornFigure y={42} />
    <image skin="panel" x={602} y={50} size={[312, 563]} />
    <image var="__imgHead" skin="userInfo/img_zjm_txq_tx2.png" x={618} y={66} size={[64, 64]} />
    <text var="__txtName" kind="name" x={694} y={66} width={208} />
    <text var="__txtLevel" kind="dim" x={694} y={98} width={208} />
    <Caption text="Thuộc tính cơ bản" x={612} y={148} width={292} />
    <Attrs values="__atk __def __life" width={292} x={612} y={188} />
    <column gap={10} x={658} y={430}>
      <button var="__btnTalk" label="Trò chuyện" size={[200, 48]} />
      <button var="__btnTeam" label="Mời vào đội" size={[200, 48]} />
      <button var="__btnFriend" look="gold" label="Kết bạn" size={[200, 48]} />
    </column>
  </dialog>
);
