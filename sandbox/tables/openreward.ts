/*
 * Turns an ordered list of functions into preview rows. The place in the list gives both id and
 * rank, so a row put in the middle renumbers all that follow; a new one at the end leaves the
 * others as they are. Awards are texts of an item id and a number.
 */
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import type { previews } from '#modules/foreshow/FunOpenModule';
import { treasureItems } from '../treasures';
import type { RowFor, Rows } from './Tables';

/**
 * Stands in the awards as an item id like the three below, so 20 of it is written '5*20'.
 */
const knb = 5;
const strengthStone = 980000715;
const expPill = 960000010;
const skillBook = 960000700;

/** Functions that are told of before they open, in the order in which they do. */
const list: readonly (readonly [disid: number, icon: string, award: string, desc: string])[] = [
  [Fun.SKILL_BASE, 'kynang', `${skillBook}*10`, 'Học chiêu thức mới và nâng cấp chiêu đã biết.'],
  [Fun.FRIENDS, 'haohuu', `${knb}*20`, 'Kết giao đạo hữu, trò chuyện và gửi quà.'],
  [Fun.FORGE_BASE, 'luyenkhi', `${strengthStone}*10`, 'Cường hóa trang bị, khảm bảo thạch.'],
  [Fun.WAIGUAN, 'ngoaihinh', `${knb}*50`, 'Cưỡi thú, mang cánh, đổi thần binh và y phục.'],
  [Fun.EQUIP_SYNTHESIS, 'hopthanh', `${strengthStone}*20`, 'Gộp trang bị cũ thành trang bị mạnh hơn.'],
  [Fun.FIGHTBOSS, 'sanboss', `${expPill}*5`, 'Săn BOSS khắp nơi, giành bảo vật hiếm.'],
  [Fun.XIANMENG, 'tienminh', `${knb}*50`, 'Cùng đồng môn dựng Tiên Minh.'],
  [Fun.FABAO_VALDOR, 'phapbao', `${treasureItems.level}*10`, 'Luyện Pháp Bảo hộ thân.'],
  [Fun.MOXIU, 'canhgioi', `${expPill}*10`, 'Tu luyện đột phá cảnh giới.'],
  [Fun.GOD_ANIMAL, 'thanthu', `${knb}*80`, 'Thần Thú theo cùng chiến đấu.'],
  [Fun.HUAN_HUA, 'hoahinh', `${knb}*80`, 'Khoác lên hình dáng mới.'],
  [Fun.KERUN, 'dithu', `${strengthStone}*50`, 'Thu phục Dị Thú trong thiên hạ.'],
  [Fun.REINCARNATION, 'chuyensinh', `${knb}*100`, 'Chuyển sinh, phá giới hạn bản thân.'],
];

/**
 * Places count from 1: FRIENDS, second in the list, becomes row 2 with rank 2, icon 'img_haohuu'
 * and award1 '5*20'.
 */
export const rows: Rows<RowFor<typeof previews>> = Object.fromEntries(
  list.map(([disid, icon, award1, desc1], i) => [i + 1, { id: i + 1, disid, rank: i + 1, icon: `img_${icon}`, award1, desc1 }]),
);
