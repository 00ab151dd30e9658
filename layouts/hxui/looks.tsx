import { Dot, HubDialog, LookPage } from '../parts';

/** Looks for every part of the figure. */
export const HXDialog = <HubDialog title="Hóa Hình" cell={[132, 56]} shows="common.HubTabRender" />;

export const HuaXinView = (
  <LookPage scene="peachGarden">
    <list var="__skilllist" x={676} y={240} size={[304, 84]} cell={[60, 82]} shows="hxui.HxSkillRender" columns={5} rows={1} gap={1} />
    <list var="__veins" x={277} y={486} size={[380, 86]} cell={[92, 86]} shows="hxui.LingMaiRender" columns={4} rows={1} gap={4} />
  </LookPage>
);

/** A group of looks, closed or open. */
export const HxGroupRender = (
  <cell size={[222, 46]}>
    <image skin="caption" size={[222, 46]} />
    <image var="__imgShow" skin="rowChosen" size={[222, 46]} mark />
    <image var="__bg" center="xy" size={[140, 28]} />
    <Dot name="__btnwarn" right={-2} y={-4} />
  </cell>
);

/** A skill that comes with a star. */
export const HxSkillRender = (
  <cell size={[60, 82]}>
    <skill var="__skill" x={2} y={0} size={[56, 56]} />
    <image var="__img" skin="lock" x={14} y={12} size={[32, 32]} mark />
    <text var="__skilltxt" kind="note" y={60} width={60} align="center" />
  </cell>
);

/** A spirit vein: what it drinks, its name and level. */
export const LingMaiRender = (
  <cell size={[92, 86]}>
    <image var="__imgBg" skin="slot" x={22} y={2} size={[48, 48]} />
    <image var="__imgItem" x={28} y={8} size={[36, 36]} />
    <image var="select" name="selectBox" skin="chosenSlot" x={16} y={-4} size={[60, 60]} mark />
    <text var="__skilltxt" kind="note" y={52} size={[92, 34]} align="center" wordWrap />
    <Dot name="__btnwarn" x={62} y={-4} />
  </cell>
);
