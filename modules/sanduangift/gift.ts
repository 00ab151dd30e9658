/** The channel of the Munra portal. */
export const MUNRA = 4000;
export const threeClients = '4*150000,990000030*2,980000716*1,980000930*10';
