import { GameFunNumber as Fun } from '#game/data/GameFunNumber';

/** Functions whose name comes as a picture when they open. */
export const FUNNAME: Readonly<Record<number, string>> = {
  [Fun.FIGHTBOSS]: 'distribute2d/img_xgnkq_jzboss.png',
  [Fun.GOD_ANIMAL]: 'distribute2d/img_xgnkq_ss.png',
  [Fun.VIP_BASE]: 'distribute2d/img_xgnkq_vip.png',
  [Fun.BOSS_REWARD]: 'distribute2d/img_xgnkq_bossxs.png',
  [Fun.WAIGUAN]: 'distribute2d/img_xgnkq_zq.png',
  [Fun.SKIN_BASE]: 'distribute2d/img_xgnkq_ls.png',
  [Fun.ACTIVE_TASK]: 'distribute2d/img_xgnkq_hyd.png',
  [Fun.XIANMENG]: 'distribute2d/img_xgnkq_bp.png',
  [Fun.TEMPORAL_MINE]: 'distribute2d/img_xgnkq_skkd.png',
  [Fun.SHI_LIAN_DA_TING]: 'distribute2d/img_xgnkq_tzdd.png',
  [Fun.HUAN_HUA]: 'distribute2d/img_xgnkq_hx.png',
};
