import type { EName } from '#core/EName';
import type { BossRow } from '#game/actors/actorTables';
import type { Talk } from './NpcLogic';

declare module '#game/ModuleEvent' {
  interface FeatureEvents {
    /** Somebody the player talks to has more to say. */
    talkChange: EName<[talk: Talk]>;
    /** Visits that open an event's window. */
    openworldboss: EName<[]>;
    openfactiondia: EName<[]>;
    openvltask: EName<[]>;
    /** Which bosses of this open map live, in answer to `askwildbossinfo`. */
    answerwildbossinfo: EName<[bosses: readonly BossRow[]]>;
    /** The story has come to where the first recharge, and the weapon that comes with it, are offered. */
    showShouChongTipView: EName<[on: number]>;
    showFaQiShenJiTipView: EName<[]>;
    /** The realm's tasks: their state has changed; before one is tested, its slot. */
    moxiuMaskTaskUpDate: EName<[]>;
    moxiulevelinfo: EName<[]>;
    moxiuMaskChange: EName<[]>;
    /** The panel of tasks has slid in or out: what stands below it follows. */
    givemovedown: EName<[]>;
    givemoveup: EName<[]>;
  }
}
