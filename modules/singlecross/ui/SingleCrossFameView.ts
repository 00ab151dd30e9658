/*
 * Lists the champions of past seasons and names the best of the last one in a line of its own. The
 * champions carry their names with them, but the others' names come from the profile logic and may
 * arrive later. The view therefore listens both for the module's refresh and for player
 * information, and `fill` rebuilds everything each time.
 */
import { ArenaEName } from '#game/arena/ArenaModule';
import { nameOf } from '#game/eventmap/nameOf';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { SingleCrossFameRenderUI } from '#layouts/singlecross/SingleCrossFameRenderUI';
import { SingleCrossFameViewUI } from '#layouts/singlecross/SingleCrossFameViewUI';
import { type Champion, singleCrossModule as module } from '../SingleCrossBattleModule';
import { SingleCrossBattleStringTable as T } from '../SingleCrossBattleStringTable';

/** The champions of past seasons, the last one first. */
export class SingleCrossFameView extends SingleCrossFameViewUI {
  private readonly rows = this.__list.of<Champion>(SingleCrossFameRender);

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ArenaEName.refresh, this.fill);
    this.listen(ModuleEvent.otherPlayerInfo, this.fill);
    this.fill();
  }

  private fill(): void {
    // Ids whose information is not there yet are left out, and the rest keep their order.
    const names = module.lastTop.flatMap((id) => {
      const info = Logics.profileLogic.otherPlayerBaseInfo[id];
      return info ? nameOf({ id, name: info.szName }) : [];
    });
    // The sort works on a copy, so the module's map is left as it is.
    this.rows.array = [...module.champions.values()].sort((a, b) => b.season - a.season);
    this.__labLast.text = names.length ? StringUtils.format(T.lastTop, names.join(', ')) : '';
    this.__labNone.visible = !module.champions.size;
    this.__labNone.text = T.noFame;
  }
}

/**
 * Draws one champion from its own record, so it need not wait for any profile.
 */
export class SingleCrossFameRender extends SingleCrossFameRenderUI<Champion> {
  override draw(): void {
    super.draw();
    const { season, playerId, name, score } = this.dataSource;
    this.__labSeason.text = StringUtils.format(T.champion, season);
    this.__labName.text = nameOf({ id: playerId, name });
    this.__labScore.text = StringUtils.format(T.score, digits(score));
  }
}
