/*
 * Lays out the lines of the task tracker as markup that carries no behaviour of its own. Line
 * draws the shared frame: plate, sign, name, progress and content, with extra children placed
 * after them. The exported task lines pass it a sign and, where needed, a fixed name or a go
 * button. The tips stand apart: their cell holds a list that names its row layout by string.
 */
import type { Markup } from '../../tools/layouts/elements';

/** A line of the task tracker: the sign of its kind, name, how far it is, and what to do. */
const Line = ({
  size = [300, 65],
  mark = '',
  name = '',
  go,
  children,
}: {
  size?: readonly [number, number];
  mark?: string;
  name?: string;
  go?: string;
  children?: Markup;
}) => (
  <cell size={size}>
    <image var="__imgbg" skin="plateRight" size={[size[0], size[1] - 2]} mouseEnabled />
    <image var="__type" skin={mark} x={8} y={10} size={[34, 34]} />
    <text var="__taskname" text={name} kind="heading" fontSize={18} x={50} y={6} width={150} overflow="shrink" />
    <text var="__taskprogess" fontSize={15} right={8} y={9} width={86} align="right" />
    <text var="__taskcontent" fontSize={15} x={50} y={34} width={go ? 160 : 242} wordWrap />
    {go ? <button var={go} look="jade" label="Đến" labelSize={15} right={8} y={32} size={[76, 28]} /> : null}
    {children}
  </cell>
);

export const MainTaskRender = (
  <Line mark="task/img_zjmrw_zhu.png">
    <image var="__underline" skin="line" x={50} y={57} size={[120, 2]} mark />
    <text var="__why" kind="time" fontSize={14} x={50} y={50} width={242} wordWrap />
  </Line>
);
/**
 * Anchored at its middle, the 300 by 63 glow centred on (150, 32) covers the whole plate. It
 * refuses the mouse so that clicks still reach __imgbg beneath it.
 */
export const BranchTaskRender = (
  <Line mark="task/img_zjmrw_zhi.png">
    <image var="__eff" skin="chosenSlot" x={150} y={32} anchorX={0.5} anchorY={0.5} size={[300, 63]} mark mouseEnabled={false} />
  </Line>
);
export const TrovePaperTaskRender = <Line mark="task/img_zjmrw_bao.png" />;
/**
 * Giving go adds the button and narrows the content from 242 to 160: the text then ends at 50 +
 * 160 = 210, and the button starts at 300 - 8 - 76 = 216.
 */
export const HuoYueTaskRender = <Line mark="task/img_zjmrw_huo.png" go="__taskgo" />;
export const MainAutoFightTaskRender = <Line mark="common/img_zzmb_jian.png" name="Săn BOSS" />;

export const OtherTipsTaskRender = (
  <cell size={[300, 38]}>
    <image var="__imgbg" skin="plateRight" size={[300, 38]} />
    <list var="__list" x={10} y={5} size={[284, 28]} columns={1} gap={0} cell={[284, 28]} shows="task.OtherTipsTaskChildRender" />
  </cell>
);
export const OtherTipsTaskChildRender = (
  <cell size={[284, 28]}>
    <text var="__textType" kind="dim" fontSize={15} y={4} width={80} />
    <text var="__labelUrl" kind="good" underline fontSize={15} x={84} y={4} width={108} mouseEnabled />
    <text var="__textTime" fontSize={15} right={0} y={4} width={90} align="right" />
  </cell>
);
