import { assign } from '#engine/assign';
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
  /** Of what is left of a blow so much never reaches him: no percent. */
  softens?: number;
  /** So much comes on top of his blow, and no armour stops it. */
  sears?: number;
  /** Of blows that go through armour so much less reaches him. */
  plates?: number;
  /** His rare beast bites so much harder, his treasure shines so much brighter, and so much more often critically. */
  rages?: number;
  shines?: number;
  glints?: number;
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

/** Some skills end with their time: who has one has lost it so soon. */
const endsWithinMs = 5000;

/** What his skills do: each blow asks for it several times. */
function ofSkills(player: Player): readonly Passive[] {
  const { saved, world } = player;
  const { nowMs } = world;
  const fresh = (): { atMs: number; all: Passive[] } => {
    const rows = world.rows<{ passive?: Passive }>('magiceffecttype');
    return { atMs: nowMs, all: [...new Set(world.features.flatMap(({ skills }) => skills?.(player) ?? []))].flatMap((id) => rows[id]?.passive ?? []) };
  };
  const known = world.file.derived(saved, 'passives', fresh);
  if (nowMs - known.atMs >= endsWithinMs) assign(known, fresh());
  return known.all;
}

/** All that the player has now. */
export function passivesOf(player: Player): Passive[] {
  const all = [...ofSkills(player)];
  for (const { passive } of player.world.features) if (passive) all.push(passive(player));
  return all.filter(({ below = 0 }) => !below || player.life < (player.strength.life * below) / 100);
}
