import { PlayerAttrib as Key } from '#game/player/PlayerAttrib';

/** What a new role has. Money is plenty: this host is for trying things. */
export const freshRole: Record<number, number> = {
  [Key.ATTRIB_LIFE]: 1000,
  [Key.ATTRIB_LEV]: 1,
  [Key.ATTRIB_MONEY]: 1_000_000,
  [Key.ATTRIB_EMONEY]: 100_000,
  [Key.ATTRIB_MONEYSAVED]: 100_000,
  [Key.ATTRIB_EMONEY2]: 100_000,
  [Key.ATTRIB_VIT]: 100,
  [Key.ATTRIB_TONGBAO]: 10_000,
};
