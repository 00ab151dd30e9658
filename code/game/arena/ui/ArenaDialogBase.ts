/*
 * Draws the window of one arena from the state that its `ArenaModule` holds, and passes presses
 * back to that module. On opening it asks for the ranking of the first three; the records fill
 * `first`, and details of unknown players are requested one by one, so names can stand there
 * before figures do. Changes of the arena run through `update`, rankings and player details
 * through `showFirst`, and a timer refreshes the season line and the match button each second.
 */
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { type Figure, ownRole, Showcase } from '#game/looks/Showcase';
import { ModuleEvent } from '#game/ModuleEvent';
import { nameOf } from '#game/eventmap/nameOf';
import type { RankRecord } from '#game/net/FeatureRecords';
import { DialogUtils } from '#game/module/DialogUtils';
import type { HubOpening } from '#game/module/hub';
import { openShared } from '#game/module/screens';
import { digits } from '#game/utils/StringsCommonUtils';
import { showReady } from '#game/ui/buttonLooks';
import { roleFigure } from '#game/ui/rank/RankView';
import type { SceneName } from '#game/ui/scenery';
import { SingleCrossBattleDialogUI } from '#layouts/singlecross/SingleCrossBattleDialogUI';
import { ArenaEName, type ArenaModule, progressOf } from '../ArenaModule';

/** Where the first three stand, by place. */
const steps = [{ x: 330, y: 236, size: 0.98 }, { x: 132, y: 278, size: 0.88 }, { x: 528, y: 278, size: 0.88 }];
const NOBODY = 'Chờ người đến';

/** The window of an arena: the first three, the own grade, and the ways to fights, prizes and rankings. */
export abstract class ArenaDialogBase extends SingleCrossBattleDialogUI {
  protected abstract readonly arena: ArenaModule;
  /** Where its fights are fought. */
  protected readonly place: SceneName = 'arena';
  override _need3D = true;
  /** It opens again after a fight, and leaves the queue for the next one in view. */
  override _toTop = false;
  /**
   * Index 0 is the first place; a place that no record has filled is undefined.
   */
  private readonly first: (RankRecord | undefined)[] = [];
  private podium: readonly Showcase[] = [];

  protected override onEnable(): void {
    super.onEnable();
    const { arena } = this;
    const { fun, prizes, ranking: { type, crossKind = 0 } } = arena.form;
    // Records of an earlier opening must not stand on the steps until the new answer comes.
    this.first.length = 0;
    this.__frame.title = functionTable.row(fun)?.name ?? '';
    this.__scene.skin = `scene/${this.place}.jpg`;
    if (this._scene3D) this._scene3D.mouseEnabled = false;
    this.podium = steps.map(({ x, y, size }) => new Showcase(this._scene3D, x, y, size));
    this.whileShown(() => this.podium.forEach((showcase) => showcase.clear()));
    this.listen(ArenaEName.refresh, (changed) => { if (changed === fun) this.keepDrawn(this.update); });
    this.listen(ModuleEvent.rank_info, (changed, records) => { if (changed === type) this.onRanking(records); });
    this.listen(ModuleEvent.otherPlayerInfo, ({ playerId }) => { if (this.first.some((one) => one?.idKey === playerId)) this.showFirst(); });
    this.onClick(this.__btnmatch, () => arena.match());
    this.onClick(this.__btnaward, () => DialogUtils.show(prizes));
    // The ranking page follows directly after the pages of the occasions, so their count is its
    // index: 2 with the daily and grade prizes alone, 3 with a further occasion.
    this.onClick(this.__btnrank, () =>
      DialogUtils.show(prizes, { page: arena.prizes.pages[arena.occasions.length] } satisfies HubOpening),
    );
    this.onClick(this.__btnrule, () => openShared('CommonRuleDialog', arena.rules));
    // Asked for once the listeners above are in place, so that the answer finds them.
    Logics.rankLogic.requestRankData(type, 1, steps.length, crossKind);
    this.showFirst();
    this.keepDrawn(this.update);
    this.every(1000, () => {
      this.__lablefttime.text = arena.seasonText;
      showReady(this.__btnmatch, !arena.matchRefusal());
    });
  }

  /**
   * For a grade from 100 to 199, a score of 150 fills 50/99 of the bar and reads 150 of 200. In
   * the highest grade there is no next one, and the score stands alone.
   */
  update(): void {
    const { grades, score, grade, gradePicture, leftText, hasPrize } = this.arena;
    const { share, next } = progressOf(grades, score);
    this.__labgrade.text = grade?.name ?? '';
    this.__imgrankbg.skin = gradePicture;
    this.__imgprogress.value = share;
    this.__labprogress.text = next === undefined ? digits(score) : `${digits(score)}/${digits(next)}`;
    this.__lableft.innerHTML = leftText;
    this.__bubbleaward.visible = hasPrize;
  }

  private onRanking(records: readonly RankRecord[]): void {
    for (const record of records) {
      if (record.rankNo > steps.length) continue;
      this.first[record.rankNo - 1] = record;
      // Once `otherPlayerInfo` tells of this player, the steps are drawn again with the figure.
      if (!Logics.profileLogic.otherPlayerBaseInfo[record.idKey]) Logics.profileLogic.requestStranger(record.idKey);
    }
    this.showFirst();
  }

  /** Every player stands on the step of his place, whoever else is still to come. */
  private showFirst(): void {
    [this.__labplayer1, this.__labplayer2, this.__labplayer3].forEach((label, i) => {
      const record = this.first[i];
      const info = record && Logics.profileLogic.otherPlayerBaseInfo[record.idKey];
      label.text = record ? nameOf({ id: record.idKey, name: record.name }) : NOBODY;
      // This method runs again for each answer, so the former figure goes before another is shown.
      this.podium[i].clear();
      // Known details give that player's figure, a record without details gives none yet, and a
      // free place gets `ownRole`.
      const figure: Figure | undefined = info ? roleFigure(info) : record ? undefined : ownRole;
      // Until at least one record is there, the steps stay empty, `ownRole` included.
      if (figure && this.first.some(Boolean)) this.podium[i].show(figure);
    });
  }
}
