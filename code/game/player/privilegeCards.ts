import { num, table, text } from '#game/data/table';

/** The privilege cards by kind: days of one renewal, its price in K Xu and its product, and each day's reward as "id*count". */
export const privilegeCards = table('privilegetype', { id: num, time: num, activationprice: num, giftid: num, prize: text, des: text });

/** A thing of its own that makes the king card last for good. */
export const lifetimeCard = 960_000_405;
