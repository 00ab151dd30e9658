/*
 * Holds one table from a picture's path to the recipe it is painted by. Single pictures are
 * written out; families of them come from the helpers at the end, which turn words, glyph cells or
 * numbers into paths and recipes and are spread into the table while it is built. The helpers are
 * function declarations and may stand below it, but `cellDigits` and `realms` are constants and
 * have to stand above. Where two entries give the same path, the later one replaces the earlier
 * whole. The table's keys also tell `pictures.test.ts` which pictures are known.
 */
import type { PictureWish } from '../layouts/skins';
import type { Emblem } from './art/look/emblems';
import type { Tone } from './art/look/pieces';

/**
 * How the host paints a picture. The layout compiler lists those that layouts name (`layouts/.made/pictures.json`); pictures that only code names
 * stand below. For all others the name decides: `sandbox/art/look/sketches.ts`.
 */
export interface PictureRecipe extends PictureWish {
  /**
   * The sign that the picture bears. It needs neither tone nor size beside it:
   * 'loading/jz1_img_lh.png' gives a size and the 'lotus' without a tone,
   * 'creatorone/img_cj_aj2.png' the 'relic-blade' in 'steel' without a size.
   */
  emblem?: Emblem;
  /**
   * The colouring, for words as well as for emblems: `shouts` gives one tone to a whole group, so
   * that its words belong together. It may also be all that a recipe says, as for the three icons
   * of the privilege cards, which differ by 'steel', 'gold' and 'violet' alone.
   */
  tone?: Tone;
  /** Whose head it shows, what figure as a whole, or whose shade: "npc/20207" (`figureOf`). */
  head?: string;
  figure?: string;
  shade?: string;
}

/**
 * The order is that of the glyphs on the sheet, and `pictures.test.ts` compares it with what the
 * item cells read from there. With cells 15 wide, "B" begins at 150 and "+" at 180. The table
 * writes the number of glyphs out as 13, in 13 * 15 and 13 * 11, so a glyph more needs 14 in all
 * three entries that use this text; otherwise the cells no longer fit the width.
 */
const cellDigits = '0123456789BC+';
/**
 * The place in the list is the number in the picture's name, so a realm put in between renames all
 * behind it. Each name has to be two words with one space: the main screen sets them on two lines,
 * and item marks show the second alone, which a single word would leave undefined. Number 3, 'Kim
 * Đan', becomes "Kim" over "Đan" there and "Đan" here. Two families follow the length of the list;
 * 'itembg/img_text_jjtag' is fixed at 11 and ends with number 10, 'Phi Thăng'.
 */
const realms = [
  'Phàm Nhân',
  'Luyện Khí',
  'Trúc Cơ',
  'Kim Đan',
  'Nguyên Anh',
  'Hóa Thần',
  'Luyện Hư',
  'Hợp Thể',
  'Đại Thừa',
  'Độ Kiếp',
  'Phi Thăng',
  'Chân Tiên',
];

/**
 * Sizes are those of the whole file. With `states: 3` the three states lie one below the other, so
 * 24 by 72 is a button of 24 by 24. A sheet of glyphs is as wide as all its cells: 14 * 9 is 14
 * glyphs of 9 each. Signs follow the digits in another order from sheet to sheet ("-+%.", "+-%.",
 * ".%+-"), so their texts cannot be exchanged. An empty recipe still makes its name a known one.
 * Where names count from 1 the number is worked out: marks 2 to 5 of the portraits become tou1_1,
 * tou1_2, tou2_1 and tou2_2.
 */
export const pictures: Record<string, PictureRecipe> = {
  // Loading screens
  'loading/loading.png': { w: 440, h: 440, piece: 'ornament-drum' },
  'loading/jz1_img_jd.png': { w: 900, h: 14 },
  'loading/jz1_img_jdbg.png': { w: 936, h: 28 },
  'loading/jz1_img_lh.png': { w: 64, h: 64, emblem: 'lotus' },
  'loading/jz1_img_gd.png': { w: 28, h: 28, piece: 'exp-spark', mark: 0 },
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
  'creatorone/img_cj_yqm.png': { piece: 'text-field' },
  'creatorone/btn_cj_shaizi.png': { w: 56, h: 168, states: 3 },
  'creator/btn_cj_shaizi.png': { w: 56, h: 168, states: 3 },
  'creator/img_cj_shuru.png': { w: 320, h: 48 },
  'creator/img_cj_yqm.png': { piece: 'text-field' },
  'creator/img_cj5_dq.png': { w: 116, h: 116, piece: 'cell-selected' },
  'creator/img_tc_dk2.png': { w: 620, h: 380, piece: 'window-frame' },
  'creator/img_tc_btdk.png': { w: 440, h: 76 },
  'creator/img_ggaj_yellow_s.png': { w: 160, h: 150, states: 3 },
  'creator/img_ggaj_blue_s.png': { piece: 'btn-quiet-m' },
  'vipdialog/btn_ggqp1_hlh.png': { piece: 'tab-vertical' },
  // Privilege cards
  'vipcard/icon_tqk_1.png': { tone: 'steel' },
  'vipcard/icon_tqk_2.png': { tone: 'gold' },
  'vipcard/icon_tqk_3.png': { tone: 'violet' },
  ...captions('vipcard/', { w: 90, h: 28 }, { img_ggjb_ss6: 'Số ngày', img_ggjb_ygss: 'Vĩnh viễn', img_ggjb_ygq: 'Hết hạn' }),
  ...captions('vipcard/', { w: 184, h: 48 }, { img_tqk_zz10: 'Cần Thẻ Bạc', img_tqk_zz20: 'Cần Thẻ Vàng', img_tqk_zz100: 'Cần Thẻ Chí Tôn' }),
  ...captions('vipcard/', { w: 90, h: 22 }, { img_tqk_zz20_0: '20K Xu', img_tqk_zz50_0: '50K Xu', img_tqk_zz328_0: '328K Xu' }),
  // A guild's boxes of wood, bronze and jade
  ...Object.fromEntries([1, 2, 3].map((box) => [`xianmengbox/img_box_${box}.png`, { w: 120, h: 120 }])),
  // What helps against a monster's light
  ...captions(
    'buffrechargetipview/',
    { w: 270, h: 52 },
    { img_qpts_sszl: 'Thánh Quang', img_qpts_sx1: 'Nạp lần đầu: mạnh hơn ngay!', img_qpts_sx2: 'Ma Hồn giúp khắc chế', img_qpts_sx3: 'Nâng tiếp Ma Hồn' },
  ),
  // Marks on the small map
  'maptop/map-smallmap-player.png': { piece: 'map-marks', mark: 0 },
  'maptop/map-smallmap-teammate.png': { piece: 'map-marks', mark: 1 },
  'maptop/btn_dt_4.png': { w: 24, h: 72, states: 3, piece: 'map-marks', mark: 2 },
  'maptop/btn_dt_5.png': { w: 24, h: 72, states: 3, piece: 'map-marks', mark: 3 },
  'maptop/btn_dt_6.png': { w: 24, h: 72, states: 3, piece: 'map-marks', mark: 4 },
  'maptop/btn_dt_7.png': { w: 24, h: 72, states: 3, piece: 'map-marks', mark: 5 },
  'maptop/img_dt_npc.png': { piece: 'map-marks', mark: 6 },
  'maptop/img_dt_tan.png': { piece: 'map-marks', mark: 7 },
  'maptop/img_dt_wen.png': { piece: 'map-marks', mark: 8 },
  'common/btn_ggqp_fx.png': { w: 32, h: 96, states: 3, emblem: 'leather-boot', tone: 'jade' },
  // Life runs out
  'common/img_ggdk_blood.png': { piece: 'blood-edge' },
  // States of a server: busy, new, neither
  'mobile/img_xf_bq1.png': { emblem: 'campfire', tone: 'red' },
  'mobile/img_xf_bq2.png': { emblem: 'star-medal', tone: 'leaf' },
  'mobile/img_xf_bq3.png': { emblem: 'yin-yang', tone: 'jade' },
  // What the lightning of a breakthrough leaves over the role
  'battlechars/img_sjcg_pjcd.png': { w: 240, h: 72, text: 'Sơ Kiếp' },
  'battlechars/img_sjcg_tjfc.png': { w: 240, h: 72, text: 'Lôi Kiếp' },
  'battlechars/img_sjcg_hzfxsjt.png': { w: 240, h: 72, text: 'Thiên Kiếp' },
  // Numbers that float over the world, and what stands beside them
  ...digitSheets(
    { hit: [44, 52], crit: [58, 68], hurt: [44, 52], heal: [44, 52], beast: [44, 52], spirit: [44, 52], exp: [44, 52] },
    'battlechars/digits_',
    '0123456789-+',
  ),
  ...digitSheets({ ydsz: [34, 44] }, 'battlechars/img_pz_', '0123456789+-xw'),
  ...digitSheets({ ybsz: [34, 44], zbsz: [34, 44], xw_sz: [34, 44] }, 'battlechars/img_pz_', '0123456789+-x'),
  'battlechars/img_pz_yd.png': { w: 48, h: 48, piece: 'money-bound' },
  'battlechars/img_pz_yb.png': { w: 48, h: 48, piece: 'money-gold' },
  'battlechars/img_pz_zb.png': { w: 48, h: 48, piece: 'money-coin' },
  'battlechars/img_pz_xw.png': { w: 48, h: 48, emblem: 'lotus', tone: 'violet' },
  'battlechars/img_pz_jy.png': { w: 48, h: 48, emblem: 'crystal-cluster', tone: 'jade' },
  'battlechars/img_pz_hz.png': { w: 48, h: 48, emblem: 'cut-diamond', tone: 'violet' },
  'battlechars/img_pz_mg.png': { w: 48, h: 48, emblem: 'vine-flower', tone: 'red' },
  ...shouts('red', {
    crit: 'Bạo Kích',
    great: 'Trác Tuyệt',
    pierce: 'Xuyên Thủ',
    tyrant: 'Bá Vương',
    kill: 'Tất Sát',
    revenge: 'Phục Thù',
    backstab: 'Tập Hậu',
    double: 'Song Kích',
    lotus: 'Hỏa Liên', fell: 'Đánh Rơi', counter: 'Phản Thương', bloodbeast: 'Huyết Thú',
  }),
  ...shouts('gold', { impact: 'Xung Kích', armour: 'Phá Giáp', reflect: 'Phản Đòn', merit: 'Chiến Công', score: 'Điểm' }),
  ...shouts('jade', { beast: 'Dị Thú', beastcrit: 'Dị Thú Bạo', mount: 'Thú Cưỡi', rush: 'Thần Kỵ', pet: 'Linh Thú', snake: 'Linh Xà' }),
  ...shouts('violet', {
    holy: 'Thần Thánh', punish: 'Thần Phạt', realm: 'Cảnh Giới', relic: 'Pháp Bảo', reliccrit: 'Pháp Bảo Bạo', awake: 'Thức Tỉnh', sword: 'Phi Kiếm',
    gods1: 'Phong Thần I', gods2: 'Phong Thần II', gods3: 'Phong Thần III', gods4: 'Phong Thần IV',
  }),
  ...shouts('leaf', { bless: 'Chúc Phúc', tree: 'Cây Phúc' }),
  ...shouts('steel', { parry: 'Đỡ Đòn', dodge: 'Né Tránh' }),
  ...shouts('blue', { exp: 'EXP' }),
  // Names of functions that have just opened
  ...openings({
    jzboss: ['Săn BOSS', 'spiked-dragon-head'],
    ss: ['Thần Thú', 'unicorn'],
    vip: ['Đặc Quyền VIP', 'imperial-crown'],
    bossxs: ['Thưởng Diệt BOSS', 'trophy-cup'],
    zq: ['Ngoại Hình', 'kimono'],
    ls: ['Linh Trang', 'robe'],
    hyd: ['Hoạt Động', 'calendar'],
    bp: ['Tiên Minh', 'temple-gate'],
    skkd: ['Mỏ Lam Tinh', 'ore'],
    tzdd: ['Thí Luyện', 'dungeon-gate'],
    hx: ['Huyễn Hóa', 'fairy-wings'],
  }),
  // Announcements
  'marquee/STA_MarqueeBg.png': { piece: 'plate-center' },
  ...captions('common/', { w: 360, h: 52 }, {
    img_jsjm_wz_yd: 'Nguyên Đan Hộ Thể', img_jsjm_wz_xw: 'Tu Vi Tăng Tốc', img_jsjm2_vltq_ddyb1: 'Đặc Quyền Bậc Một', img_jsjm2_vltq_ddyb2: 'Đặc Quyền Bậc Hai',
    img_jsjm2_vltq_ddyb3: 'Đặc Quyền Bậc Ba',
  }),
  ...captions('common/', { w: 280, h: 48 }, {
    img_jsjm_wz_hszb: 'Toàn Bộ Trang Bị', img_jsjm_wz_fbsh: 'Sát Thương Pháp Bảo', img_jsjm_wz_syfb: 'Mọi Pháp Bảo', img_jsjm_wz_sbmy: 'Thần Binh Miễn Thương',
  }),
  ...captions('commonuncompress/', { w: 420, h: 52 }, { img_jsjm_wz_vlbuff: 'Hiệu Ứng Nguyên Thủy', img_jsjm_wz_vltq: 'Đặc Quyền Kích Hoạt' }),
  ...captions(
    'common/',
    { w: 380, h: 34 },
    {
      img_zjmzmd_sfd: 'Đảo Bốn Mùa sắp đóng cửa',
      img_zjmzmd_hys: 'Hỏa Diệm Sơn sắp đóng cửa',
      img_zjmzmd_lsm: 'Đền Long Thần sắp đóng cửa',
      img_zjmzmd_kfwf: 'Liên server sắp đóng cửa',
    },
  ),
  ...captions(
    'commonbubbletips/',
    { w: 216, h: 48 },
    Object.fromEntries(
      ['Ma Hồn', 'Thú Cưỡi', 'Thần Kỵ', 'Ma Thần', 'Huyết Mạch'].flatMap((name, group) =>
        ['Sắp Mở', 'Đã Mở', 'Ưu Đãi'].map((word, i) => [`img_hdts_tt${3 * group + i + 1}`, `${name} ${word}`]),
      ),
    ),
  ),
  'common/guide-frame.png': { piece: 'guide-frame' },
  // The pointer over whom one attacks, talks to, gathers or picks up
  'common/img_jtsj_gj.png': { w: 32, h: 32, emblem: 'relic-blade', tone: 'red' },
  'common/img_jtsj_qp.png': { w: 32, h: 32, emblem: 'chat-bubble', tone: 'jade' },
  'common/img_jtsj_cj.png': { w: 32, h: 32, emblem: 'herbs-bundle', tone: 'leaf' },
  'common/img_jtsj_sq.png': { w: 32, h: 32, emblem: 'gloves', tone: 'gold' },
  // Lines of the chat: others, the player
  'message/img_lt_dk.png': { w: 60, h: 60, piece: 'chat-line', mark: 0 },
  'message/img_lt_dk2.png': { w: 60, h: 60, piece: 'chat-line', mark: 1 },
  // Heads of players, and the avatars and frames that they choose
  'userInfo/img_ggqp_txnan.png': { w: 108, h: 108, piece: 'portraits', mark: 0 },
  'userInfo/img_ggqp_txnv.png': { w: 108, h: 108, piece: 'portraits', mark: 1 },
  ...numbered('userInfo/img_zjm_txq_tx', 3, (number) => ({ w: 108, h: 108, piece: 'portraits', mark: number === 1 ? 0 : 1 })),
  ...Object.fromEntries(
    [2, 3, 4, 5].map((mark) => [`commonuncompress/img_tx_tou${mark >> 1}_${1 + (mark % 2)}.png`, { w: 108, h: 108, piece: 'portraits', mark }]),
  ),
  ...numbered('commonuncompress/img_tx_qp', 3, (mark) => ({ w: 120, h: 64, piece: 'chat-frames', mark })),
  ...numbered('commonuncompress/img_tx_kuang', 3, (mark) => ({ w: 148, h: 148, piece: 'portrait-rings', mark })),
  // A boss's lives, and what folds its frame
  ...numbered('world/targetboss/img_gwxt_', 7, (mark) => ({ w: 120, h: 14, piece: 'fill-lives', mark })),
  'world/targetboss/img_gwxt_db.png': { piece: 'boss-bar' },
  'world/targetboss/btn_gwxtyh_sq.png': { piece: 'arrow' },
  'world/targetboss/btn_gwxtyh_zk.png': { piece: 'arrow' },
  // The role's own plate
  'profle/img_zjm_txk.png': { piece: 'globe-ring' },
  'profle/img_zjm_dj.png': { piece: 'level-disc' },
  'profle/btn_zjm_fl.png': { w: 64, h: 192, states: 3, emblem: 'present', tone: 'red' },
  'profle/btn_zjm_pj.png': { w: 64, h: 192, states: 3, emblem: 'star-medal', tone: 'gold' },
  // What opens next
  ...Object.fromEntries(
    Object.entries({
      kynang: 'spell-book',
      haohuu: 'three-friends',
      luyenkhi: 'anvil-impact',
      ngoaihinh: 'kimono',
      hopthanh: 'cauldron',
      sanboss: 'spiked-dragon-head',
      tienminh: 'temple-gate',
      phapbao: 'dragon-orb',
      canhgioi: 'meditation',
      thanthu: 'unicorn',
      hoahinh: 'angel-wings',
      dithu: 'fox-head',
      chuyensinh: 'yin-yang',
      waiguan: 'kimono',
    }).map(([name, emblem]) => [`foreshow/img_${name}.png`, { w: 96, h: 96, emblem }]),
  ),
  // Titles of reminders
  ...captions(
    'remind/',
    { w: 196, h: 28 },
    {
      img_tcbt_pdzb: 'Trang bị tốt hơn',
      img_tcbt_kjhdmh: 'Ma Hồn mới',
      img_tc_yktsdfq: 'Ma Hồn tăng cấp',
      img_tcbt_kxxjn: 'Kỹ năng mới',
      img_tcbt_tqk1: 'Thẻ Bạc hết hạn',
      img_tcbt_tqk2: 'Thẻ Vàng hết hạn',
      img_tcbt_tqk3: 'Thẻ Chí Tôn hết hạn',
      img_tcbt_tqk9: 'Hết dùng thử',
    },
  ),
  // Status bars: life, realm, unread lines
  ...numbered('mainscreen/img_jnl_xq', 8, (fill) => ({ w: 108, h: 108, piece: 'life-globe', mark: fill })),
  ...numbered('mainscreen/img_zjm_jj', realms.length, (realm) => ({ w: 48, h: 48, text: realms[realm].replace(' ', '\n') })),
  'mainscreen/img_jnl_quan.png': { piece: 'portrait-frame' },
  'mainscreen/img_jnl_quan2.png': { piece: 'globe-ring' },
  'mainscreen/btn_zjm_jj.png': { piece: 'realm-disc' },
  'mobilemain/btn_zjm_jjdk.png': { piece: 'realm-disc' },
  'mainscreen/img_zjm_jjq.png': { piece: 'realm-ring' },
  'mainscreen/img_zjm_db.png': { piece: 'status-plate' },
  'mainscreen/img_zjm_jytdb.png': { piece: 'exp-track' },
  'common/img_ggqp_number12.png': { text: '0123456789-+%.', w: 14 * 9, h: 16 },
  // What lies below the words of an icon, beside a list and behind a row of icons, and the world far away
  'common/img_ggqp_dk5.png': {}, 'common/img_ggqp_gdt_1.png': {}, 'commonuncompress/activity-ext-panel-content.png': {},
  'mapview/img_zjmsjd_jt1_1.png': { w: 56, h: 168, states: 3 }, 'mapview/img_yuanjing.jpg': { w: 1920, h: 1080 },
  // Fetched ahead, and shown by publishers' own screens alone
  ...Object.fromEntries(
    [
      'sj_bg1.jpg',
      'dz_vlqhbg.jpg',
      'bb_bg.png',
      'hc_bg1.png',
      'dhgt_bg.jpg',
      'sjns_bg.png',
      'sjns_bg2.png',
      'ybhb_bg.png',
      'bossfs_bg.png',
      'tcjhtz_bg.png',
    ].map((name) => [`unpack/img_${name}`, { w: 8, h: 8 }]),
  ),
  'gmprivilege/img_tag_2.png': { w: 48, h: 22, text: 'HOT' },
  // The stars of a look can rise, or are all there
  ...captions('dressuptips/', { w: 64, h: 24 }, { img_tag_wsl: 'Lên Sao', img_tag_ysl: 'Đủ Sao' }),
  // Over the heads of who owns a boss, and of a boss
  'common/img_sz_zh20.png': { text: '0123456789+-%.', w: 14 * 14, h: 22 },
  'common/img_zjmjdt_dlgs.png': { w: 72, h: 96, emblem: 'crown', tone: 'gold' },
  'common/img_zjm_tlz1.png': { w: 26, h: 26, emblem: 'heart-shield', tone: 'gold' },
  'common/img_zjm_tlz_n1.png': { text: '0123456789+-%.', w: 14 * 20, h: 26 },
  'common/img_zjm_tlz_bt.png': { text: 'Bá Thể', w: 66, h: 26 },
  // Coins that fly
  'common/img_ggqt1_yb.png': { piece: 'money-gold' },
  'common/img_djtb_sc2.png': { piece: 'money-bound' },
  // Hints above buttons of the main screen
  ...captions('commonuncompress/', { w: 190, h: 74 }, { img_tc_zb: 'Có trang bị tốt hơn' }),
  ...captions(
    'common/',
    { w: 190, h: 74 },
    { img_tc_zsxxd: 'Uống đan Tu Vi', img_tc_fb: 'Nâng cấp Pháp Bảo', img_tc_fbjn: 'Học chiêu Pháp Bảo', img_tc_jyd: 'Hợp thành đan EXP' },
  ),
  // Digits and marks on item cells
  'img_ggsz_1.png': { text: cellDigits, w: 13 * 15, h: 20 },
  'itembg/img_ggsz_jie.png': { text: cellDigits, w: 13 * 11, h: 18 },
  ...numbered('itembg/img_ggsz_js10', 11, () => ({ text: cellDigits, w: 13 * 15, h: 20 })),
  'common/img_ggsz_n9.png': { text: '0123456789.%+-', w: 14 * 13, h: 20 },
  'common/g-item2_20.png': { piece: 'amount-plate' },
  ...numbered('commonuncompress/img_pt_sz', 10, () => ({ piece: 'row-tint', w: 62, h: 18 })),
  'itembg/img_s.png': { emblem: 'star-medal', w: 14, h: 14 },
  'common/img_ggqp_bd.png': { emblem: 'padlock', w: 16, h: 16 },
  ...captions('itembg/', { w: 30, h: 18 }, { img_sqzb_sxsz_jie: '★' }),
  ...captions('itembg/', { w: 44, h: 18 }, { img_sqzb_jue: 'Tuyệt', img_ggjb_hltag_q: 'Hiếm' }),
  // Grounds of item tips by quality: the upper part alone, and whole
  ...numbered('itembg/img_tipshead_', 20, () => ({ w: 378, h: 92 })),
  ...numbered('itembg1/img_tipshead_', 20, () => ({ w: 378, h: 92 })),
  ...numbered('itembg/img_tips_', 20, () => ({ w: 378, h: 250, slice: '78,40,54,100' })),
  // Its last word tells a realm from all others, and leaves the thing in the cell in view.
  ...numbered('itembg/img_tbz_jj', realms.length, (realm) => ({ text: realms[realm].split(' ')[1], w: 44, h: 18 })),
  ...numbered('itembg/img_text_jjtag', 11, (realm) => ({ text: realms[realm].split(' ')[1], w: 44, h: 18 })),
  ...numbered('itembg/img_tbz_bwhz_', 22, (rank) => ({ text: `Bá ${rank}`, w: 44, h: 18 })),
  ...numbered('itembg/img_tbz_mbpz_', 20, (rank) => ({ text: `Phẩm ${rank}`, w: 62, h: 18 })),
  ...numbered('itembg/img_text_', 20, (level) => ({ text: `V${level}`, w: 32, h: 18 })),
  ...numbered('itembg/img_tag_', 20, (step) => ({ text: `Bậc ${step}`, w: 50, h: 18 })),
  ...numbered('commonuncompress/items_sj_text_sq', 20, (rank) => ({ text: `T${rank}`, w: 44, h: 18 })),
  ...numbered('commonuncompress/items_sj_text_wm', 10, (slot) => ({ text: `L${slot}`, w: 26, h: 18 })),
  ...captions(
    'common/',
    { w: 56, h: 20 },
    {
      img_ggjb_tag2_jb: 'Cực Bảo',
      img_ggjb_tag2_dd: 'Đan Đỉnh',
      img_ggjb_tag2_zs: 'Chí Tôn',
      img_ggjb_tag2_qg: 'Kỳ Cổ',
      img_ggjb_tag2_ms: 'Mạt Thế',
      img_ggjb_tag_lb2: 'Lôi Bảo',
      img_ggjb_tag_yn2: 'Yên Ngọc',
      img_ggjb_tag_zs02: 'Trấn Sơn',
      img_ggjb_tag_bd2: 'Băng Đế',
      img_ggjb_tag_zy02: 'Trảm Yêu',
      img_ggjb_tag_my2: 'Minh Nguyệt',
      img_ggjb_tag_ts02: 'Thiên Sát',
      img_ggjb_zhe5: '-50%',
      img_ggjb_tj: 'Gợi ý',
      img_ggjb_bm: 'Nên mua',
      img_tag_gq: 'Hết hạn',
      img_tag_jbbx: 'Cần',
    },
  ),
  // Beside the names of treasures
  ...captions('common/', { w: 44, h: 22 }, {
    img_ggjb_tag_jb: 'Quý', img_ggjb_tag_dd: 'Hiếm', img_ggjb_tag_zs: 'Cổ', img_ggjb_tag_qg: 'Linh', img_ggjb_tag_ms: 'Thánh', img_ggjb_tag_lb: 'Tiên',
    img_ggjb_tag_yn: 'Tinh', img_ggjb_tag_zs01: 'Vương', img_ggjb_tag_bd: 'Hoàng', img_ggjb_tag_zy01: 'Đế', img_ggjb_tag_my: 'Thần', img_ggjb_tag_ts01: 'Tôn',
  }),
  // Tabs of events
  ...Object.fromEntries(
    ['btn_ggan_hdyq_g', 'btn_ggan_hdyq_b', 'btn_czhl_yqd'].map((name) => [
      `common/${name}.png`,
      { w: 204, h: 180, states: 3, slice: '16,34,16,40', piece: 'tab-vertical' },
    ]),
  ),
  // Corner marks of the main screen's icons
  ...captions(
    'common/',
    { w: 52, h: 22 },
    { img_tag_tj: 'Nên', img_tag_hot: 'Hot', img_tag_xs: 'Có hạn', img_tag_new: 'Mới', img_tag_kf: 'Liên SV', img_tag_cj: 'Cực phẩm', img_tag_yy: 'Ưu đãi' },
  ),
  // The light that runs round the best gear
  ...Object.fromEntries(
    ['cai', 'hei', 'heijin'].flatMap((quality) => Array.from({ length: 12 }, (_, i) => [`items/${quality}_0000${i}.png`, { w: 64, h: 64 }])),
  ),
};

/** Words as pictures of one size. */
function captions(folder: string, size: { w: number; h: number }, texts: Record<string, string>): Record<string, PictureRecipe> {
  // The folder is put before the name as it is, so it has to end with its slash; the ending is
  // added here. 'vipcard/' with `img_ggjb_ss6` becomes 'vipcard/img_ggjb_ss6.png', 90 by 28, with
  // the text 'Số ngày'. The size does not follow the length of the words, unlike in `shouts`:
  // longer ones need a call of their own with a wider size, which is why one folder occurs in
  // several calls. Each picture gets a recipe object of its own, so a change to one does not reach
  // its neighbours.
  return Object.fromEntries(Object.entries(texts).map(([name, text]) => [`${folder}${name}.png`, { ...size, text }]));
}

/** Rows of glyphs for picture fonts, by the size of one cell. */
function digitSheets(cells: Record<string, readonly [w: number, h: number]>, stem: string, text: string): Record<string, PictureRecipe> {
  // The size given is that of one glyph, and the sheet is as wide as all of them: `crit` with 58
  // by 68 and the 12 glyphs of "0123456789-+" becomes 696 by 68. Each glyph has to be a single
  // character of the string, since its length counts the cells. All sheets of one call share the
  // text; `ydsz` has a call of its own because of its additional "w", which makes it 34 * 14 = 476
  // wide, where the three others are 442.
  return Object.fromEntries(Object.entries(cells).map(([name, [w, h]]) => [`${stem}${name}.png`, { w: w * text.length, h, text }]));
}

/** Words that stand beside a floating number, each as wide as it needs. */
function shouts(tone: Tone, texts: Record<string, string>): Record<string, PictureRecipe> {
  // 18 for each character, spaces too, and 16 besides: 'Bạo Kích' has 8 and becomes 160 wide,
  // 'EXP' becomes 70. An accented letter counts once as long as it is written as one character;
  // with separate accents the picture would grow too wide. The tone is not part of the path, so
  // names have to differ over all groups: a second `crit` in another tone would replace the first
  // without a word, which is why the beast's is `beastcrit`.
  return Object.fromEntries(Object.entries(texts).map(([name, text]) => [`battlechars/word_${name}.png`, { w: 16 + 18 * text.length, h: 48, text, tone }]));
}

/**
 * Banners of one size, each with words and an emblem. The two come as a pair, words first, because
 * both differ from banner to banner, while `captions` has a single text for each name and `shouts`
 * one tone for a whole group.
 */
function openings(names: Record<string, readonly [text: string, emblem: Emblem]>): Record<string, PictureRecipe> {
  // The key is just the end of the file's name: `vip` becomes 'distribute2d/img_xgnkq_vip.png'.
  // The width stays 560 however long the words are, so the longest, 'Thưởng Diệt BOSS', has to fit
  // in it as well.
  return Object.fromEntries(Object.entries(names).map(([name, [text, emblem]]) => [`distribute2d/img_xgnkq_${name}.png`, { w: 560, h: 240, text, emblem }]));
}

/** Pictures that differ by a number, from 0 on. */
function numbered(stem: string, count: number, facts: (number: number) => PictureRecipe): Record<string, PictureRecipe> {
  // The count is how many there are, not the last number: 8 gives 0 to 7. Numbers are not filled
  // up with zeros, and they follow the stem directly, even one that ends in digits:
  // 'itembg/img_ggsz_js10' with 11 runs from js100 to js1010. `facts` gets the same number as the
  // name, so that a mark, a realm or a text can follow from it; where the pictures do not run
  // along with the number, it has to translate, as the avatars do, of which number 1 has mark 0
  // and the others mark 1.
  return Object.fromEntries(Array.from({ length: count }, (_, i) => [`${stem}${i}.png`, facts(i)]));
}
