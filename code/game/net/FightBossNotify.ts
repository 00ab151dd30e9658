/*
 * Creates the event names for boss news once, when the module loads, and ties each to the tuple of
 * arguments that goes with it. The type parameter exists only at compile time, so a changed tuple
 * has to be matched wherever the name is raised or heard.
 */
import { CoreEName } from '#core/EName';
import type { BossNumbers, BossTime } from './BossRecords';

/**
 * One line of a ranking, spread into several events. Order counts: in `[...Row, bossType]` the
 * extra value is the fifth argument, so a field added here would push it to sixth.
 */
type Row = [name: string, score: number, rank: number, playerId: number];

/** What the bosses' command tells the boss screens and event maps. */
export const FightBossNotify = {
  /** When bosses return, and who has killed them; raised before the times are stored. */
  MONSTERINFO: CoreEName.getNext<[bosses: readonly BossTime[]]>(),
  CROSSBOSSREFRESH: CoreEName.getNext(),
  DAMAGERANKINFO: CoreEName.getNext<[...Row, bossType: number]>(),
  DAMAGERANKINFOMINE: CoreEName.getNext<Row>(),
  MOZUNBOSSROLEINFO: CoreEName.getNext<Row>(),
  MOZUNBOSSXIANMENGINFO: CoreEName.getNext<Row>(),
  BATTLE_ACTION_CAMPWARFARE: CoreEName.getNext<[...Row, kind: number]>(),
  BATTLE_ACTION_SLAYTHEDRAGON: CoreEName.getNext<[...Row, act: number]>(),
  SHENGSDIAN: CoreEName.getNext<[value: number, offset: number, text: string]>(),
  SHENGSHOUBOSSAWARD: CoreEName.getNext<[text: string]>(),
  SHENGSHOUBOSSNEWAWARD: CoreEName.getNext<[text: string]>(),
  SHENGSHOUBOSSREFRESH: CoreEName.getNext(),
  BOSSPRIZE: CoreEName.getNext<[prize: BossNumbers]>(),
  XIUXIANTIME: CoreEName.getNext<[time: BossNumbers]>(),
  BOSSSTATUS: CoreEName.getNext<[status: BossNumbers]>(),
  BOSSLIFE: CoreEName.getNext<[monsterId: number, life: number, maxLife: number]>(),
  OWNERCHANGE: CoreEName.getNext<[mapId: number, monsterType: number, playerId: number, name: string]>(),
};
