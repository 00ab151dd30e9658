/**
 * What the words of names say. Whoever paints or shapes something that has a name asks here, so that all show the same of it.
 * Where several lines know a word of a name, the first one decides.
 */

/** Colours from the light to their own shadow. */
export const tones = {
  jade: ['#d6ffe6', '#4fcf9a', '#1a8460', '#083c2c'],
  red: ['#ffd2b8', '#ee5a3c', '#ad2320', '#4e0b12'],
  blue: ['#dcf3ff', '#4fa9f0', '#1f5fb4', '#0b2758'],
  violet: ['#f6dcff', '#b274ee', '#6a31ab', '#2b0f55'],
  gold: ['#fff8cf', '#f7c544', '#bf7d16', '#5a3205'],
  leaf: ['#f1ffc4', '#93cc3f', '#437f1e', '#173c0c'],
  pink: ['#fff0f4', '#f78fb6', '#c23d78', '#5c1238'],
  ice: ['#ffffff', '#c4e9f8', '#79aed0', '#2f5879'],
  ink: ['#d3defa', '#7284bb', '#3a4678', '#12172f'],
  orange: ['#ffeab8', '#fb9433', '#c4500f', '#5a1d04'],
  copper: ['#f7d3b4', '#b0673c', '#6f371b', '#2f1307'],
  teal: ['#d0fdff', '#27cbe8', '#0b7396', '#04304a'],
} as const;

/** Words for colours and for what has them. */
export const colours = [
  ['Hỏa|Xích|Hồng|Huyết|Viêm|Liệt', 'red'],
  ['Băng|Tuyết|Bạch|Sương|Ngân', 'ice'],
  ['Lôi|Tử|Sét|Chí Tôn', 'violet'],
  ['Thanh|Tân', 'jade'],
  ['Kim|Vàng|Hoàng|Nhật', 'gold'],
  ['Huyền|Hắc|Dạ|Hư|Mặc', 'ink'],
  ['Dương|Hạ Vũ', 'orange'],
  ['Thảo|Mộc|Bồ Đề|Diệp|Xuân', 'leaf'],
  ['Long|Thủy|Hải|Lam', 'blue'],
  ['Thiên', 'teal'],
  ['Hoa|Duyên', 'pink'],
  ['Thổ|Đồng|Da', 'copper'],
] as const;

/** Words for what a thing burns with or is wrapped in, and the colour that it has where no word tells one. */
export const elements = [
  ['Hỏa|Diễm|Viêm|Lửa|Đuốc', 'fire', 'red'],
  ['Băng|Hàn|Sương|Tuyết|Lộ', 'frost', 'ice'],
  ['Lôi|Sét', 'thunder', 'violet'],
  ['Dương|Nhật|Ô|Sáng|Tỉnh|Gà', 'sun', 'gold'],
  ['Nguyệt|Trăng|Rằm', 'moon', 'ice'],
  ['Tinh|Sao|Phá Quân', 'star', 'blue'],
  ['Liên|Sen', 'lotus', 'pink'],
  ['Trúc|Diệp|Thuốc|Xuân', 'leaf', 'leaf'],
  ['Vân|Mây|Phong|Mộng|Mơ', 'cloud', 'teal'],
  ['Dạ|Đêm|Khuya|U|Bóng', 'shadow', 'ink'],
] as const;

/** Words for beasts, and their coats. */
export const beasts = [
  ['Kỳ Lân|Hỏa Lân|Lân', 'kylin', 'red'],
  ['Bạch Trạch', 'whiteLion', 'ice'],
  ['Hồ|Cáo|Cửu Vĩ|Kerun', 'fox', 'orange'],
  ['Thố', 'rabbit', 'ice'],
  ['Hùng', 'panda', 'ice'],
  ['Thiềm', 'toad', 'gold'],
  ['Lộc|Nai', 'deer', 'copper'],
  ['Xà', 'snake', 'leaf'],
  ['Hạc', 'crane', 'ice'],
  ['Phượng|Phụng|Loan', 'phoenix', 'red'],
  ['Bằng', 'roc', 'gold'],
  ['Anh|Tước', 'bird', 'gold'],
  ['Lang|Sói|Thiên Cẩu', 'wolf', 'ink'],
  ['Quy|Rùa|Huyền Vũ', 'turtle', 'leaf'],
  ['Báo', 'leopard', 'gold'],
  ['Hổ|Thú Vương', 'tiger', 'orange'],
  ['Ngưu|Ngưu Ma Nhỏ', 'ox', 'copper'],
  ['Long|Rồng|Chúc Âm', 'dragon', 'jade'],
] as const;

/** What is wielded. */
export const weapons = [
  ['Kiếm', 'sword'],
  ['Đao', 'saber'],
  ['Thương', 'spear'],
  ['Luân|Vành', 'wheel'],
  ['Phiến|Quạt', 'fan'],
  ['Trượng|Chày', 'staff'],
  ['Bút', 'brush'],
] as const;

export type Tone = keyof typeof tones;
export type Element = (typeof elements)[number][1];
export type Beast = (typeof beasts)[number][1];
export type Weapon = (typeof weapons)[number][1];

/** What a name tells of a thing's look; what it does not tell is left out. */
export interface Said {
  name: string;
  element?: Element;
  beast?: Beast;
  weapon?: Weapon;
  tone?: Tone;
  /** Whether a word told the colour, not only the beast. */
  isDyed: boolean;
}

const patterns = new Map<string, RegExp>();

/** Whether a name says one of some words ('Hỏa|Xích'); where `isWhole`, whether it is one of them and nothing else. */
export function says(name: string, words: string, isWhole = false): boolean {
  const text = isWhole ? `^(${words})$` : `(^|\\s)(${words})(?![\\p{L}])`;
  let found = patterns.get(text);
  if (!found) patterns.set(text, (found = new RegExp(text, 'u')));
  return found.test(name);
}

export function readName(name: string): Said {
  const find = <T extends readonly [words: string, ...rest: string[]]>(list: readonly T[]): T | undefined => list.find(([words]) => says(name, words));
  const [, element, glow] = find(elements) ?? [];
  const [, beast, coat] = find(beasts) ?? [];
  const dye = find(colours)?.[1] ?? glow;
  return { name, element, beast, weapon: find(weapons)?.[1], tone: dye ?? coat, isDyed: Boolean(dye) };
}
