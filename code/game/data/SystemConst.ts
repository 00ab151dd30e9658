/** Colours of the qualities and grades, and numbers that many rules share. */
export const SystemConst = {
  /** The colour of each quality. */
  SYSTEM_COLORS_STRING: [
    '#e2e2e2', '#45E100', '#54ddff', '#e477ff', '#fc9010', '#FFFF00', '#ff3d3d', '#ff5da5', '#ff3d3d', '#c28a68',
    '#FFD3A3', '#00ff00', '#838375', '#fdffde', '#fc9010', '#d1a75c', '#df9207', '#ff3d3d', '#ff3d3d', '#e477ff',
  ],
  SYSTEM_COLORS_NAME: ['白', '绿', '蓝', '紫', '橙', '金', '红', '粉', '彩', '黑', '黑金'],
  /** The rainbow quality: its names are drawn letter by letter in the colours below. */
  COLOUR_TYPE: 8,
  SYSTEM_COLOUR_STRING: ['#6bff1b', '#58d3f2', '#d360ef', '#fc9010', '#f9da5f', '#ff3d3d', '#ff5da5'],
  SYSTEM_COLOR_RED_STRING: '#ff3d3d',
  SYSTEM_COLOR_GREEN_STRING: '#01FF00',
  SYSTEM_COLOR_TEXT: ['#ff5da5', '#e477ff', '#ffea00', '#fc9010', '#54ddff', '#6bff1b', '#ff3d3d', '#a6dfff', '#ffef94', '#777777'],

  // Grade names count from 1.
  HUND_EQUIP_NAME: ['', '灵', '玄', '仙', '神', '圣', '天', '极', '皇', '尊', '帝', '祖', '魔'],
  JIUZI_EQUIP_NAME: [
    '', '蓝', '紫', '绿', '绿+1', '橙', '橙+1', '粉', '粉+1', '金', '金+1', '金+2', '红', '金+1', '金+2',
    '彩', '彩+1', '彩+2', '彩+3', '黑', '黑+1', '黑+2', '黑+3', '黑金',
  ],
  SOULCASTING_EQUIP_NAME: [
    '', '鎏金', '鎏金+1', '赤红', '赤红+1', '赤红+2', '臻彩', '臻彩+1', '臻彩+2', '臻彩+3', '臻彩+4',
    '暗黑', '暗黑+1', '暗黑+2', '暗黑+3', '暗黑+4', '黑金', '黑金+1', '黑金+2', '黑金+3', '黑金+4',
  ],

  FANGBAOZHIMAINLAND: [0, 100, 200, 400, 600, 800, 1200, 1600, 2000, 2400],
  /** Added before a scaled value is floored, so that 28.999999999999996 counts as 29. */
  SYSTEM_ATTR_CALC_OFFSET: 9e-8,
  FIRST_TASK_ID: 4000,
  /** What the player sees and hears while his life runs out. */
  RED_SCREEN_TEXTURE_NAME: 'common/img_ggdk_blood.png',
  HEART_BEAT_SOUNT_NAME: 'heartbeat',
  /** Stands for an NPC far away in the steps of a task. */
  NPCID_FARAWAY: 5,
  AUTO_TASK_LEVEL: 85,
  MAGICSORT_ALWAYS: 8,
  OTHER_ATTRIB_COUNT: 8,
  /** Separates the fields inside a chat message. */
  KEY_ESCAPE: '\u001b',

  /** A value in the colour of a quality, as rich text. */
  getColorString(value: string | number, index: number, size = 12): string {
    return `<font style='color:${SystemConst.SYSTEM_COLORS_STRING[index]};font-size:${size};'>${value}</font>`;
  },
};
