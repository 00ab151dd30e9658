import { GameFunNumber } from '#game/data/GameFunNumber';
import { MapIdConst } from '#game/map/MapIdConst';
// oxlint-disable-next-line no-restricted-imports -- Canyon and mountains are one wilderness, with the same tasks at the side.
import { DaHuangEName, daHuangModule } from '#modules/dahuang/DaHuangModule';
import { WildernessLogic } from '#game/boss/WildernessLogic';

/** The mountains where dragons breathe. */
export class DaHuangLoongModule extends WildernessLogic {
  constructor() {
    super([MapIdConst.MAPID_ACTIVITY_WILDERNESSBOSSB + 1, MapIdConst.MAPID_ACTIVITY_WILDERNESSBOSSE], {
      fun: GameFunNumber.DAHUANG_LOONG,
      place: 7,
      aside: daHuangModule.form.aside,
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(DaHuangEName.refreshUi, this.dataChanged);
  }
}

export const daHuangLoongModule = new DaHuangLoongModule();
