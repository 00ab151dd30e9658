import { EDGED, ListDialog, SceneIn } from '../parts';

/** The continents that the player has reached, five to a page, and beside them the way into the tower. */
export const GodIslandDialog = (
  <dialog size={[1010, 640]} autoDestroyAtClosed>
    <frame title="Lục Địa Thần" />
    <area x={7} y={40} size={[996, 590]}>
      <SceneIn name="heavenGate" feet={[498, 500]} room={[3, 3, 990, 584]} />
      <list var="__list" x={23} y={12} size={[950, 522]} cell={[306, 254]} shows="godislandui.GodIslandRender" columns={3} gap={[16, 14]} />
      <button var="__btnTurn" label="Đại Lục 5 - 9" labelSize={16} x={23} bottom={6} size={[150, 38]} />
      <text var="__labNext" text="Hạ BOSS đầu tiên của Đại Lục xa nhất để tới Đại Lục kế tiếp." x={180} bottom={14} width={636} align="center" {...EDGED} />
      <button var="__btnPri" label="ĐQ Thần Giới" labelSize={16} right={23} bottom={6} size={[150, 38]} />
    </area>
  </dialog>
);

/** A land: what opens it, how high its bosses fly, and who lives there. */
export const GodIslandRender = (
  <cell size={[306, 254]}>
    <image skin="panel" size={[306, 254]} />
    <image var="__imgPlace" skin="scene/cloudSea.jpg" x={6} y={6} size={[294, 138]} />
    <image skin="caption" x={6} y={10} size={[230, 34]} />
    <text var="__labName" kind="heading" x={36} y={15} width={190} />
    <text var="__labCon" x={16} y={150} size={[276, 40]} fontSize={15} leading={2} />
    <text var="__labFly" x={16} y={184} width={276} fontSize={15} overflow="shrink" />
    <text var="__labLive" kind="note" x={16} y={219} width={160} />
    <button var="__btn" look="gold" label="Vào" labelSize={16} dot="__tisp" right={14} bottom={10} size={[112, 36]} />
  </cell>
);

/** The privileges of revelation gear that the player holds. */
export const GodIslandPriDialog = (
  <ListDialog title="ĐQ Thần Giới" size={[700, 460]} cell={[624, 84]} shows="valdprivilege.ValddetailRender" columns={1} gap={8} autoDestroyAtClosed>
    <text var="__nopri" kind="dim" text="Chưa có đặc quyền nào. BOSS trên các Đại Lục Thần giữ chúng." x={30} y={220} width={640} align="center" mark />
  </ListDialog>
);
