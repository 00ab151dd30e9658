/*
 * Makes the ranking window, whose tabs are `common.HubTabRender`.
 */
import { HubDialog } from '#layout/parts';

export default <HubDialog title="Xếp Hạng" shows="common.HubTabRender" autoDestroyAtClosed />;
