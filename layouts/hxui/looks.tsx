import { Dot, HubDialog, LookPage } from '../parts';

/** Looks for every part of the figure. */
export const HXDialog = <HubDialog title="Hóa Hình" cell={[132, 56]} shows="common.HubTabRender" />;

export const HuaXinView = <LookPage />;

/** A group of looks, closed or open. */
export const HxGroupRender = (
  <cell size={[222, 46]}>
    <image skin="caption" size={[222, 46]} />
    <image var="__imgShow" skin="rowChosen" size={[222, 46]} mark />
    <image var="__bg" center="xy" size={[170, 34]} />
    <Dot name="__btnwarn" right={-2} y={-4} />
  </cell>
);
