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
  'creatorone/img_cj_aj2.png': { emblem: 'wizard-face', tone: 'steel' },
  'creatorone/img_cj_aj3.png': { emblem: 'woman-elf-face', tone: 'pink' },
  'creator/btn_cj_jryx.png': { piece: 'btn-gold-l' },
  'creator/btn_cj_lz.png': { emblem: 'wizard-face', tone: 'steel' },
  'creator/btn_cj_ty.png': { emblem: 'woman-elf-face', tone: 'pink' },
  'creator/img_tc_title_ts.png': { text: 'Thông Báo' },
  'creatorone/img_cj_sr.png': { w: 320, h: 48 },
  'creatorone/img_cj_yqm.png': { w: 320, h: 48 },
  'creatorone/btn_cj_shaizi.png': { w: 56, h: 168, states: 3 },
  'creator/btn_cj_shaizi.png': { w: 56, h: 168, states: 3 },
  'creator/img_cj_shuru.png': { w: 320, h: 48 },
  'creator/img_cj_yqm.png': { w: 320, h: 48 },
  'creator/img_cj5_dq.png': { w: 120, h: 120 },
  'creator/img_tc_dk2.png': { w: 520, h: 320 },
  'creator/img_tc_btdk.png': { w: 440, h: 76 },
  'creator/img_ggaj_yellow_s.png': { w: 160, h: 150, states: 3 },
  'creator/img_ggaj_blue_s.png': { w: 160, h: 150, states: 3 },
  // What the lightning of a breakthrough leaves over the role
  'battlechars/img_sjcg_pjcd.png': { w: 240, h: 72, text: 'Sơ Kiếp' },
  'battlechars/img_sjcg_tjfc.png': { w: 240, h: 72, text: 'Lôi Kiếp' },
  'battlechars/img_sjcg_hzfxsjt.png': { w: 240, h: 72, text: 'Thiên Kiếp' },
  // Announcements
  ...captions('common/', { w: 360, h: 60 }, {
    img_jsjm_wz_yd: 'Nguyên Đan Hộ Thể', img_jsjm_wz_xw: 'Tu Vi Tăng Tốc', img_jsjm2_vltq_ddyb1: 'Đặc Quyền Bậc Một', img_jsjm2_vltq_ddyb2: 'Đặc Quyền Bậc Hai',
    img_jsjm2_vltq_ddyb3: 'Đặc Quyền Bậc Ba', img_jsjm_wz_hszb: 'Toàn Bộ Trang Bị', img_jsjm_wz_fbsh: 'Sát Thương Pháp Bảo', img_jsjm_wz_syfb: 'Mọi Pháp Bảo',
    img_jsjm_wz_sbmy: 'Thần Binh Miễn Thương',
  }),
  ...captions('commonuncompress/', { w: 420, h: 60 }, { img_jsjm_wz_vlbuff: 'Hiệu Ứng Nguyên Thủy', img_jsjm_wz_vltq: 'Đặc Quyền Kích Hoạt' }),
  ...captions('common/', { w: 380, h: 34 }, {
    img_zjmzmd_sfd: 'Đảo Bốn Mùa sắp đóng cửa', img_zjmzmd_hys: 'Hỏa Diệm Sơn sắp đóng cửa', img_zjmzmd_lsm: 'Đền Long Thần sắp đóng cửa', img_zjmzmd_kfwf: 'Liên server sắp đóng cửa',
  }),
  ...captions('commonbubbletips/', { w: 216, h: 48 }, Object.fromEntries(
    ['Ma Hồn', 'Thú Cưỡi', 'Thần Kỵ', 'Ma Thần', 'Huyết Mạch'].flatMap((name, group) => ['Sắp Mở', 'Đã Mở', 'Ưu Đãi'].map((word, i) => [`img_hdts_tt${3 * group + i + 1}`, `${name} ${word}`])),
  )),
  // Hints above buttons of the main screen
  ...captions('commonuncompress/', { w: 190, h: 74 }, { img_tc_zb: 'Có trang bị tốt hơn' }),
  ...captions('common/', { w: 190, h: 74 }, { img_tc_zsxxd: 'Dùng Tu Vi Đan', img_tc_fb: 'Nâng cấp Pháp Bảo', img_tc_fbjn: 'Học chiêu Pháp Bảo', img_tc_jyd: 'Hợp thành EXP Đan' }),
  // Digits and words of cells and buttons
  'common/img_ggjb_zhe5.png': { text: '-50%', w: 56, h: 24 },
};

/** Words as pictures of one size. */
function captions(folder: string, size: { w: number; h: number }, texts: Record<string, string>): Record<string, PictureFacts> {
  return Object.fromEntries(Object.entries(texts).map(([name, text]) => [`${folder}${name}.png`, { ...size, text }]));
}
