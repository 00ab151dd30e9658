import { Items, ListPanel } from '../parts';

/** Somebody waits for a fight. */
export const Crossserver3v3MatchingDialog = (
  <dialog size={[460, 320]} autoDestroyAtClosed>
    <frame title="Tìm Đối Thủ" />
    <image skin="drum" center="x" y={54} size={[130, 130]} alpha={0.4} />
    <image var="__imgHead" skin="userInfo/img_zjm_txq_tx1.png" center="x" y={66} size={[106, 106]} />
    <image var="__imgRealm" x={24} y={76} size={[90, 30]} />
    <text var="__labName" kind="heading" fontSize={18} x={20} y={180} width={420} align="center" />
    <text var="__labGrade" kind="dim" x={20} y={206} width={420} align="center" />
    <text var="__time" kind="time" x={20} y={230} width={420} align="center" />
    <text var="__labTimes" kind="note" x={24} y={280} width={200} />
    <button var="__btnCancel" label="Thôi đợi" size={[140, 44]} right={22} bottom={18} />
  </dialog>
);

/** What each place brings. */
export const Crossserver3v3RankAwardView = <ListPanel cell={[900, 92]} shows="crossserver3v3ui.Crossserver3v3RankAwardRender" columns={1} />;

export const Crossserver3v3RankAwardRender = (
  <cell size={[900, 92]}>
    <image skin="row" size={[900, 92]} />
    <image var="__imgRank" skin="common/img_kfdfs_sjpm_xtb1.png" x={60} center="y" size={[64, 64]} />
    <text var="__labName" kind="heading" x={20} y={35} width={200} align="center" />
    <Items name="__list" columns={6} x={260} center="y" />
  </cell>
);
