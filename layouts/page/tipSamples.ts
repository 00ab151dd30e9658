import { Game } from '#game/Game';
import { EquipPartInfo } from '#game/items/EquipPartInfo';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { familySamples, type FamilySample } from '../../sandbox/familySamples';
import { lookPellets } from '../../sandbox/tables/itemtype.pills';

interface TableModule {
  rows: Record<string, object> | ((...values: never[]) => unknown);
}

// Those that are made from maps, or read files, are none of the items'. Test runs keep a translated file unless `glob(` stands in it, so its type stands at the end.
const tableFiles = () =>
  import.meta.glob(['../../sandbox/tables/*.ts', '!../../sandbox/tables/{Tables,Tables.test,dirtyWords}.ts'], { eager: true }) as Record<string, TableModule>;

/** The local host's tables, for pages and tests without a host. */
export function hostTables(): Record<string, Record<string, object>> {
  const tables: Record<string, Record<string, object>> = {};
  for (const [path, { rows }] of Object.entries(tableFiles()).sort(([a], [b]) => a.length - b.length)) {
    if (typeof rows === 'object') Object.assign((tables[/(\w+)(\.\w+)?\.ts$/.exec(path)![1]] ??= {}), rows);
  }
  return tables;
}

/** One item of each family, and a role that has grown in everything that they tell of. The tables must be there. */
export function tipSamples(): Item[] {
  const { commonLogic, partLogic } = Logics;
  Object.assign(commonLogic, {
    waiguanComPellet: lookPellets.common,
    waiguanGodPellet: lookPellets.divine,
    waiGuanUpInfo: [{ star: 12, fightPower: 0, pelletArr: [6, 1] }],
    waiGuanEquipPosInfo: { 0: { startPos: 40, endPos: 45 } },
    kerunPelletNum: 5,
    fabaoPelletNum: 1,
    realmMedecine: 3,
    jinShenInfo: { qPellelt: 4 },
    legendPillPellet: { 980006801: 3 },
    minikerunEquipPill: [4, 2, 3],
    snakeEquipPill: 2,
    skyPelletCount: 7,
    throughPelletCount: 8,
    bawangBadge: 9,
    fengShenEquipPill: [11, 12, 13, 14],
    shanhaiPillUseNum: [0, 0, 0, 4],
    shanhaiPillId: [980007004, 980007005, 980007006, 980007007],
    dragonRingType: { 1: { star: 4, castLev: 2 } },
    zodiacBlessLev: { 1: 3, 2: 1 },
    snakeEquipSkillLev: [1, 3],
  });
  partLogic.getEquipPart = (position) => Object.assign(new EquipPartInfo(position), { param1: 5, param2: 2 });
  Game.player.level = 120;
  return Object.values(familySamples).map(itemOf);
}

function itemOf({ type, screen = 0 }: FamilySample): Item {
  const item = Item.fromTypeId(type);
  Object.assign(item, { param1: screen, position: item.equipposition, bless: 4, bless2: 2, shenqiPro: { 1: 10, 2: 4 }, shenqiProisMax: { 1: 1 } });
  Logics.commonLogic.yuanshenInfo[item.position] = { degree: 3 };
  return item;
}
