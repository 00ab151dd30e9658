import { SceneIn } from '#layout/parts';

/** A tree that grows with tasks and fertilizer, the prizes of its sizes, and beside it the tasks. */
export const TreePlantDayHyView = (
  <content size={[990, 446]}>
    <image skin="panel" size={[300, 446]} />
    <SceneIn name="meadow" feet={[150, 270]} room={[3, 3, 294, 440]} />
    <image var="__imgtree" skin="treeplantday/img_tree_0.png" x={24} y={8} size={[252, 319]} />
    <image skin="bar" x={24} y={336} size={[252, 24]} />
    <bar var="__progress" fill="jade" x={34} y={341} size={[232, 14]} />
    <text var="__labProcess" text="45 / 60" fontSize={14} x={34} y={339} width={232} align="center" stroke={2} strokeColor="#0b0e14" />
    <button var="__btn" look="gold" pale label="Bón phân" dot="__warning" x={70} y={376} size={[160, 50]} />
    <list var="__list" x={332} y={0} size={[640, 135]} cell={[146, 135]} columns={3} gap={101} shows="shengshouxianshiact5ui.ShengShouXianShiRender5" />
  </content>
);

/** The draws of the day on a bar with three prizes, which stand where the bar reaches them; beside it the prizes for the whole event. */
export const TreePlantDayAwardView = (
  <content size={[990, 446]}>
    <image skin="panel" size={[300, 446]} />
    <text var="__lab" kind="value" x={12} y={16} size={[276, 24]} align="center" overflow="shrink" />
    <image skin="field" x={12} y={154} size={[24, 279]} />
    <image var="__imgprocess" skin="fillGold" x={17} y={427} size={[265, 14]} rotation={-90} />
  </content>
);

/** A prize for the draws of the day. */
export const TreePlantDayAwardRender1 = (
  <cell size={[250, 82]}>
    <image skin="row" size={[250, 82]} />
    <text var="__lblDesc" kind="value" text="15 lần" x={6} y={12} width={104} align="center" />
    <list var="__list" items columns={2} gap={2} x={114} y={9} />
    <image var="__imgHasGet" skin="claimed" x={15} y={36} size={[86, 42]} />
    <image var="__imgCanGet" skin="claim" x={2} y={38} />
  </cell>
);
