import { BOTH_CLIENTS, DRAVO, MUNRA, OVIQ, QELO } from '#game/channel/channels';

/** The channels that the local host plays, by their keys. Their tables name them alike. */
export const channels: Readonly<Record<number, string>> = {
  [OVIQ]: 'Oviq',
  [QELO]: 'Qelo',
  [MUNRA]: 'Munra',
  [DRAVO]: 'Dravo',
  [BOTH_CLIENTS]: 'Hai Nền Tảng',
};

/** Launch parameters by which somebody comes from there. */
export const wayOf = (channel: number): string => `platform=${Math.floor(channel / 1000)}&pf=${channel % 1000}`;
