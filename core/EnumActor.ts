/** Kinds of things in the world that have a model of their own; names both ways. There is no kind 3. */
export enum EnumActor {
  TYPE_NONE = 0,
  TYPE_ROLE = 1,
  TYPE_NPC = 2,
  TYPE_WING = 4,
  TYPE_WEAPON = 5,
  TYPE_EFFECT = 6,
  TYPE_MOUNT = 7,
  TYPE_PET = 8,
  TYPE_GOD_ANM = 9,
  TYPE_MOSHEN = 10,
  TYPE_DEMONSOUL = 11,
  TYPE_WUHUN = 12,
  TYPE_GODWEAPON = 13,
  TYPE_BLOODSUCK = 14,
  MONSTER_PROF_USERMIRROR = 997,
}
