/*
 * Lays out a fight between two camps from the wait for an opponent to the result, with the prizes
 * for each place and the change of grade beside it. The line-up before the battle and the result
 * after it show the fighters through the same cell, three to a camp in a row. Lists find their
 * cell by a text of folder and export name, so renaming an export means changing that text too. A
 * cell's size is written again in each list that shows it: three of 200 with two gaps of 6 fill
 * the 612 of a camp. The score bars mirror each other around the middle, x 320.
 */
import { Items, ListPanel, ResultDialog } from '../parts';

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
export const Crossserver3v3RankAwardView = <ListPanel scene="swordPeak" cell={[450, 92]} shows="crossserver3v3ui.Crossserver3v3RankAwardRender" columns={2} />;

/**
 * The list of prizes by place shows this cell in two columns and repeats its size, 450 by 92, so
 * both must change together. Picture and name share the centre x 74: the picture runs from 42 to
 * 106, the name from 12 to 136. They also overlap in height, and the name comes later so that it
 * lies over the picture. A long name shrinks to stay within its 124. The prizes begin at 146, 10
 * past the name, which leaves 304 for four columns, or 76 for each with its gap.
 */
export const Crossserver3v3RankAwardRender = (
  <cell size={[450, 92]}>
    <image skin="row" size={[450, 92]} />
    <image var="__imgRank" skin="common/img_kfdfs_sjpm_xtb1.png" x={42} center="y" size={[64, 64]} />
    <text var="__labName" kind="heading" x={12} y={35} width={124} align="center" overflow="shrink" />
    <Items name="__list" columns={4} x={146} center="y" />
  </cell>
);

/** Somebody of a camp, before the battle and after it. */
export const Crossserver3v3RoleRender = (
  <cell size={[200, 230]}>
    <image var="__imgbg" skin="thin" size={[200, 230]} />
    <image var="__imgHead" skin="userInfo/img_zjm_txq_tx1.png" center="x" y={18} size={[116, 116]} />
    <text var="__labName" kind="name" x={8} y={144} width={184} align="center" />
    <text var="__labGrade" kind="note" x={8} y={170} width={184} align="center" />
    <text var="__labKills" kind="value" x={8} y={194} width={184} align="center" />
    <image var="__imgMvp" skin="crossserver3v3result/img_mvp.png" x={128} y={8} size={[64, 30]} mark />
  </cell>
);

/** Who fights with whom, and the seconds until it begins. */
export const BattleShowDialog = (
  <dialog size={[1340, 300]} autoDestroyAtClosed>
    <group var="__boxLeft" x={0} y={0} size={[640, 280]}>
      <image skin="plate" size={[640, 280]} />
      <list var="__listLeft" x={16} y={24} size={[612, 232]} cell={[200, 230]} shows="crossserver3v3ui.Crossserver3v3RoleRender" columns={3} gap={6} />
    </group>
    <group var="__boxRight" x={700} y={0} size={[640, 280]}>
      <image skin="plateRight" size={[640, 280]} />
      <list var="__listRight" x={16} y={24} size={[612, 232]} cell={[200, 230]} shows="crossserver3v3ui.Crossserver3v3RoleRender" columns={3} gap={6} />
    </group>
    <image var="__imgCount" skin="crossserver3v3battle/img_sz_djs5.png" x={670} y={150} size={[120, 120]} anchorX={0.5} anchorY={0.5} mark />
  </dialog>
);

/** The score of both camps, and the time that is left. */
export const Crossserver3v3TopTips = (
  <view size={[640, 74]} mouseThrough>
    <image skin="plateCenter" size={[640, 74]} />
    <image skin="bar" x={24} y={30} size={[232, 28]} />
    <bar var="__barLeft" fill="jade" x={32} y={36} size={[216, 16]} />
    <text var="__labLeft" kind="good" fontSize={20} x={24} y={6} width={232} stroke={2} />
    <image skin="bar" x={384} y={30} size={[232, 28]} />
    <bar var="__barRight" fill="red" x={608} y={36} size={[216, 16]} scaleX={-1} />
    <text var="__labRight" kind="bad" fontSize={20} x={384} y={6} width={232} align="right" stroke={2} />
    <digits var="__time" look="damage" value="180" center="x" y={12} size={[110, 52]} />
    <text var="__labGain" kind="good" fontSize={26} x={24} y={60} width={232} stroke={3} mark />
    <group var="__boxFallen" y={78} size={[640, 34]} visible={false} mouseThrough>
      <image skin="plateCenter" size={[640, 34]} />
      <text var="__labFallen" kind="heading" fontSize={18} y={5} width={640} align="center" />
    </group>
  </view>
);

/** How a battle has ended. */
export const Crossserver3v3ResultDialog = (
  <ResultDialog mood="" size={[1300, 560]} picture="__imgTitle" words="Phe Ta Thắng" time="__labTime" autoDestroyAtClosed>
    <list var="__listLeft" x={26} y={74} size={[612, 232]} cell={[200, 230]} shows="crossserver3v3ui.Crossserver3v3RoleRender" columns={3} gap={6} />
    <list var="__listRight" x={662} y={74} size={[612, 232]} cell={[200, 230]} shows="crossserver3v3ui.Crossserver3v3RoleRender" columns={3} gap={6} />
    <text var="__labPoints" kind="heading" fontSize={18} x={40} y={326} width={1220} align="center" />
    <Items name="__list" columns={3} center="x" y={366} />
    <row gap={20} center="x" bottom={46}>
      <button var="__btnAgain" label="Tìm trận khác" size={[200, 50]} />
      <button var="__btnExit" look="gold" label="Rời khỏi" size={[200, 50]} />
    </row>
  </ResultDialog>
);

/** Another grade. */
export const Crossserver3v3UpDialog = (
  <ResultDialog mood="" size={[460, 380]} words="Đổi Hạng" time="__labTime" ok="__btnOk" okLabel="Tiếp tục" autoDestroyAtClosed>
    <image skin="drum" center="x" y={74} size={[180, 180]} alpha={0.5} />
    <image var="__imgGrade" skin="crossserver3v3up/img_dw_1.png" center="x" y={98} size={[132, 132]} />
    <image var="__imgName" skin="" x={40} y={246} size={[380, 40]} />
    <text var="__labGrade" kind="heading" fontSize={22} x={40} y={252} width={380} align="center" />
  </ResultDialog>
);
