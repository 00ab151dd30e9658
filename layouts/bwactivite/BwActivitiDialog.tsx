import { EventHubDialog } from '#layout/parts';

/** The window of the overlord's treasures, whose tabs are pictures. */
export default <EventHubDialog hub cell={[100, 90]} columns={2} shows="bwactivite.BwActivitTabRender" />;
