import { MapIdConst as M } from '#game/map/MapIdConst';
import { places } from './map';

/** Where players meet to fight. */
export const rows = places({
  [M.CROSSSERVER3V3]: { name: 'Luận Kiếm Đài', level: 1, ground: 19 },
  [M.SINGLE_CROSSBATTLE_MAP]: { name: 'Đơn Đấu Đài', level: 1, ground: 'arena' },
  [M.WESTERNHEAVEN_MAP]: { name: 'Đèo Cướp Tiêu', level: 1, ground: 'pass' },
  [M.TEMPORALMINE_MAP]: { name: 'Hầm Lam Tinh', level: 1, ground: 'mine' },
});
