import { flightTop, swordItems } from '../swords';

const lying = [swordItems.star, ...swordItems.soul];

/** What lies in the air: something at every metre but each third. */
export const rows = Object.fromEntries(Array.from({ length: flightTop }, (_, i) => i + 1).filter((height) => height % 3).map((height) => [height, { id: height, flyreward: `${lying[height % lying.length]}*1` }]));
