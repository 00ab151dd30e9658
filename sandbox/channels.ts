import { DRAVO } from '#modules/dravoaward/gifts';
import { OVIQ } from '#modules/oviqvip/gifts';
import { QELO } from '#modules/qeloplat/gifts';
import { MUNRA } from '#modules/sanduangift/gift';
import { BOTH_CLIENTS } from '#modules/shuangduan/days';

/** The channels that the local host plays, by their keys. Their tables name them alike. */
export const channels: Readonly<Record<number, string>> = { [OVIQ]: 'Oviq', [QELO]: 'Qelo', [MUNRA]: 'Munra', [DRAVO]: 'Dravo', [BOTH_CLIENTS]: 'Song Đoan' };

/** Launch parameters by which somebody comes from there. */
export const wayOf = (channel: number): string => `platform=${Math.floor(channel / 1000)}&pf=${channel % 1000}`;
