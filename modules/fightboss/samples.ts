import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { int64 } from '#game/net/record';
import { XByteArray } from '#game/net/XByteArray';
import { MonsterSort } from '#game/story/MonsterSort';
import { samplePack, samplePublished } from '#game/ui/sampleRole';
import { type Course, type CourseWorld, sample } from '#game/ui/screenSamples';
import { fightbossModule as module } from './FightbossModules';

export const samples = { BossRefreshItemDialog: sample(() => [1, 20021]) };

const [STONE, BOSS, OTHER, RARE_BOSSES] = [11, 3_112_011, 3_112_012, 43_101];
const { refreshTicketId: ticket } = module;

/** The boss has fallen, and comes back in an hour. */
function fall({ meetMonster, later }: CourseWorld): void {
  samplePublished({ killBossTime: { [BOSS]: later(3600) } });
  const { id } = monstertype.rows().find(({ sort }) => sort === MonsterSort.tombstone)!;
  Object.assign(meetMonster(STONE, id) as object, { param: BOSS });
}

/** The server's answer to a ticket: two numbers for nothing, then what has come of it. */
function answer(result: number): void {
  const body = new XByteArray();
  for (const value of [0, 0, result]) int64.write(body, value);
  body.pos = 0;
  Common.evtMgr.dispatch(ModuleEvent.noticeFlashBoss, body);
}

export const courses: Readonly<Record<string, Course>> = {
  'a boss is brought back': {
    'he comes to where a ticket counts': ({ enter }) => enter(RARE_BOSSES),
    'he has one chance': () => Common.evtMgr.dispatch(ModuleEvent.onQueryRefreshBoss, 1),
    'nobody has fallen there': ({ press }) => press('BossRefreshItemView.btn'),
    'he has no ticket': (world) => {
      samplePack();
      fall(world);
      world.press('BossRefreshItemView.btn');
    },
    'he has one': ({ press }) => {
      samplePack(Item.fromTypeId(ticket, module.refreshBossNeed));
      press('BossRefreshItemView.btn');
    },
    'he agrees, and wants no more questions': ({ press }) => {
      press('checkTips');
      press('okBtn');
    },
    'he does it once more': ({ press }) => press('BossRefreshItemView.btn'),
    'no boss of that kind can': () => answer(0),
    'the boss is back': () => answer(1),
    'his last chance is gone': ({ press }) => {
      Common.evtMgr.dispatch(ModuleEvent.onQueryRefreshBoss, 0);
      press('BossRefreshItemView.btn');
    },
    'he goes': ({ enter }) => enter(MapIdConst.MAINCITY_MAPID),
  },
  'bosses of others fall': {
    'one that counts by the day': ({ later }) => {
      samplePublished({ killBossTime: { [BOSS]: 0, [OTHER]: later(3600) } });
      Common.evtMgr.dispatch(FightBossNotify.MONSTERINFO, [BOSS, OTHER].map((monsterId) => ({ monsterId, refreshTime: later(3600) }) as never));
    },
  },
};
