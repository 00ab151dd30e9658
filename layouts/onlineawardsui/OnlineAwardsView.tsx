import { ListPanel } from '#layout/parts';

/** Gifts for being there at certain hours. */
export default <ListPanel cell={[760, 107]} shows="onlineawardsui.OnlineAwardsRender" columns={1} desc="__desc" />;
