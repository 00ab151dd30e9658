import { maybeNum, maybeText, num, table } from '#game/data/table';

const columns = {
  id: num,
  needitem1: maybeNum,
  neednum1: maybeNum,
  needitem2: maybeNum,
  neednum2: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  magic: maybeNum,
};
/** The parts of the divine ring: 100 x part + star, and 10 x part + cast level. */
export const ringStars = table('divineringpartstar', columns);
export const ringCasts = table('divineringcastuplev', columns);
/** Levels of the armory: what reaching each asks for, and by how much its pieces grow, in 1/10000, and its title. */
export const armoryLevels = table('weaponstorageuplev', {
  id: num,
  conditiontype: maybeNum,
  needitem1: maybeNum,
  neednum1: maybeNum,
  needitem2: maybeNum,
  neednum2: maybeNum,
  baseadd: maybeNum,
  title: maybeText,
});
/** Its sword (1) and belt (2): what each of their levels costs and brings. */
export const armoryArms = table('scabbardgirdleuplev', { id: num, needitem1: maybeNum, neednum1: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum });
/** The open light of bodhi places: 100 x place + level. Its figure has `color` marks, of which `rank` are lit. */
export const openLights = table('bodhiequipopenlight', {
  id: num,
  color: maybeNum,
  rank: maybeNum,
  colorname: maybeText,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  baseadd: maybeNum,
  needitem: maybeNum,
  needmnum: maybeNum,
});
/** What skills add besides: their `power` names the row. */
export const otherGains = table('otherattrib', { id: num, attribtype1: maybeNum, attribvalue1: maybeNum, attribtype2: maybeNum, attribvalue2: maybeNum });
/** The blessings of the snake's year: 100 x blessing + level. */
export const snakeBlessings = table('goldensnakeblessing', {
  id: num,
  needitemtype: maybeNum,
  needitemnum: maybeNum,
  conditiontype: maybeNum,
  effectvalue: maybeNum,
});
