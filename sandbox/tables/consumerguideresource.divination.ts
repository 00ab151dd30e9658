import { GameFunNumber } from '#game/data/GameFunNumber';
import type { sources } from '#game/module/sources';
import { divinationWay } from '../lines/isMoZunEquip';
import type { RowFor, Rows } from './Tables';

/** The way to the demon lord's gear. */
export const rows: Rows<RowFor<typeof sources>> = { [divinationWay]: { id: divinationWay, txt: 'Bói Toán Ma Tôn', jointype: String(GameFunNumber.MOZUNDIVINATION), title: '', openday: '0' } };
