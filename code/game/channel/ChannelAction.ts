import { numbers } from '#game/data/numbers';

const { action } = numbers.channels;
/** Generic requests of the channels' features that have no name of their own. */
export const ChannelAction = { qelo: action, dravo: action + 1, bothClients: action + 2, vote: action + 3, follow: action + 4 } as const;
