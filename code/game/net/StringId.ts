/** The text answers of MSG_STRING by number. Activities name the number of theirs in their rows (`stringid`). */
export const StringId = {
  /** One activity's state. */
  actInfo: 1,
  /** The times of all activities. */
  actTimes: 2,
  /** The common data: all, or one change. */
  commonData: 3,
  promote: 4,
  idleUser: 5,
  juBaoDing: 6,
  specialElixir: 7,
  bountyBox: 8,
  firstKillBoss: 9,
  xianMengBox: 10,
  rechargeGift: 11,
  firstJinShen: 12,
  vlXunBao: 13,
  divinityAct: 14,
  fengshenRoad: 15,
  valdBottle: 16,
  /** The beast king's targets, "|" between them. */
  beastKingTarget: 17,
  bossReward: 18,
  bossRewardKillers: 19,
  rankFamed: 20,
  /** The own role was killed: "killer|...|...|1". */
  killed: 21,
  /** What a treasure hunt has brought; its points and what they buy. */
  divination: 22,
  divinationShop: 23,
  /** The times of activities that many servers share. */
  sharedActTimes: 24,
} as const;
