import { GameFunNumber } from '#game/data/GameFunNumber';
import { FUNNAME } from '#game/mainscreen/DistributeStringTable';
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
}

const activities = 1;
const tools = 2;
const grid = 3;
const left = 9;

type About = readonly [name: string, field?: number, level?: number];

/** The functions that players see; the others are open from the start and have no icon of their own. */
const about: Partial<Record<keyof typeof GameFunNumber, About>> = {
  PROFILE_BASE: ['Nhân Vật', tools],
  PACKAGE_BASE: ['Ba Lô', tools],
  SKILL_BASE: ['Kỹ Năng', tools, 3],
  FORGE_BASE: ['Luyện Khí', tools, 10],
  XIANMENG: ['Tiên Minh', tools, 25],
  FRIENDS: ['Hảo Hữu', tools, 5],
  SHOP: ['Tiên Phường', activities, 5],
  RANK: ['Xếp Hạng', activities, 20],
  VIP_BASE: ['VIP', activities],
  VIP_CARD: ['Thẻ Đặc Quyền', activities, 5],
  YUANBAOMONEY: ['Nạp KNB', activities],
  SHOUCHONGFULI: ['Quà Nạp Đầu', activities],
  FULIHALL: ['Phúc Lợi', activities, 5],
  DAILYSIGN: ['Điểm Danh', 0, 5],
  HUOYUE: ['Hoạt Động', activities, 15],
  FIGHTBOSS: ['Săn BOSS', activities, 20],
  BOSS_REWARD: ['Thưởng BOSS', activities, 30],
  TIMEACTIVITIES: ['Giờ Vàng', activities, 30],
  SHI_LIAN_DA_TING: ['Thí Luyện', activities, 18],
  DAHUANGWORLD: ['Đại Hoang', activities, 120],
  SHANHAIISLAND: ['Sơn Hải', activities, 200],
  SEVENDAYGIFT: ['Quà 7 Ngày', activities],
  TIMELIMITTARGET: ['Mục Tiêu Ngày', activities, 8],
  PROMOTETARGET: ['Đua Tài', activities, 12],
  FORESHOW: ['Sắp Mở', left],
  WAIGUAN: ['Ngoại Hình', grid, 12],
  HUAN_HUA: ['Hóa Hình', grid, 40],
  GOD_ANIMAL: ['Thần Thú', grid, 35],
  KERUN: ['Dị Thú', grid, 50],
  FABAO: ['Pháp Bảo', grid, 28],
  MOXIU: ['Cảnh Giới', grid, 30],
  REINCARNATION: ['Chuyển Sinh', grid, 80],
  PUTI: ['Bồ Đề', grid, 150],
  RESOLVE_EQUIP: ['Luyện Hóa', 0, 10],
  EQUIP_SYNTHESIS: ['Hợp Thành', grid, 15],
  FORGE_BLESS: ['Cường Hóa', 0, 10],
  FORGE_GEM: ['Bảo Thạch', 0, 22],
  BOUNTYBOSS: ['Treo Thưởng', 0, 25],
  ZHANMENGBOSS: ['BOSS Chiến Minh', 0, 40],
  EMAIL_BASE: ['Truyền Thư', 0],
  TEAMUP: ['Tổ Đội', 0, 10],
  AUCTIONHOUSE: ['Đấu Giá', 0, 60],
};

/** Their opening is shown with a light; a few have pictures of their name. */
const celebrated = new Set<number>([
  GameFunNumber.FRIENDS, GameFunNumber.FORGE_BASE, GameFunNumber.FABAO, GameFunNumber.MOXIU, GameFunNumber.KERUN, GameFunNumber.REINCARNATION, GameFunNumber.PUTI,
]);

export const rows: Rows<FunctionRow> = Object.fromEntries(
  (Object.entries(GameFunNumber) as [keyof typeof GameFunNumber, number][])
    .filter(([, id]) => id > 0)
    .map(([key, id]) => {
      const [name, field = 0, level = 1] = about[key] ?? [key];
      const row: FunctionRow = {
        id, name, field, system: 0, openstring: '', opentype: 1, openparam: level, opentype1: 0, openparam1: 0, opentype2: 0, opentype3: 0, openparam3: 0, seasontime: '',
        isdirect: FUNNAME[id] && level > 1 ? 1 : celebrated.has(id) ? 2 : 0, viewparam: field === grid ? Math.max(1, level - 10) : 0, error: `Cấp ${level} mở`, owner: 0, ascription: 0, link: 0, activitytime: 0,
      };
      return [id, row];
    }),
);
