import { functionId, type FunctionKey, GameFunNumber } from '#game/data/GameFunNumber';
import { FUNNAME } from '#game/mainscreen/DistributeStringTable';
import type { Emblem } from '../art/look/emblems';
import type { Tone } from '../art/look/pieces';
import type { Rows } from './Tables';

/** Where a function's icon stands and from when it is open. */
export interface FunctionRow {
  id: number;
  name: string;
  /** 1 activities, 2 tools, 3 main grid, 4 bubbles, 5 joint activities, 7 skill-book bubble, 8 second bubbles, 9 left; else no icon. */
  field: number;
  system: number;
  openstring: string;
  /** 1 role level, 2 realm, 3 rebirth, 6 finished task. */
  opentype: number;
  openparam: number;
  opentype1: number;
  openparam1: number;
  opentype2: number;
  opentype3: number;
  openparam3: number;
  seasontime: string;
  isdirect: number;
  viewparam: number;
  error: string;
  owner: number;
  ascription: number;
  link: number;
  activitytime: number;
  /** What the host paints as its icon. */
  emblem?: Emblem;
  tone?: string;
}

/**
 * Where icons stand. The screen has room for some fourteen large ones at the top and twenty small ones below, so what is
 * not opened every day stands together with its like: from the second on behind one icon.
 */
const places = {
  none: { field: 0 },
  /** At the top, an icon of its own: for windows that hold much, such as the boss hall or the shop. */
  activities: { field: 1 },
  /** Events of some days. A new role meets them one after another: each has a level of its own, of which a few come in the first hours. */
  festivals: { field: 1, owner: GameFunNumber.NEWISLANDCOLLECTION },
  /** Dungeons, towers, lands of several servers. */
  trials: { field: 1, owner: GameFunNumber.SHI_LIAN_DA_TING },
  /** What is sold for money, and for a time. */
  offers: { field: 1, owner: GameFunNumber.OFFERS },
  /** What is given for nothing. */
  gifts: { field: 1, owner: GameFunNumber.GIFTS },
  /** The player's own things, at the right end of the lower bar. */
  tools: { field: 2 },
  /** Small, in the lower bar: what the player grows. */
  grid: { field: 3 },
  looks: { field: 3, owner: GameFunNumber.LOOKS },
  beasts: { field: 3, owner: GameFunNumber.BEASTS },
  left: { field: 9 },
} satisfies Record<string, { field: number; owner?: number }>;

/** How players see a function. */
export interface FunctionFacts extends Partial<FunctionRow> {
  name: string;
  /** Where its icon stands. */
  place?: keyof typeof places;
  /** From this level on it is open. */
  level?: number;
  /** Or once this task is done, which the player is told by its name. */
  after?: readonly [task: number, name: string];
  icon?: readonly [emblem: Emblem, tone: Tone];
  /** Its opening is shown with a light. */
  celebrated?: boolean;
}
export type Functions = Partial<Record<FunctionKey, FunctionFacts>>;

/** Functions of the main screen: its own and those that gather others. What a feature tells in its file in `sandbox/features/` holds over these. */
const general: Functions = {
  CROSSSERVER3v3: { name: 'Luận Kiếm', level: 60 },
  PACKAGE_BASE: { name: 'Ba Lô', place: 'tools', icon: ['knapsack', 'gold'] },
  SKILL_BASE: { name: 'Kỹ Năng', place: 'tools', level: 3, icon: ['spell-book', 'violet'] },
  FORGE_BASE: { name: 'Lò Rèn', place: 'tools', level: 10, icon: ['anvil-impact', 'steel'], celebrated: true },
  XIANMENG: { name: 'Tiên Minh', place: 'tools', level: 25, icon: ['temple-gate', 'jade'] },
  VIP_BASE: { name: 'VIP', place: 'activities', icon: ['imperial-crown', 'gold'] },
  VIP_CARD: { name: 'Thẻ Đặc Quyền', place: 'activities', level: 5, icon: ['ribbon-medal', 'gold'] },
  FULIHALL: { name: 'Phúc Lợi', place: 'activities', level: 5, icon: ['present', 'red'] },
  FIGHTBOSS: { name: 'Săn BOSS', place: 'activities', level: 20, icon: ['spiked-dragon-head', 'red'] },
  BOSS_REWARD: { name: 'Thưởng BOSS', place: 'activities', level: 30, icon: ['horned-skull', 'red'] },
  TIMEACTIVITIES: { name: 'Giờ Vàng', place: 'activities', level: 30, icon: ['hourglass', 'gold'] },
  OFFERS: { name: 'Ưu Đãi', place: 'activities', icon: ['coins-pile', 'gold'] },
  GIFTS: { name: 'Quà Tặng', place: 'activities', icon: ['present', 'jade'] },
  LOOKS: { name: 'Dung Mạo', place: 'grid', icon: ['dress', 'violet'] },
  MORE: { name: 'Thêm', icon: ['up-card', 'steel'] },
  BEASTS: { name: 'Linh Thú', place: 'grid', icon: ['deer-head', 'leaf'] },
  SHI_LIAN_DA_TING: { name: 'Thí Luyện', place: 'activities', level: 18, icon: ['pagoda', 'violet'] },
  DAHUANGWORLD: { name: 'Đại Hoang', place: 'activities', level: 120, icon: ['mountain-cave', 'leaf'], celebrated: true },
  NEWISLANDCOLLECTION: { name: 'Lễ Hội', place: 'activities', icon: ['asian-lantern', 'red'] },
  FORESHOW: { name: 'Sắp Mở', place: 'left', icon: ['heaven-gate', 'blue'] },
  HUAN_HUA: { name: 'Huyễn Hóa', place: 'looks', level: 40, icon: ['fairy-wings', 'pink'] },
  GOD_ANIMAL: { name: 'Thần Thú', place: 'beasts', level: 35, icon: ['unicorn', 'blue'] },
  PUTI: { name: 'Bồ Đề', place: 'grid', level: 150, icon: ['bonsai-tree', 'leaf'], celebrated: true },
  RESOLVE_EQUIP: { name: 'Luyện Hóa', level: 10 },
  EQUIP_SYNTHESIS: { name: 'Hợp Thành', place: 'grid', level: 15, after: [4222, 'Góp Đồng'], icon: ['cauldron', 'violet'] },
  FORGE_BLESS: { name: 'Cường Hóa', level: 10 },
  FORGE_GEM: { name: 'Bảo Thạch', level: 22 },
  BOUNTYBOSS: { name: 'Treo Thưởng', level: 25 },
};

/** What players call functions that have no file in `sandbox/features/`: pages, rights and questions of other windows. */
const called: Partial<Record<keyof typeof GameFunNumber, string>> = {
  YUANSHENEQUIP_RONGHE: 'Dung Hợp Nguyên Thần I', YUANSHENEQUIP_RONGHE2: 'Dung Hợp Nguyên Thần II', YUANSHENEQUIP_RONGHE3: 'Dung Hợp Nguyên Thần III',
  YUANSHENEQUIP_RONGHE4: 'Dung Hợp Nguyên Thần IV', YUANSHENEQUIP_RONGHE5: 'Dung Hợp Nguyên Thần V', YUANSHENEQUIP_RONGHE6: 'Dung Hợp Nguyên Thần VI',
  JINSHENEQUIPBUY: 'Mua Kim Thân', EXPLICIT_FASHIONDRESS: 'Thời Trang', EXPLICIT_GODARMS: 'Thần Binh',
  HXZQ: 'Hóa Hình Chiến Kỵ', HXSB: 'Hóa Hình Thần Binh', HXZJ: 'Hóa Hình Chiến Giáp', HXSY: 'Hóa Hình Thần Dực', HXSUIT: 'Bộ Hóa Hình',
  WAIGUAN_RIDE: 'Chiến Kỵ', WAIGUAN_WEAPON: 'Thần Binh', WAIGUAN_WING: 'Thần Dực', WAIGUAN_FASHION: 'Chiến Giáp',
  SHENGJIESKILLZQ: 'Sách KN Chiến Kỵ', SHENGJIESKILLSB: 'Sách KN Thần Binh', SHENGJIESKILLZJ: 'Sách KN Chiến Giáp', SHENGJIESKILLSY: 'Sách KN Thần Dực',
  GODRIDE: 'Thần Kỵ', DEMONSOUL: 'Ma Hồn', MOSHEN: 'Ma Thần', XUEMAI1: 'Huyết Mạch',
  LIMITEDTIMEPACKAGE: 'Quà Giới Hạn', LIMITEDTIMEPACKAGE1: 'Quà Giới Hạn', LIMITEDTIMEPACKAGE2: 'Quà Giới Hạn', SPECIALGIFTBAG: 'Túi Quà Đặc Biệt',
  RESOLVE_EVOLUTION: 'Tiến Hóa', RESOLVE_SET: 'Thiết Lập Luyện Hóa', MOHUNDEITYSKILL: 'Thần Kỹ Ma Hồn', DIAMONDRECOVER_TRANSFER: 'Chuyển Trang Bị',
  SHOUCHONGHAOLI: 'Quà Nạp Đầu', DABAOBI: 'Nạp KNB', RECHARGE1: 'Quà Nạp', RECHARGELC: 'Quà Nạp Liên Tục', SECONDRECHARGE: 'Ưu Đãi Đặc Biệt',
  CHAOZHILIANCHONG: 'Nạp Liên Tục', WEEKCARD: 'Thẻ Tuần',
  RAREBOSS: 'BOSS Quý Hiếm', WEAPONBOSS: 'BOSS Thần Binh', SHOUSHIBOSS: 'BOSS Trang Sức', DIAMONDRARE: 'Đào Báu', XIUXIANBOSS: 'BOSS Tu Tiên',
  HEAVENVLEQUIP: 'Thức Tỉnh Valdor', DAHUANGCROSSSERVER: 'Chiến Trường LSV', SHENGSHOUDIAN7: 'Quà Khiêu Chiến',
  EXPDUPLICATE: 'Bãi Luyện Công', DUPLICATEFOREST: 'Rừng Rậm', DRAGONPALACE: 'Long Cung', FENGSHENROAD: 'Đường Phong Thần', TRIALHALL_YU: 'Điện Thí Luyện',
  SECRETBOTTLE: 'Bí Cảnh', EXPBOTTLE: 'Bình EXP', GETLOSSEXP: 'Tìm Lại EXP', FOURSEASON: 'Bốn Mùa', FOURSEASON_STEP: 'Bốn Mùa',
  XIANMENG_SLAYTHEDRAGON: 'Đồ Long', PRIVATECHAT: 'Trò Chuyện Riêng', BENCHAT: 'Kênh Thế Giới', JIECHAT: 'Kênh Hiện Tại', CHATGATHER: 'Trò Chuyện',
  MOXIUTASK: 'Nhiệm Vụ Cảnh Giới', MOXIUTITLE: 'Hàm Tước Ma Tôn', MOXIUTALENT: 'Thiên Phú', MOZUNROAD: 'Ma Tôn Lộ', DAOHANGTITLE: 'Hàm Tước', DEVOUR: 'Thôn Phệ Ma Vật',
  ACTIVE_TASK: 'Việc Hằng Ngày', MAINTASK: 'Nhiệm Vụ Chính', HINTMINI: 'Gợi Ý', REMINDETIPS: 'Nhắc Nhở', GONGGAO: 'Thông Báo', LOGINREWARDS: 'Quà Đăng Nhập',
  FSACTIVITYRANK: 'Hạng Phong Thần', SHENQIGIFTS: 'Quà Thần Khởi', FABAO: 'Pháp Bảo',
};

/** The rows of functions. Those of which nothing is said are open from the start and have no icon of their own. */
export function functionRows(functions: Functions): Rows<FunctionRow> {
  return Object.fromEntries(Object.entries(functions as Readonly<Record<string, FunctionFacts>>).map(([key, facts]) => {
    const { name, place = 'none', level = 1, after, icon: [emblem, tone] = [], celebrated, ...more } = facts;
    const id = functionId(key);
    const { field, owner = 0 }: { field: number; owner?: number } = places[place];
    const row: FunctionRow = {
      id, name, field, system: 0, openstring: '', opentype: 1, openparam: level, opentype1: 0, openparam1: 0, opentype2: 0, opentype3: 0, openparam3: 0, seasontime: '',
      // A few have pictures of their name.
      isdirect: FUNNAME[id] && level > 1 ? 1 : celebrated ? 2 : 0,
      viewparam: field === places.grid.field ? Math.max(1, level - 10) : 0, error: `Cấp ${level} mở`, owner, ascription: 0, link: 0, activitytime: 0, emblem, tone,
      ...(after && { opentype: 6, openparam: after[0], error: `Hoàn thành nhiệm vụ ${after[1]} để mở` }), ...more,
    };
    return [id, row];
  }));
}

const unsaid: Functions = Object.fromEntries(Object.entries(GameFunNumber).filter(([, id]) => id > 0).map(([key]) => [key, { name: called[key as keyof typeof called] ?? key }]));

export const rows = functionRows({ ...unsaid, ...general });
