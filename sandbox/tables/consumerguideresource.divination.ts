import { GameFunNumber } from '#game/data/GameFunNumber';
import type { sources } from '#game/module/sources';
import { divinationWay as id } from '../lines/isMoZunEquip';
import type { RowFor, Rows } from './Tables';

/** The way to the demon lord's gear. */
export const rows: Rows<RowFor<typeof sources>> = {
  [id]: { id, txt: 'Bói Toán Ma Tôn', jointype: String(GameFunNumber.MOZUNDIVINATION), title: '', openday: '0' },
};
