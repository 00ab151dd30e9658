/** Virtual items: currencies and counters that are shown, given and paid like items but lie in no pack. */
export const ItemResource = {
  SPECIAL_MONEY2: 1,
  /** Silver: `emoney2` of the role. */
  SPECIAL_EMONEY2: 4,
  /** KNB: `baseemoney` of the role. */
  SPECIAL_EMONEY: 5,
  /** Shells: `tongbao` of the role. */
  SPECIAL_TONGBAO: 6,
  SPECIAL_EXP: 7,
  /** Merit: `gangCon` of the role. */
  SPECIAL_JUNGONG: 8,
  /** Cultivation. */
  XIUWEI: 45,
  /** Points of fights between players. */
  SPECIAL_XIANZHANSCORE: 980001257,
  /** Points of events on maps of their own. */
  SPECIAL_EVENTSCORE: 981343334,
  SPECIAL_VLXUNBAOSCORE: 980005004,
  SPECIAL_XUNBAOSCORE: 97000002,
  SPECIAL_BLACKDIAMOND: 980005497,
} as const;
