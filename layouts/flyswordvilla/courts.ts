/** Where the courts of the villa of swords stand in its picture, from one end of the way to the other. */
export const courts: readonly (readonly [x: number, y: number])[] = [[112, 170], [240, 372], [368, 184], [496, 390], [624, 184], [752, 372], [880, 170]];
