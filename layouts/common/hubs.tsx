import { EventHubDialog, TabCell } from '#layout/parts';

/** The window of hubs without a layout of their own. Tabs within a tab stand at the other side. */
export const HubDialog = (
  <dialog size={[1010, 622]}>
    <frame var="__frame" />
    <list var="__tabList" x={-128} y={64} size={[132, 532]} cell={[132, 50]} shows="common.HubTabRender" columns={1} gap={8} scroll="hidden" />
    <list var="__innerTabs" x={1006} y={64} size={[132, 532]} cell={[132, 50]} shows="common.HubTabRender" columns={1} gap={8} scroll="hidden" />
  </dialog>
);

export const HubTabRender = <TabCell look="edgeTab" button="__btn" dot="__tisp" label="Cảnh giới" />;

/** A tab within a page. */
export const PageTabRender = <TabCell size={[112, 44]} look="tab" button="__btn" dot="__tisp" label="Na Tra" />;

/** The window of events without a layout of their own. */
export const ActHubDialog = <EventHubDialog hub shows="activity.OpenactTableRender1" />;
