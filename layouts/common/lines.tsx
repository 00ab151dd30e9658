import { Dot, LinePage } from '../parts';

/** The page of a collection that needs none of its own. */
export const LineView = <LinePage scene="cloudSea" members={{ __goact: { x: 546, y: 402, width: 108, height: 34 } }} />;

/** A heading of its list, closed or open. */
export const LineGroupRender = (
  <cell size={[222, 46]}>
    <image skin="caption" size={[222, 46]} />
    <image var="__imgShow" skin="rowChosen" size={[222, 46]} mark />
    <text var="__txt" kind="name" x={32} y={12} width={182} align="center" overflow="shrink" />
    <Dot name="__btnwarn" right={-2} y={-4} />
  </cell>
);

export const LineSkillRender = (
  <cell size={[60, 82]}>
    <skill var="__skill" x={2} y={0} size={[56, 56]} />
    <text var="__note" kind="note" y={60} width={60} align="center" overflow="shrink" />
    <Dot name="__warn" right={-2} y={-4} />
  </cell>
);

/** A pellet with how many were eaten, or a piece of gear. */
export const LineItemRender = (
  <cell size={[52, 82]}>
    <item var="__item" x={2} y={4} size={[48, 48]} />
    <text var="__note" kind="note" y={58} width={52} align="center" overflow="shrink" />
    <Dot name="__warn" right={-4} y={-2} />
  </cell>
);
