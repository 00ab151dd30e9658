import { assign } from '#engine/assign';
import { Clip } from '#engine/Clip';
import { FontClip } from '#engine/FontClip';
import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';
import { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { AmountLabel } from './AmountLabel';

/** Glyphs of the clips that write on cells. */
const SHEET = '0123456789BC+';

function digits(skin = 'img_ggsz_1.png'): FontClip {
  return assign(new FontClip(), { skin, sheet: SHEET, spaceX: -3 });
}

function label(style: Partial<Label>): Label {
  return assign(new Label(), { fontSize: 14, weight: 600, stroke: 2 }, style);
}

function image(skin = ''): Image {
  return assign(new Image(), { skin });
}

/** What an item cell can show, from below to above. Each part is made when a cell first needs it. */
export const cellParts = {
  __imagecolorbg: () => image(),
  icon: () => image(),
  __lockedIconSkin: () => image('commonuncompress/img_ggqp_suo.png'),
  awaitedLock: () => image('common/img_ggqp_suo_s.png'),
  effect: () => new Sprite(),
  __mask: () => new Sprite(),
  /** Needed to awaken something. */
  required: () => image('common/img_tag_jbbx.png'),
  stars: () => new Sprite(),
  /** A plate that some items have instead of the amount's own. */
  __txtmask: () => image(),
  __font: () => new AmountLabel(),
  __level: () => assign(digits('itembg/img_ggsz_jie.png'), { spaceX: -1 }),
  __levelbg: () => image(),
  __imgSkin: () => image(),
  __imgGod: () => image(),
  __imgTag: () => image(),
  __imgRein: () => digits(),
  __fontStar: () => digits(),
  __clipStar: () => assign(new Clip(), { skin: 'common/clip_hx_xx.png', index: 1 }),
  __imgRealm: () => image(),
  growth: () => label({ color: '#6bff1b' }),
  forged: () => label({ fontSize: 12, color: '#fff000', align: 'right' }),
  blessed: () => label({ fontSize: 12, color: '#58d3f2', align: 'right' }),
  lines: () => label({ fontSize: 12, color: '#e477ff', align: 'right' }),
  __labBoxName: () => label({ fontSize: 12, color: '#f8e7b6' }),
  bound: () => image('common/img_ggqp_bd.png'),
  __imgOutTime: () => image('common/img_tag_gq.png'),
  __imageup: () => image('itembg/up2.png'),
  __desc: () => new HTMLDivCustom({ fontSize: 14, width: 64, height: 24, align: 'center', valign: 'middle', stroke: 2, strokeColor: '#000000' }),
  /** The item is seen through it. */
  packLock: () => assign(image('commonuncompress/img_ggqp_suo.png'), { alpha: 0.6 }),
  __imgselect: () => image('common/img_ggqp_xzk.png'),
  __bubble: () => image('commonuncompress/img_ggqp_hd.png'),
} satisfies Record<string, () => Sprite>;

export type CellParts = { readonly [Name in keyof typeof cellParts]: ReturnType<(typeof cellParts)[Name]> };
export type PartName = keyof CellParts;

/** Place of each part above the others. */
export const partRank = Object.fromEntries(Object.keys(cellParts).map((name, rank) => [name, rank])) as Record<PartName, number>;
