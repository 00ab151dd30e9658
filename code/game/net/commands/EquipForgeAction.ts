/** The acts of the forge channel, MSG_EQUIPFORGE. Request and answer of one thing have the same number. */
export const EquipForgeAction = {
  EquipForgeAction_NormalEquipForging: 1,
  EquiprorgeAction_PublicEquipUpLevel: 2,
  EquipForgeAction_OneClickSynthesis: 3,
  EquipForgeAction_QueryDownEquip: 4,
  EquiprorgeAction_QueryExpTewelry: 5,
  EquipForgeAction_UpExpTewelry: 6,

  EquipForgeAction_GodWeaponEquipForge: 10,
  EquipForgeAction_QueryGodWeaponEquipMagic: 11,
  EquipForgeAction_LearnGodWeaponEquipMagic: 12,
  EquipForgeAction_GodRevelationEquipSyn: 13,
  EquipForgeAction_GodRevelationEquipEnchant: 14,

  EquipForgeAction_LordEquipUpLev: 20,
  EquipForgeAction_QueryLordEquipMagic: 21,
  EquipForgeAction_earnLordEquipMagid: 22,
  /** So many gold badges at once; the answer is that of `QueryLordEquipMagic`. */
  EquipForgeAction_LordEquipEatBadge: 23,

  EquipForgeAction_PrimitiveEquipUpLev: 30,
  EquipForgeAction_QueryPrimitiverquipMagic: 31,
  EquipForgeAction_earnPrimitiveEquipMagic: 32,

  EquipForgeAction_TherioEquipForging: 40,
  EquipForgeAction_QueryTherioEquipMagic: 41,
  EquipForgeAction_UpTherioEquipMagic: 42,

  EquipForgeAction_RealmEquipUpLev: 50,
  EquipForgeAction_RealmEquipMagic: 51,
  EquipForgeAction_RealmEquipAwaken: 52,

  EquipForgeAction_IceAndSnowEquipUpLev: 60,
  EquipForgeAction_ShanHaiEquipAwaken: 61,
  EquipForgeAction_ActivateWraithsEquip: 62,
  EquipForgeAction_BodhiEquipOpenLight: 63,
  EquipForgeAction_BodhiEquipAwaken: 64,

  EquipForgeAction_QueryMiniAnimalEquipPill: 70,
  EquipForgeAction_QueryFengShenEquipPill: 71,
  EquipForgeAction_QueryBloodSuckingBeast: 72,
  EquipForgeAction_QueryWeaponStorageInfo: 73,
  EquipForgeAction_WeaponStorageUpLev: 74,
  EquipForgeAction_ScabbardGirdleUpLev: 75,

  EquipForgeAction_RidingEquipForging: 80,
  EquipForgeAction_MoonSpirit: 81,

  /** Lists of timed pieces instead of the usual values; each has a notification of its own. */
  EquipForgeAction_TimedMiniKerunEquip: 90,
  EquipForgeAction_TimedWuKuEquip: 91,
} as const;
