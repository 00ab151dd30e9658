/*
 * Sets the daily tries, team size and helper's reward of a tower whose climbing itself is done by
 * climb. Tries are kept in one daily record with two counters, own and led. Both refusals look at
 * their sum, pays raises one of them, and progress reports them beside the floor reached.
 */
import { assign } from '#engine/assign';
import { stepId } from '#game/dungeon/dungeonTables';
import { ItemResource } from '#game/items/ItemResource';
import { HELPER_LEVEL, TOWER, TOWER_RANKING } from '#modules/tongtiantai/tower';
import { timesADay } from '../priceList';
import { climb, floorOf, moveToFloor } from '../server/climbs';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';

const today = (player: Player) => player.daily('tongtiantai', () => ({ own: 0, led: 0 }));
/**
 * One own try and one led try make 2 used; both draw on the same allowance.
 */
const used = (player: Player): number => today(player).own + today(player).led;
/** For whoever has given a try for a floor that was not his. */
const THANKS = 1000;
const noTries = 'Hôm nay đã hết lượt leo đài';

/** The tower: three tries a day, alone or with others. */
export const feature: Feature = {
  functions: {
    TONGTIANTAIMAIN: {
      name: 'Đài Thông Thiên',
      place: 'trials',
      icon: ['heaven-gate', 'gold'],
      opentype: 2,
      openparam: 1,
      error: 'Đột phá Cảnh Giới đầu tiên để mở',
    },
    TONGTIANTAI: { name: 'Đài Thông Thiên', level: 60 },
    TONGTIANTAITEAM: { name: 'Đội Leo Đài', place: 'activities', level: HELPER_LEVEL, icon: ['flying-flag', 'gold'] },
  },

  dungeons: {
    [TOWER]: climb({
      team: 3,
      refusal: (player) => (used(player) < timesADay.towerTries ? undefined : noTries),
      // Who stands on another floor may come along; only his try counts.
      helpRefusal: (player) => (used(player) < timesADay.towerTries ? undefined : noTries),
      helped: () => [{ item: ItemResource.SPECIAL_JUNGONG, num: THANKS }],
      // Raises exactly one counter per call, the one isLed picks, and does not refuse: the limit
      // has to be checked before, by the refusals above.
      pays(player, row, _times, isLed) {
        today(player)[isLed ? 'led' : 'own'] += 1;
        player.changed();
        return true;
      },
      // The && keeps floor 0 as a plain 0, so that stepId is asked only for a floor that was
      // reached.
      progress: (player) => ({ values: [floorOf(player.saved, TOWER) && stepId(TOWER, floorOf(player.saved, TOWER)), today(player).own, today(player).led] }),
    }),
  },
  ranks: { [TOWER_RANKING]: (player) => floorOf(player, TOWER) },

  cheats: {
    towerfloor: {
      about: 'số tầng Đài Thông Thiên đã vượt qua; lượt leo trở lại đầy',
      run(player, [floor = 0]) {
        assign(today(player), { own: 0, led: 0 });
        moveToFloor(player, TOWER, floor);
      },
    },
  },
};
