import { num, table } from '#game/data/table';

/** Channels with a gift for their followers, and the function of its icon. */
export const followers = table('mixtolvi', { id: num, icon: num });
