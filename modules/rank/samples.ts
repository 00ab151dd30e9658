import { assign } from '#engine/assign';
import { Item } from '#game/items/Item';
import { ItemEquipContainer } from '#game/items/ItemEquipContainer';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { Logics } from '#game/Logics';
import { gradeRanking } from '#game/looks/grades';
import { MAIN } from '#game/looks/treasures';
import { otherBaseInfo, otherLooks } from '#game/net/OtherRecords';
import { sampleRanking } from '#game/rank/sampleRanking';
import type { ScreenStates } from '#game/ui/screenSamples';

const HE = 7;

/** All that is told of another player who has come far. */
function tellOfHim(): void {
  const info = otherBaseInfo.make({
    playerId: HE, szName: 'Mộc Thanh Y', gangName: 'LạcHồng', prof: 11, level: 930, moXiuLev: 6, fightPower: 1_284_000, atk: 71_200, def: 52_300, life: 834_000,
  });
  const sword = assign(Item.fromTypeId(137_400_001, 1), { position: P.ITEMPOSITION_WEAPON, ownerid: HE });
  const worn = new ItemEquipContainer();
  worn.put(sword);
  const treasure = { type: MAIN, step: 3, star: 0, skillLevels: [2, 0, 1] };
  assign(Logics.itemLogic, { otherItemEquip: { [HE]: worn } });
  assign(Logics.profileLogic, {
    otherPlayerBaseInfo: { [HE]: info },
    getOtherTreasures: () => ({ unRealType: MAIN, step: 3, pelletnum: 4, info: { [MAIN]: treasure, 2: { ...treasure, type: 2, step: 5, star: 4 } } }),
    getOtherBeasts: () => ({
      unRealType: 102,
      usPelletNum: 6,
      kerunPower: 900,
      info: { 101: { star: 23, degree: 3, skilllev: 2 }, 102: { star: 14, degree: 2, skilllev: 1 } },
    }),
    getotherPlayerSkin: () => ({
      1: otherLooks.make({
        playerId: HE,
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
}

const ofHim = { 'he has come far': () => { tellOfHim(); return HE; } };
const hisPage = { 'he has come far': () => { tellOfHim(); return { data: { owner: HE } }; } };
const ranked = (type: number) => ({ 'two stand there': () => { sampleRanking(); tellOfHim(); return { data: { type } }; } });

/** How else its screens may stand. */
export const states: ScreenStates = {
  RankProfileDialog: ofHim, RankMiFaDialog: ofHim, RankSkinDialog: ofHim, RankMiniKerunDialog: ofHim,
  RankProfilePropertyView: { 'he has come far': () => { tellOfHim(); return { data: HE }; } },
  RankFabaoView: hisPage, RankKerunView: hisPage, RankWaiGuanUpView: hisPage,
  RankBaseView: ranked(101), RankDemonSoulView: ranked(104), RankWaiGuanEquipView: ranked(gradeRanking(1)),
};
