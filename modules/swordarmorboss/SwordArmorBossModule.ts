import type { BossRow } from '#game/actors/actorTables';
import { BaseFightBossLogic, bossesOf } from '#game/boss/BaseFightBossLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { num, table } from '#game/data/table';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import type { BossTime } from '#game/net/BossRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { StringUtils } from '#game/utils/StringUtils';
import { SwordArmorBossStingTable as T } from './SwordArmorBossStingTable';

/** Stronger bosses that stand in the places of others, by their own type. */
export const grown = table('levupbossid', { id: num, configbossid: num });

const SORT = 103;
/** Behind the fourteenth layer lie the ruins, to which the assistant does not go. */
export const NORMAL_LAYERS = 14;
const [HELPED, ALONE] = [0, -1];

const layerOf = ({ number = 0 }: BossRow): number => Math.floor(number / 100);

/** The temple of swords and armour: layers that open one after the other. */
export class SwordArmorBossModule extends BaseFightBossLogic {
  /** How tired the temple makes the player. */
  pilao = 0;

  constructor() {
    super({
      fun: GameFunNumber.SWORDARMORBOSS, rows: bossesOf(SORT), order: 'layer', remembers: true,
      layers: { lists: 2, asks: (_layer, first) => [{ condition: Logics.fightBossLogic.conditionOf(first) }, { condition: first.unlockid }] },
      place: (row) => (layerOf(row) <= NORMAL_LAYERS ? HELPED : ALONE), state: () => (this.pilao ? StringUtils.format(T.tired, this.pilao) : ''),
      tells: { top: 'swordArmorBoss_curLayer', living: 'swordArmorBossAliveNum', beatable: 'swordArmorBossCanFightBossNum', ids: 'swordArmorBossInfo' },
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.swordbosspilao, (pilao) => {
      this.pilao = pilao;
      this.dataChanged();
    });
    this.listen(FightBossNotify.MONSTERINFO, this.onBosses);
  }

  /** A link of the chat leads to the first boss of a map, in the player's own layer or the one below. */
  protected override onFlyLink(mapId: number): void {
    const [row] = this.bossesOn(mapId);
    const below = row && Math.max(1, this.top) - this.layerOf(row);
    if (below === 0 || below === 1) this.enterMap(row.id);
  }

  /** In the ruins the server names each boss by the one that has grown in his place. */
  private onBosses(bosses: readonly BossTime[]): void {
    const { commonLogic } = Logics;
    for (const { monsterId, refreshTime } of bosses) {
      const row = grown.row(monsterId)?.configbossid ?? 0;
      if (!this.getBossInfo(row)) continue;
      if (commonLogic.grownBosses[row] !== monsterId) commonLogic.grownBosses = { ...commonLogic.grownBosses, [row]: monsterId };
      Common.evtMgr.dispatch(ModuleEvent.setBossRefreshTime, row, refreshTime);
    }
  }
}

export const swordArmorBossModule = new SwordArmorBossModule();
