import type { Player } from './Player';

/**
 * What a skill does by itself for whoever has it: its row of `magiceffecttype` says so as `passive`, beside the text that
 * promises it. All are percent; those of several skills add up.
 */
export interface Passive {
  /** He strikes so much harder, armour is worth so much more to him, and what is left of a blow takes so much less. */
  strikes?: number;
  armour?: number;
  guards?: number;
  /** It works only while he has less of his life. */
  below?: number;
  /** How often his blow goes through armour, or is a critical one, and how often one at him only grazes. */
  pierces?: number;
  criticals?: number;
  dodges?: number;
  /** So much of his life every so many seconds. */
  heals?: number;
  everyS?: number;
  /** How often his blow is an ascension strike, which hits twice as hard, and how much seldomer one hits him. */
  ascends?: number;
  grounds?: number;
  /** So much of a blow comes back to who dealt it. */
  returns?: number;
  /** Once a fight he rises from the last blow, with so much of his life. */
  rises?: number;
}

/** All that the player has now. */
export function passivesOf(player: Player): Passive[] {
  const rows = player.world.rows<{ passive?: Passive }>('magiceffecttype');
  const ids = player.world.features.flatMap(({ skills }) => skills?.(player) ?? []);
  const all = [...ids.flatMap((id) => rows[id]?.passive ?? []), ...player.world.features.flatMap(({ passive }) => passive?.(player) ?? [])];
  return all.filter(({ below = 0 }) => !below || player.life < (player.strength.life * below) / 100);
}
