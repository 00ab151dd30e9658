import { ListPanel } from '#layout/parts';

/** Gifts for being there at certain hours. */
export default <ListPanel scene="teaHouse" cell={[760, 107]} shows="onlineawardsui.OnlineAwardsRender" columns={1} desc="__desc" />;
