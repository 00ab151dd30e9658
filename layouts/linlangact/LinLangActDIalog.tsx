import { EventHubDialog } from '#layout/parts';

/** The window of the treasure world. */
export default <EventHubDialog hub cell={[180, 80]} shows="linlangact.LinLangTabRender" />;
