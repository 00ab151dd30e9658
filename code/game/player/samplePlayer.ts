import { assign } from '#engine/assign';
import { Item } from '#game/items/Item';
import { ItemEquipContainer } from '#game/items/ItemEquipContainer';
import { Logics } from '#game/Logics';
import { MAIN } from '#game/looks/treasures';
import { otherBaseInfo, otherLooks } from '#game/net/OtherRecords';

/** For tests and pages of samples: all is told of another player who has come far, and wears what the player himself does. Gives back his id. */
export function samplePlayer(): number {
  const playerId = 7;
  const worn = new ItemEquipContainer();
  for (const { itemTypeId, position } of Logics.itemLogic.itemEquip.all) worn.put(assign(Item.fromTypeId(itemTypeId, 1), { position, ownerid: playerId }));
  assign(Logics.itemLogic, { otherItemEquip: { [playerId]: worn } });
  const treasure = { type: MAIN, step: 3, star: 0, skillLevels: [1, 0, 1] };
  assign(Logics.profileLogic, {
    otherPlayerBaseInfo: {
      [playerId]: otherBaseInfo.make({
        playerId, szName: 'Mộc Thanh Y', gangName: 'LạcHồng', prof: 11, level: 930, moXiuLev: 6, fightPower: 1_284_000, atk: 71_200, def: 52_300, life: 834_000,
      }),
    },
    getOtherTreasures: () => ({ unRealType: MAIN, step: 3, pelletnum: 4, info: { [MAIN]: treasure, 2: { ...treasure, type: 2, step: 5, star: 4 } } }),
    getOtherBeasts: () => ({
      unRealType: 102,
      usPelletNum: 6,
      kerunPower: 900,
      info: { 101: { star: 23, degree: 3, skilllev: 2 }, 102: { star: 14, degree: 2, skilllev: 1 } },
    }),
    getotherPlayerSkin: () => ({
      1: otherLooks.make({
        playerId,
        kind: 1,
        usStar: 24,
        usPellet1: 8,
        usPellet2: 5,
        magicActive: true,
        looks: [
          { type: 101, star: 2 },
          { type: 103, star: 0 },
        ],
      }),
    }),
  });
  return playerId;
}

/** How a page of gear stands where it shows that of another player. */
export const theirGear = { 'of another player': () => ({ data: { owner: samplePlayer() } }) };
