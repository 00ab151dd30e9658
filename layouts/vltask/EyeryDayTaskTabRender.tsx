/*
 * Sets up the shared tab cell as an inline-bound 124 by 60 tab.
 */
import { TabCell } from '#layout/parts';

export default <TabCell inline binding="vltask.EyeryDayTaskTabRender" size={[124, 60]} keeps={false} label="label" dot="__tisp" />;
