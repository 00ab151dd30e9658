export const VipCardType = {
  VIP_SILVER_CARD: 1,
  VIP_GOLDEN_CARD: 2,
  VIP_KING_CARD: 3,
  /** The direct-buy gift: its price in K Xu and its product. */
  XUNDAIPRICE: 68,
  XUNDAIZHIGOUID: 903,
} as const;
