/*
 * Holds the mine's texts and turns a quality or a count into what a screen shows. Lists are read
 * by position, so an entry's place matters as much as its words.
 */
import { SystemConst } from '#game/data/SystemConst';

/**
 * Index 0 of the names and colours stands for no ore, so quality 3 is read at index 3. In
 * `GAINREWARD_ERROR_STRING` the first entry is the general prefix, and result 1 takes the one
 * after it. `left` keeps the order robberies, digs, helps.
 */
export const TemporalMineStringTable = {
  ORENAME_BY_QUALITY: ['', 'Quặng Đồng', 'Quặng Bạc', 'Quặng Vàng', 'Lam Tinh Thạch'],
  QUALITY_COLOR: ['#feedae', ...SystemConst.SYSTEM_COLORS_STRING.slice(1, 5)],
  power: 'Lực chiến: ',
  robberiesLeft: 'Còn lượt cướp: ',
  robbedYou: '<font color="#ff3d3d">%1</font> đã cướp quặng của bạn',
  loot: 'Phần cướp được',
  minerPower: 'Lực chiến người đào',
  robber: 'Kẻ cướp',
  robberPower: 'Lực chiến kẻ cướp',
  rob: 'Cướp quặng',
  strike: 'Ra tay',
  helpsLeft: 'Còn lượt giúp: ',
  free: 'Còn trống',
  bestOre: 'Đã là quặng tốt nhất',
  GAINREWARD_ERROR_STRING: ['Không thể nhận quặng: ', 'Quặng vẫn đang đào', 'Ba lô không đủ chỗ', 'Bạn chưa đào quặng nào'],
  idle: 'Cuốc đang rảnh',
  digging: 'Đào xong sau %1',
  ready: 'Đã đào xong',
  own: '%1 · x%2',
  left: ['Cướp: ', 'Đào: ', 'Trợ giúp: '],
  wasLooted: 'Quặng của bạn vừa bị cướp. Giành lại ở Cướp quặng, trang Trợ giúp.',
  wonBack: 'Đã giành lại %1',
  called: 'Đã gọi mọi người đến giúp',
  noFight: 'Chưa vào trận được, bạn không mất lượt nào',
  dig: 'Đào quặng',
  take: 'Nhận quặng',
  /** By `MineLog`: the ore, the other one, the amount. */
  LOGS: [
    '',
    'Đã nhận %1: %3',
    'Đã cướp %1 của %2: %3',
    '%2 đã cướp %1: mất %3',
    'Đã giành lại %1 từ %2: %3',
    'Đã giúp %2 giành lại %1',
    '%2 đã giúp giành lại %1: %3',
  ],
} as const;

const { ORENAME_BY_QUALITY, QUALITY_COLOR } = TemporalMineStringTable;
export const oreName = (quality: number): string => ORENAME_BY_QUALITY[quality] ?? '';
/**
 * A quality outside the table takes the colour of an empty place.
 */
export const oreColor = (quality: number): string => QUALITY_COLOR[quality] ?? QUALITY_COLOR[0];
/**
 * Quality 0 is allowed and gives `img_skkd_0.png`, which the dialog uses when there is no ore.
 */
export const orePicture = (quality: number): string => `temporalmine/img_skkd_${quality}.png`;
/** So many of so many, red when none are left. */
export const counted = (left: number, most: number): string => `<font color="${left > 0 ? '#00FF00' : '#FF0000'}">${left}/${most}</font>`;
