import { TabCell } from '#layout/parts';

/** The window of hubs without a layout of their own. Tabs within a tab stand at the other side. */
export const HubDialog = (
  <dialog size={[1010, 622]}>
    <frame var="__frame" />
    <list var="__tabList" x={-128} y={64} size={[132, 532]} cell={[132, 50]} shows="common.HubTabRender" columns={1} gap={8} />
    <list var="__innerTabs" x={1006} y={64} size={[132, 532]} cell={[132, 50]} shows="common.HubTabRender" columns={1} gap={8} />
  </dialog>
);

export const HubTabRender = <TabCell look="edgeTab" button="__btn" dot="__tisp" label="Cảnh giới" />;

/** A tab within a page. */
export const PageTabRender = <TabCell size={[112, 44]} look="tab" button="__btn" dot="__tisp" label="Na Tra" />;

/**
 * The window of events without a layout of their own. Their pages stand where their screens put them, right of x 300 and below
 * y 116, so the frame begins lower than the window and leaves as much below it.
 */
export const ActHubDialog = (
  <hub size={[1316, 764]}>
    <frame var="__frame" y={44} size={[1316, 676]} />
    <image skin="panel" x={24} y={112} size={[264, 588]} />
    <image skin="waves" x={30} y={634} size={[252, 60]} alpha={0.3} />
    <list var="__list" x={36} y={128} size={[240, 556]} cell={[240, 56]} shows="activity.OpenactTableRender1" columns={1} gap={6} scroll="hidden" />
  </hub>
);
