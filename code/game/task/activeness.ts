/** Activeness that opens the last chest of a day. On the server's first two days less is asked for. */
export const mostActiveness = (serverDay: number): number => (serverDay <= 2 ? 400 : 800);
