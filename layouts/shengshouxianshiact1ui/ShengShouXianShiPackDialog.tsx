import { DrawPack } from '#layout/parts';

/** Warehouse of most hunts. */
export default <DrawPack title="__imgTitle" />;
