import { Common } from '#game/Common';
import { placeTrace } from '#game/dungeon/ui/onMap';
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';
import { showRewards } from '#game/ui/cell/showRewards';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { EventRankRenderUI } from '#layouts/eventmap/EventRankRenderUI';
import { EventTraceViewUI } from '#layouts/eventmap/EventTraceViewUI';
import { type EventMap, EventMapEName, type Standing } from '../EventMap';
import { EventStringTable as T } from '../EventStringTable';
import { nameOf } from '../nameOf';

const TOP = 48;
const GAP = 8;
const MOST_PRIZES = 2;

interface Place {
  rank: number;
  row: Standing | undefined;
}

/** The panel on an event's map. Events that have more to tell extend it, or say it in their `words`. */
export class EventTraceView extends EventTraceViewUI {
  eventMap: EventMap | undefined;
  private readonly ranks = this.__listRank.of(EventRankRender);

  protected override onEnable(): void {
    super.onEnable();
    placeTrace(this);
    this.whileShown(() => this.ranks.release());
    this.onClick(this.__btnGoal, () => this.eventMap?.form.goal?.());
    this.onClick(this.__btnClaim, () => this.eventMap?.claim());
    this.listen(EventMapEName.changed, this.fill);
    this.keepDrawn(this.fill);
    this.every(1000, this.tick);
  }

  private fill(): void {
    const { eventMap: event } = this;
    if (!event) return;
    const { form: { goal, rankings, words }, nextPrize: prize, mine } = event;
    this.__labName.text = mapTable.row(Logics.mapLogic.mapId)?.name ?? '';
    this.__labWords.innerHTML = words?.() ?? '';
    this.__labWords.visible = words !== undefined;
    this.__boxRank.visible = rankings !== undefined;
    if (rankings) {
      this.ranks.array = event.best().map((row, i) => ({ rank: i + 1, row }));
      this.__labMine.text = mine?.rank ? `${mine.rank}. ${mine.name} · ${StringUtils.formatScore(mine.score)}` : T.unranked;
    }
    this.__boxPrize.visible = event.form.prizes !== undefined;
    this.__labPrize.text = !prize ? T.noPrizes : prize.isTaken ? T.prizesTaken : `${StringUtils.format(T.prize, prize.points)} · ${StringUtils.format(T.points, event.points)}`;
    showRewards(this.__listPrize, prize?.rewards.slice(0, MOST_PRIZES) ?? []);
    this.__btnClaim.visible = prize !== undefined && !prize.isTaken;
    this.__btnClaim.disabled = !prize?.isReached;
    this.__tisp.visible = Boolean(prize?.isReached && !prize.isTaken);
    this.__btnGoal.visible = goal !== undefined;
    this.arrange();
    this.tick();
  }

  /** What the event has stands one below the other. */
  private arrange(): void {
    let y = TOP;
    for (const part of [this.__labTime, this.__labWords, this.__boxRank, this.__boxPrize, this.__btnGoal]) {
      if (!part.visible) continue;
      part.y = y;
      y += part.height + GAP;
    }
    this.__back.height = this.height = y + GAP;
  }

  private tick(): void {
    const left = (this.eventMap?.endsAtMs ?? 0) - Common.timMgr.serverTime;
    this.__labTime.text = left > 0 ? StringUtils.format(T.left, TimeUtils.formatTimeSec(Math.ceil(left / 1000))) : T.waits;
  }
}

export class EventRankRender extends EventRankRenderUI<Place> {
  override draw(): void {
    super.draw();
    const { rank, row } = this.dataSource;
    this.__labRank.text = `${rank}`;
    this.__labName.text = row ? nameOf(row) : T.nobody;
    this.__labScore.text = row ? StringUtils.formatScore(row.score) : '';
  }
}
