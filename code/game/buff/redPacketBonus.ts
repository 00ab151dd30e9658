/** What the cards that were used today add to the gain of red packets, in percent. */
export const redPacketBonus = (used: number): number => (used >= 3 ? 10 : used === 2 ? 8 : 5);
