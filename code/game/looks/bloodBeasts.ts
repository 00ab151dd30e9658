import { maybeNum, num, table } from '#game/data/table';

/** The beasts that drink blood, by their step: what each gives, the item that shows it, and for how much money it is sold. */
export const bloodBeasts = table('bloodsuckingbeast', {
  id: num,
  blood: maybeNum, crit: maybeNum, frozen: maybeNum,
  needitem: num,
  price: maybeNum, giftid: maybeNum,
});
