/*
 * Gathers the looks that layouts share into one table, from a short key to a path, a natural size
 * and hints for painting. Entries for the coloured buttons come from `button`, most others from
 * `plain`, and the cell frames from a loop over qualities 0 to 19. Where `plain` has no parameter
 * for something, the entry spreads its result and adds `ground` or `mark` afterwards. `states`,
 * `slice` and `ground` are declared by neither interface here; they come in through PictureFacts.
 * Several keys may share a piece: `tickBox` and `tick` both use `check-box`, told apart by marks 0
 * and 2.
 */
import type { PictureFacts } from '#engine/Picture';

/** What a layout says of a picture, for whoever paints it. */
export interface PictureWish extends PictureFacts {
  /** Words on the picture. */
  text?: string;
  /**
   * The name of a symbol for the picture, such as `envelope` or `present`. No entry of the table
   * below sets it; layouts give it themselves, beside a picture they name by its path.
   */
  emblem?: string;
  /** A piece of the look, drawn as it is. */
  piece?: string;
  /** Which of the piece's states to show, where they are different pictures. */
  mark?: number;
}

/** A picture of the interface with its natural size. */
export interface Skin extends PictureWish {
  /**
   * Identifies the picture for code, and a layout may write it out instead of the key: the
   * target's view asks for `common/btn_ggqp_jt.png`, which is the path of `arrow`. A path changed
   * here must therefore be changed in such places too, and the compiler will not point them out.
   */
  path: string;
  /**
   * Natural width in pixels. States are stacked downwards, so this is also the width of a single
   * state.
   */
  w: number;
  /**
   * Natural height of the whole picture, with all its states. One state is this divided by
   * `states`: `tab` is 138 high with 3 states, so each is 46, and `star` is 112 with 4, so each is
   * 28. Giving the height of one state here would cut the picture in the wrong places.
   */
  h: number;
}

/** What buttons are like before their picture has come. */
const faces = { gold: '#ebc97e', pale: '#4f3e24', jade: '#267b6d', red: '#b53f2e', quiet: '#242e3b' };

/**
 * Builds a button with three states from a size letter and a colour. The table gives the size of
 * one state, and the height is tripled for the strip: `s` and `gold` make 112 by 114, the ground
 * #ebc97e and the piece `btn-gold-s`. The slice has to fit one state, not the strip: 13 above and
 * 13 below leave 12 of the 38 to stretch. The cast is needed because the mixed arrays would
 * otherwise be read as lists of string or number, and `h * 3` would not compile. A new colour
 * needs its entry in `faces` first.
 */
const button = (path: string, size: 's' | 'm' | 'l', colour: keyof typeof faces): Skin => {
  const [w, h, slice] = { s: [112, 38, '13,16,13,16'], m: [160, 50, '15,34,15,34'], l: [220, 64, '17,34,17,34'] }[size] as [number, number, string];
  return { path, w, h: h * 3, states: 3, slice, ground: faces[colour], piece: `btn-${colour}-${size}` };
};

/**
 * Packs its arguments into a Skin without working anything out, so for a picture with states the
 * caller passes the full height: `close` gives 144 for three states of 48. The first and third
 * numbers of a slice are heights, the second and fourth widths: `line` is only 3 high and keeps 60
 * at either end, while `scroll` keeps 16 above and below. A picture with states but no slice must
 * pass undefined in the slice's place, as `medals` does.
 */
const plain = (path: string, piece: string, w: number, h: number, slice?: string, states?: number): Skin => ({ path, w, h, piece, slice, states });

/** Frames of item cells by quality; the host finds their look by the number. */
const frames = Object.fromEntries(Array.from({ length: 20 }, (_, quality) => [
  `quality${quality}`, { path: `itembg/icon_bg_${quality}.png`, w: 64, h: 64 } satisfies Skin,
])) as Record<`quality${number}`, Skin>;

/** The looks that all screens share. A layout names one by its key; code uses the path. */
export const skins = {
  // Windows
  window: { ...plain('common/img_ggdk_window.png', 'window-frame', 480, 360, '60,40,40,40'), ground: '#151a25' },
  panel: { ...plain('common/img_ggdk_panel.png', 'panel-inner', 320, 200, '24,24,24,24'), ground: '#121922eb' },
  thin: plain('common/img_ggdk_thin.png', 'frame-thin', 320, 160, '24,24,24,24'),
  tipFrame: { ...plain('common/img_ggdk_tips.png', 'tooltip-frame', 378, 250, '92,40,40,100'), ground: '#0b1118f5' },
  tipPlain: { ...plain('common/tips_dk1.png', 'tip-plain', 60, 60, '15,15,15,15'), ground: '#0d1017f0' },
  plate: { ...plain('common/img_ggdk_hud.png', 'plate-hud', 360, 160, '30,60,30,60'), ground: '#0a0d13ba' },
  plateRight: { ...plain('common/img_ggdk_hud2.png', 'plate-right', 360, 160, '30,60,30,60'), ground: '#0b0e14db' },
  /** Under centred news. */
  plateCenter: plain('common/img_ggdk_news.png', 'plate-center', 360, 60, '8,120,8,120'),
  title: plain('common/img_ggdk_title.png', 'title-ribbon', 440, 64, '0,130,0,130'),
  /** Without wings, for narrow windows. */
  titleShort: plain('common/img_ggdk_title2.png', 'title-short', 328, 64, '0,74,0,74'),
  caption: plain('common/img_ggdk_caption.png', 'caption-bar', 300, 34, '0,60,0,60'),
  line: plain('common/img_ggdk_line.png', 'line-thread', 300, 3, '0,60,0,60'),
  lineCenter: plain('common/img_ggdk_line2.png', 'line-center', 300, 3, '0,120,0,120'),
  /** Through a price that no longer holds. */
  strike: plain('common/img_ggdk_strike.png', 'line-strike', 60, 3, '0,4,0,4'),
  stripe: plain('common/img_ggdk_tint.png', 'row-tint', 300, 34, '0,40,0,40'),
  clock: { ...plain('common/img_ggdk_clock.png', 'countdown-plate', 230, 40, '0,40,0,52'), ground: '#0a0d13cf' },
  field: { ...plain('common/img_ggdk_field.png', 'text-field', 240, 40, '12,16,12,16'), ground: '#0b1117e6' },
  waves: plain('common/img_ggdk_waves.png', 'ornament-waves', 240, 60),
  drum: plain('common/img_ggdk_drum.png', 'ornament-drum', 600, 600),
  wheel: plain('common/img_ggdk_wheel.png', 'wheel-disc', 400, 400),
  /** Turns around its middle. */
  needle: plain('common/img_ggdk_needle.png', 'wheel-needle', 48, 240),
  veil: plain('common/setdark.png', 'veil', 64, 64, '1,1,1,1'),
  // Rows
  row: { ...plain('common/img_ggdk_row.png', 'list-row', 480, 84, '20,40,20,40'), ground: '#232d3b' },
  rowReady: { ...plain('common/img_ggdk_row2.png', 'list-row-ready', 480, 84, '20,40,20,40'), ground: '#37302a' },
  rowChosen: { ...plain('common/img_ggdk_row3.png', 'list-row-selected', 480, 84, '20,40,20,40'), ground: '#1a4542' },
  // Cells and marks
  slot: plain('commonuncompress/img_ggqp2_wpdk.png', 'cell-back', 72, 72),
  skillSlot: plain('common/img_ggdk_skill.png', 'skill-slot', 84, 84),
  lock: { path: 'common/img_ggqp_suo_s.png', w: 32, h: 32 },
  lockedSlot: plain('commonuncompress/img_ggqp_suo.png', 'cell-locked', 72, 72, '24,24,24,24'),
  chosenSlot: plain('common/img_ggqp_xzk.png', 'cell-selected', 84, 84, '30,30,30,30'),
  ...frames,
  up: plain('itembg/up2.png', 'up-arrow', 36, 40),
  dot: plain('commonuncompress/img_ggqp_hd.png', 'red-dot', 24, 24),
  claimed: plain('common/img_ggyc_ylq.png', 'stamp-claimed', 182, 88),
  done: plain('common/img_ggyc_ywc.png', 'stamp-done', 238, 88),
  soldOut: plain('common/img_ggyc_ysq.png', 'stamp-soldout', 196, 88),
  claim: { path: 'common/img_ggaj_yellow_ln.png', w: 112, h: 38, states: 1, text: 'Nhận' },
  tickBox: { ...plain('common/img_ggqp_gou0.png', 'check-box', 32, 32), mark: 0 },
  tick: { ...plain('common/img_ggqp_gou1.png', 'check-box', 32, 32), mark: 2 },
  medals: plain('common/clip_ggph_jp.png', 'rank-medals', 56, 168, undefined, 3),
  star: plain('common/clip_hx_xx.png', 'stars', 28, 112, undefined, 4),
  // Buttons
  goldS: button('commonuncompress/btn_ggaj_yellow_s.png', 's', 'gold'),
  goldM: button('commonuncompress/btn_ggaj_yellow_m.png', 'm', 'gold'),
  goldL: button('commonuncompress/btn_ggaj_yellow_l.png', 'l', 'gold'),
  /** Gold ones that cannot act yet: `showReady` (`#game/ui/buttonLooks`) puts one in the other's place. */
  paleS: button('commonuncompress/btn_ggaj_bronze_s.png', 's', 'pale'),
  paleM: button('commonuncompress/btn_ggaj_bronze_m.png', 'm', 'pale'),
  paleL: button('commonuncompress/btn_ggaj_bronze_l.png', 'l', 'pale'),
  jadeS: button('commonuncompress/btn_ggaj_blue_s.png', 's', 'jade'),
  jadeM: button('commonuncompress/btn_ggaj_blue_m.png', 'm', 'jade'),
  jadeL: button('commonuncompress/btn_ggaj_blue_l.png', 'l', 'jade'),
  redS: button('commonuncompress/btn_ggaj_red_s.png', 's', 'red'),
  redM: button('commonuncompress/btn_ggaj_red_m.png', 'm', 'red'),
  redL: button('commonuncompress/btn_ggaj_red_l.png', 'l', 'red'),
  quietS: button('commonuncompress/btn_ggaj_dark_s.png', 's', 'quiet'),
  quietM: button('commonuncompress/btn_ggaj_dark_m.png', 'm', 'quiet'),
  quietL: button('commonuncompress/btn_ggaj_dark_l.png', 'l', 'quiet'),
  tab: { ...plain('common/btn_ggyq_tab.png', 'tab-horizontal', 150, 138, '12,30,8,30', 3), ground: '#202a37' },
  upTab: { ...plain('common/btn_ggyq_up.png', 'tab-upright', 46, 450, '30,8,30,12', 3), ground: '#212a38' },
  upright: { ...plain('common/img_ggyq_up1.png', 'tab-upright', 68, 122, '30,8,30,12'), mark: 0, ground: '#202937' },
  uprightChosen: { ...plain('common/img_ggyq_up2.png', 'tab-upright', 68, 122, '30,8,30,12'), mark: 2, ground: '#277d6e' },
  sideTab: { ...plain('common/btn_ggyq_side.png', 'tab-vertical', 204, 180, '16,34,16,40', 3), ground: '#212a38' },
  /** Hangs on the side of a window. */
  edgeTab: { ...plain('common/btn_ggyq_edge.png', 'tab-edge', 132, 150, '16,16,16,16', 3), ground: '#212a37' },
  close: plain('common/btn_ggqp_guanbi.png', 'btn-close', 48, 144, undefined, 3),
  arrow: plain('common/btn_ggqp_jt.png', 'arrow', 44, 132, undefined, 3),
  check: plain('common/btn_ggqp_gou.png', 'check-box', 32, 96, undefined, 3),
  // Bars
  bar: plain('common/img_ggjd_bar.png', 'bar-frame', 320, 28, '0,30,0,30'),
  fillGold: plain('common/img_ggjd_gold.png', 'fill-gold', 120, 14, '0,14,0,8'),
  fillJade: plain('common/img_ggjd_jade.png', 'fill-jade', 120, 14, '0,14,0,8'),
  fillRed: plain('common/img_ggjd_red.png', 'fill-red', 120, 14, '0,14,0,8'),
  fillBlue: plain('common/img_ggjd_blue.png', 'fill-blue', 120, 14, '0,14,0,8'),
  fillViolet: plain('common/img_ggjd_violet.png', 'fill-violet', 120, 14, '0,14,0,8'),
  scroll: plain('common/vs_ggqp_ht1.png', 'scroll-track', 14, 200, '16,0,16,0'),
  scrollThumb: plain('common/vs_ggqp_ht1_thumb.png', 'scroll-thumb', 14, 72, '18,0,18,0'),
  slider: plain('common/img_ggqp_slider.png', 'slider-track', 200, 24, '0,12,0,12'),
  sliderThumb: plain('common/img_ggqp_slider_thumb.png', 'slider-thumb', 28, 28),
  // Digits
  power: plain('common/img_ggsz_zl.png', 'digits-power', 440, 50),
  level: plain('common/img_ggsz_dj.png', 'digits-level', 220, 28),
  damage: plain('common/img_ggsz_sh.png', 'digits-damage', 528, 52),
  critical: plain('common/img_ggsz_bj.png', 'digits-critical', 696, 68),
  heal: plain('common/img_ggsz_hf.png', 'digits-heal', 528, 52),
  // Money
  gold: plain('common/yuanbao.png', 'money-gold', 40, 40),
  silver: plain('common/yinbao.png', 'money-bound', 40, 40),
  coin: plain('common/tongqian.png', 'money-coin', 40, 40),
} satisfies Record<string, Skin>;

/**
 * The table is checked with `satisfies` and not annotated as a Record, so its keys keep their
 * exact names instead of widening to string. A misspelt key is then an error where this type is
 * asked for, and renaming an entry shows the typed places that still use the old name.
 */
export type SkinName = keyof typeof skins;
