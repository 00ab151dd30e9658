import { EnumActor } from '#core/EnumActor';

/** Folder names of the actor kinds below the actors' own folder. */
export const ActorType = {
  TYPE_ROLE: 'role',
  TYPE_NPC: 'npc',
  TYPE_WING: 'wing',
  TYPE_WEAPON: 'weapon',
  TYPE_EFFECT: 'effects',
  TYPE_MOUNT: 'mount',
  TYPE_DEMONGOD: 'demongod',
  TYPE_DEMONSOUL: 'demonsoul',
  TYPE_GOD_ANM: 'godanm',
  TYPE_GODWEAPON: 'godweapon',
  TYPE_WUHUN: 'wuhun',
  TYPE_XIXUEKERUN: 'xixuekerun',

  /** The kind that a folder name stands for; none for folders whose models nobody looks up by address. */
  getType(word: string): number {
    return kinds.get(word) ?? EnumActor.TYPE_NONE;
  },
};

const kinds: ReadonlyMap<string, number> = new Map([
  [ActorType.TYPE_ROLE, EnumActor.TYPE_ROLE],
  [ActorType.TYPE_NPC, EnumActor.TYPE_NPC],
  [ActorType.TYPE_WING, EnumActor.TYPE_WING],
  [ActorType.TYPE_WEAPON, EnumActor.TYPE_WEAPON],
  [ActorType.TYPE_EFFECT, EnumActor.TYPE_EFFECT],
  [ActorType.TYPE_MOUNT, EnumActor.TYPE_MOUNT],
  [ActorType.TYPE_DEMONSOUL, EnumActor.TYPE_DEMONSOUL],
  [ActorType.TYPE_GOD_ANM, EnumActor.TYPE_GOD_ANM],
  [ActorType.TYPE_GODWEAPON, EnumActor.TYPE_GODWEAPON],
  [ActorType.TYPE_WUHUN, EnumActor.TYPE_WUHUN],
  [ActorType.TYPE_XIXUEKERUN, EnumActor.TYPE_BLOODSUCK],
]);
