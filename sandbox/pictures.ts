import type { Tone } from './art/look/pieces';

/**
 * What is known of a picture. The layout compiler lists those that layouts name (`layouts/.made/pictures.json`); pictures
 * that only code names stand below. For all others the name decides: `sandbox/art/look/sketches.ts`.
 */
export interface PictureFacts {
  w?: number;
  /** Height of the whole picture: its states stand one below the other. */
  h?: number;
  states?: number;
  /** Top, right, bottom, left, as widgets give it. */
  slice?: string;
  /** Words on the picture. */
  text?: string;
  emblem?: string;
  tone?: Tone;
  /** A piece of the look, drawn as it is. */
  piece?: string;
}

export const pictures: Record<string, PictureFacts> = {
  // Loading screens
  'loading/loading.png': { w: 440, h: 440, piece: 'ornament-drum' },
  'loading/jz1_img_jd.png': { w: 900, h: 14 },
  'loading/jz1_img_jdbg.png': { w: 936, h: 28 },
  'loading/jz1_img_lh.png': { w: 64, h: 64, emblem: 'lotus' },
  'res/img_loading_bg1.jpg': { w: 1920, h: 1080 },
  'res/img_loading_bg2.jpg': { w: 1920, h: 1080 },
  // Role creation
  'unpack/img_cj4_bg.jpg': { w: 1920, h: 1080 },
  'creatorone/img_cj2_nan.png': { w: 420, h: 700 },
  'creatorone/img_cj2_nv.png': { w: 420, h: 700 },
  'creatorone/btn_ggan_hk3.png': { piece: 'btn-gold-l' },
  'creatorone/img_cj_aj2.png': { emblem: 'relic-blade', tone: 'steel' },
  'creatorone/img_cj_aj3.png': { emblem: 'lotus-flower', tone: 'pink' },
  'creator/btn_cj_jryx.png': { piece: 'btn-gold-l' },
  'creator/btn_cj_lz.png': { emblem: 'relic-blade', tone: 'steel' },
  'creator/btn_cj_ty.png': { emblem: 'lotus-flower', tone: 'pink' },
  'creator/img_tc_title_ts.png': { text: 'Thông Báo' },
  'creatorone/img_cj_sr.png': { w: 320, h: 48 },
  'creatorone/img_cj_yqm.png': { w: 320, h: 48 },
  'creatorone/btn_cj_shaizi.png': { w: 56, h: 168, states: 3 },
  'creator/btn_cj_shaizi.png': { w: 56, h: 168, states: 3 },
  'creator/img_cj_shuru.png': { w: 320, h: 48 },
  'creator/img_cj_yqm.png': { w: 320, h: 48 },
  'creator/img_cj5_dq.png': { w: 116, h: 116, piece: 'cell-selected' },
  'creator/img_tc_dk2.png': { w: 620, h: 380, piece: 'window-frame' },
  'creator/img_tc_btdk.png': { w: 440, h: 76 },
  'creator/img_ggaj_yellow_s.png': { w: 160, h: 150, states: 3 },
  'creator/img_ggaj_blue_s.png': { w: 160, h: 150, states: 3 },
  // States of a server: busy, new, neither
  'mobile/img_xf_bq1.png': { emblem: 'campfire', tone: 'red' },
  'mobile/img_xf_bq2.png': { emblem: 'star-medal', tone: 'leaf' },
  'mobile/img_xf_bq3.png': { emblem: 'yin-yang', tone: 'jade' },
  // What the lightning of a breakthrough leaves over the role
  'battlechars/img_sjcg_pjcd.png': { w: 240, h: 72, text: 'Sơ Kiếp' },
  'battlechars/img_sjcg_tjfc.png': { w: 240, h: 72, text: 'Lôi Kiếp' },
  'battlechars/img_sjcg_hzfxsjt.png': { w: 240, h: 72, text: 'Thiên Kiếp' },
};
