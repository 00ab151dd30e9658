import { EEfectFontType } from '#game/floats/EEfectFontType';
import { floatGain } from '#game/items/floatGain';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';

interface SpecialHurt {
  /** Shown for the own role alone. */
  ownOnly: boolean;
  /** The point beside the actor on the screen, and the server's number. */
  show(x: number, y: number, value: number): void;
}

const shout = (kind: number) => (x: number, y: number) => Logics.effectFontHanHua.show(0, x, y, kind, 1, 0);
const nothing = () => {};

/** What the server's special hits show, by display kind. Any other kind pops up as a plain hit. */
export const specialHurts: ReadonlyMap<number, SpecialHurt> = new Map([
  [2, { ownOnly: true, show: shout(8) }],
  [3, { ownOnly: false, show: nothing }],
  [4, { ownOnly: true, show: shout(3) }],
  [5, { ownOnly: true, show: shout(9) }],
  [6, { ownOnly: true, show: (_x, _y, value) => floatGain(ItemResource.SPECIAL_EMONEY, value || 1) }],
  [7, { ownOnly: false, show: shout(16) }],
  [8, { ownOnly: true, show: (x, y, value) => Logics.effectFont.show(value, x, y, EEfectFontType.YUANBAO, 1) }],
  [9, { ownOnly: false, show: nothing }],
  [10, { ownOnly: true, show: (x, y) => Logics.effectFont.show(0, x, y, EEfectFontType.JILUO, 1) }],
  [11, { ownOnly: false, show: (x, y, value) => Logics.effectFont.show(value, x, y, EEfectFontType.FANSHANG, 1) }],
] satisfies [number, SpecialHurt][]);
