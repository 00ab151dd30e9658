/*
 * Tables that turn the name of a picture into what it should show. A row of subjects is picked by
 * its words and then gives emblems, colours and a title together, so the order of rows decides
 * whenever a name fits several. gearEmblems is read by position, which makes its order part of its
 * meaning. iconEmblems goes by kind; its type accepts any string as key, yet an unknown kind gives
 * undefined at run time. The emblem names are the same kind of keys that things.ts lists.
 */
import type { Tone } from './pieces';

/** What a folder or a picture is about: its emblems, its tone, the disc behind it and the word on its titles. */
export interface Subject {
  /**
   * Words in one string, parted by single spaces. A more special word has to stand in an earlier
   * row than a general one: westernheaven/img_road holds westernheaven from the boss row and road
   * from the tower row, and the boss row wins because it comes first. A new row therefore belongs
   * above the one it should beat, and above the last in any case.
   */
  words: string;
  /**
   * Names parted by spaces, as in the words. Those with an entry in things.ts can be shown as a
   * painted thing, such as crystal-ball as a pearl; others, such as evil-minion, have none there,
   * and thingOf gives undefined for them.
   */
  emblems: string;
  /**
   * Independent of the disc: the battle row sets a steel tone on a red disc, and the row for vip a
   * gold one on violet.
   */
  tone: Tone;
  /**
   * Optional in the type, so a reader must cope with its absence, although each row below sets
   * one. The lighter colour comes first, the darker second.
   */
  disc?: [string, string];
  /**
   * Shown text in Vietnamese, so the font that draws it needs the letters with their marks.
   */
  title: string;
}

/**
 * The pairs are shared by reference: rows with the same disc hold the same array, and writing into
 * one would recolour them all. The type has to be spelled out, since a bare array literal would
 * become string[] and no longer fit disc. This pair also serves the last row, so a change here
 * reaches pictures that matched nothing else.
 */
const jade: [string, string] = ['#2f7f74', '#0e2b2c'];
const blue: [string, string] = ['#3b5878', '#0f1a2a'];
const red: [string, string] = ['#7a2f2a', '#220c0e'];
const violet: [string, string] = ['#4d3c86', '#15112c'];
const amber: [string, string] = ['#6d5424', '#1e1608'];
const pink: [string, string] = ['#7d3a5c', '#250f1b'];

/** First match wins: one of the words stands in the folder or in the file's name. The last row takes the rest. */
export const subjects: readonly Subject[] = [
  {
    words: 'forge compose synth cuilian qianghua equipup',
    emblems: 'anvil-impact anvil flat-hammer gear-hammer',
    tone: 'steel',
    disc: blue,
    title: 'Lò Rèn',
  },
  { words: 'gem baoshi stone', emblems: 'gems cut-diamond fire-gem gem-pendant', tone: 'blue', disc: blue, title: 'Bảo Thạch' },
  { words: 'mount ride zuoqi horse', emblems: 'horse-head deer-head flying-fox', tone: 'gold', disc: amber, title: 'Tọa Kỵ' },
  { words: 'wing chibang', emblems: 'angel-wings feathered-wing fairy-wings', tone: 'violet', disc: violet, title: 'Tiên Dực' },
  {
    words: 'kerun minikerun pet beast animal lingshou krtreasure krflash kriflash quanmin',
    emblems: 'fox fox-head tiger-head wolf-head sea-turtle',
    tone: 'pink',
    disc: pink,
    title: 'Tiên Thú',
  },
  {
    words: 'fabao treasure artifact lingbao',
    emblems: 'crystal-ball dragon-orb ringing-bell floating-crystal magic-lamp',
    tone: 'jade',
    disc: jade,
    title: 'Pháp Bảo',
  },
  { words: 'dragon long ring ringspirit', emblems: 'spiked-dragon-head sea-dragon dragon-spiral power-ring', tone: 'blue', disc: blue, title: 'Long Giới' },
  {
    words: 'boss monster wildboss westernheaven attackcity',
    emblems: 'spiked-dragon-head daemon-skull horned-skull evil-minion',
    tone: 'red',
    disc: red,
    title: 'Săn Boss',
  },
  {
    words: 'battle cross pk crossserver kfjj campwarfare singlecross battlechars arena',
    emblems: 'crossed-swords swords-emblem sword-clash battle-gear',
    tone: 'steel',
    disc: red,
    title: 'Luận Kiếm',
  },
  {
    words: 'skill jineng giveskill magic',
    emblems: 'spell-book sword-array fire-dash lightning-trio flame-spin ice-shield winged-sword',
    tone: 'violet',
    disc: violet,
    title: 'Kỹ Năng',
  },
  {
    words: 'equip shenqi fengshen godequip zodiac overlord legend puti jinshen',
    emblems: 'relic-blade armor-vest dragon-shield crested-helmet winged-sword',
    tone: 'gold',
    disc: amber,
    title: 'Trang Bị',
  },
  { words: 'pack package storage bag knapsack', emblems: 'knapsack swap-bag locked-chest', tone: 'gold', disc: amber, title: 'Ba Lô' },
  { words: 'vip card privilege valdprivilege gmprivilege', emblems: 'imperial-crown crown queen-crown', tone: 'gold', disc: violet, title: 'Đặc Quyền' },
  {
    words: 'shop market mall buy flashbuy discount recharge charge sale pay',
    emblems: 'shop coins coins-pile open-treasure-chest',
    tone: 'gold',
    disc: amber,
    title: 'Tiên Phường',
  },
  {
    words: 'gift award reward libao redpack packet hongbao welfare',
    emblems: 'present open-treasure-chest paper-lantern',
    tone: 'red',
    disc: red,
    title: 'Phúc Lợi',
  },
  { words: 'rank top paihang', emblems: 'trophy-cup laurels-trophy laurel-crown', tone: 'gold', disc: amber, title: 'Xếp Hạng' },
  {
    words: 'xianmeng guild bang union team friend',
    emblems: 'temple-gate flying-flag three-friends vertical-banner',
    tone: 'jade',
    disc: jade,
    title: 'Tiên Minh',
  },
  {
    words: 'realm jingjie reincarnation divinity shengjie rebirth',
    emblems: 'meditation lotus sun-radiations heaven-gate',
    tone: 'gold',
    disc: violet,
    title: 'Cảnh Giới',
  },
  {
    words: 'tower duplicate dup trial exptest road fengshenroad',
    emblems: 'pagoda dungeon-gate temple-door',
    tone: 'violet',
    disc: violet,
    title: 'Thí Luyện',
  },
  { words: 'tree plant flower lingmai', emblems: 'bonsai-tree lotus-flower ginkgo-leaf fruit-tree', tone: 'leaf', disc: jade, title: 'Linh Mạch' },
  {
    words: 'profile user userinfo role creat creator dress waiguan hunhang huaxing hx title',
    emblems: 'robe hood wizard-face kimono',
    tone: 'jade',
    disc: jade,
    title: 'Nhân Vật',
  },
  {
    words: 'map world shanhai shanhaijing dahuang maptop mapview',
    emblems: 'treasure-map mountain-cave island compass',
    tone: 'jade',
    disc: jade,
    title: 'Sơn Hải',
  },
  { words: 'mail message chat notice', emblems: 'envelope chat-bubble scroll-quill', tone: 'blue', disc: blue, title: 'Hòm Thư' },
  { words: 'task npc guide', emblems: 'scroll-unfurled tied-scroll scroll-quill', tone: 'gold', disc: amber, title: 'Nhiệm Vụ' },
  {
    words: 'seven day daily sign calendar act activity open hall carnival festival',
    emblems: 'calendar lotus celebration-fire paper-lantern',
    tone: 'gold',
    disc: jade,
    title: 'Sự Kiện',
  },
  { words: 'draw lottery wheel xunbao hunt bwxunbao', emblems: 'compass dice-six-faces-six crystal-ball', tone: 'violet', disc: violet, title: 'Tầm Bảo' },
  { words: '', emblems: 'lotus star-swirl emerald yin-yang sun-cloud moon', tone: 'gold', disc: jade, title: 'Tiên Lộ' },
];

/** What is worn, from the wristbands on; lines of equipment with places of their own repeat the twelve. */
export const gearEmblems = [
  'bracers bracer',
  'crested-helmet samurai-helmet elf-helmet',
  'ring diamond-ring',
  'boots leather-boot',
  'power-ring swirl-ring',
  'leg-armor armor-cuisses',
  'gauntlet gloves',
  'belt-armor belt-buckles',
  'gem-necklace emerald-necklace',
  'emerald gem-pendant',
  'relic-blade winged-sword ancient-sword energy-sword',
  'armor-vest layered-armor leather-armor',
] as const;

/** What an icon shows whose id says nothing more. */
export const iconEmblems: Record<string, string> = {
  item: 'round-potion potion-ball gems scroll-unfurled emerald lotus-flower crystal-cluster feather dragon-orb ginkgo-leaf powder-bag coins tied-scroll oyster-pearl cosmic-egg present',
  skill: 'sword-array fire-dash lightning-trio flame-spin ice-shield winged-sword sword-slice wind-slap lightning-storm sun-spear dragon-breath healing-shield',
  buff: 'healing-shield armor-upgrade sword-brandish swirl-ring sun-radiations heart-shield lightning-shield',
  icon: 'lotus star-swirl yin-yang emerald',
};
