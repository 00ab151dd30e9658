/** Own skills that are called out, and how; 0: their attack begins at once, without a word. */
const shouts: Readonly<Record<number, number>> = { 4033: 2, 4032: 4, 4034: 6, 2080: 7, 5726: 10, 5725: 11, 4035: 12, 5502: 13, 5727: 15, 5612: 0 };
const ZODIAC = 5;

/** Nothing for all other skills. */
export function shoutKind(type: number): number | undefined {
  return type >= 4041 && type <= 4045 ? ZODIAC : shouts[type];
}
