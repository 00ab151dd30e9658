/*
 * Chooses a drawn figure for a model number. modelOf takes the kind of actor and the id as text
 * and tries the flying swords for mounts first, then the named looks, and for the folder "npc" its
 * own table. What that table does not list is still sorted into people and monsters by its number,
 * without a type.
 */
import { firstSwordModel, flySwords } from './swords';

/** Which figure stands for a model number of the folder "npc", where the number itself should not choose one. */
const models: Record<number, { kind: 'npc' | 'monster' | 'drop'; type: string }> = {
  101: { kind: 'npc', type: 'elder' },
  102: { kind: 'npc', type: 'scholar' },
  103: { kind: 'npc', type: 'guard' },
  104: { kind: 'npc', type: 'villager' },
  105: { kind: 'npc', type: 'child' },
  106: { kind: 'npc', type: 'scholar' },
  107: { kind: 'npc', type: 'villager' },
  108: { kind: 'npc', type: 'elder' },
  113: { kind: 'npc', type: 'guard' },
  115: { kind: 'npc', type: 'scholar' },
  117: { kind: 'npc', type: 'scholar' },
  118: { kind: 'npc', type: 'villager' },
  120: { kind: 'npc', type: 'scholar' },
  121: { kind: 'npc', type: 'guard' },
  123: { kind: 'npc', type: 'villager' },
  125: { kind: 'npc', type: 'scholar' },
  126: { kind: 'npc', type: 'scholar' },
  127: { kind: 'npc', type: 'elder' },
  128: { kind: 'npc', type: 'scholar' },
  129: { kind: 'npc', type: 'scholar' },
  131: { kind: 'npc', type: 'elder' },
  132: { kind: 'npc', type: 'elder' },
  15208: { kind: 'monster', type: 'ogre' },
  20001: { kind: 'monster', type: 'fox' },
  20002: { kind: 'monster', type: 'wolf' },
  20003: { kind: 'monster', type: 'buffalo' },
  20004: { kind: 'monster', type: 'turtle' },
  20005: { kind: 'monster', type: 'tiger' },
  20006: { kind: 'monster', type: 'ogre' },
  20007: { kind: 'monster', type: 'vixen' },
  20008: { kind: 'monster', type: 'wraith' },
  20009: { kind: 'monster', type: 'qilin' },
  20010: { kind: 'monster', type: 'dragon' },
  20101: { kind: 'drop', type: 'well' },
  20102: { kind: 'drop', type: 'herb' },
  20103: { kind: 'drop', type: 'clay' },
  20104: { kind: 'drop', type: 'wood' },
  20105: { kind: 'drop', type: 'mist' },
  21021: { kind: 'drop', type: 'pouch' },
  21024: { kind: 'drop', type: 'ingots' },
  21030: { kind: 'drop', type: 'light' },
  21999: { kind: 'drop', type: 'stone' },
};

/** Looks are named in the table of skins, and their figures keep to the names. 100 and 200 are also the bare weapons. */
const looks: Record<string, Record<number, string>> = {
  mount: { 100: 'crane', 101: 'deer', 102: 'qilin', 103: 'wolf', 104: 'fox', 105: 'tiger', 106: 'dragon', 107: 'turtle', 110: 'crane', 111: 'wolf', 112: 'qilin', 113: 'dragon', 610: 'deer', 611: 'fox', 612: 'tiger' },
  weapon: { 100: 'leaf', 200: 'river', 201: 'broad', 202: 'star', 203: 'spear', 204: 'moon', 205: 'fan', 206: 'staff', 207: 'brush', 210: 'broad', 211: 'brush', 212: 'staff', 213: 'moon', 510: 'river', 511: 'spear', 512: 'fan' },
  godanm: { 1: 'qilin', 2: 'dragon', 3: 'tiger', 4: 'crane', 5: 'turtle', 6: 'dragon', 7: 'qilin', 8: 'crane', 9: 'dragon' },
  wing: { 300: 'crane', 301: 'phoenix', 302: 'bat', 303: 'sword', 304: 'leaf', 310: 'leaf', 311: 'crane', 312: 'phoenix', 313: 'bat' },
};

/** People below 20000, monsters from there on. */
export function modelOf(actor: string, id: string): { kind?: string; type?: string } {
  // Sword models are counted from firstSwordModel. A number below it gives a negative index and
  // one past the end finds nothing, so both go on to the common looks: mount 101 becomes a deer.
  const sword = actor === 'mount' ? flySwords[Number(id) - firstSwordModel] : undefined;
  // Must come before the looks, which would return for a mount without ever naming a flying sword.
  if (sword) return { kind: 'flysword', type: sword[2] };
  // Here only a type is told, never a kind. An actor or number without an entry gives an undefined
  // type instead of failing, so the caller has to cope with that.
  if (actor !== 'npc') return { type: looks[actor]?.[Number(id)] };
  // The table goes first because it breaks the rule of the number: 15208 is a monster though it
  // lies below 20000, and 20101 is a drop though it lies above. An unlisted 110 becomes an npc
  // without a type, and 20500 a monster. Text that is no number compares as false and so also ends
  // as a monster.
  return models[Number(id)] ?? { kind: Number(id) < 20_000 ? 'npc' : 'monster' };
}
