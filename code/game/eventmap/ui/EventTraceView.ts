import { assign } from '#engine/assign';
import { monstertype } from '#game/actors/actorTables';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { standAs } from '#game/mainscreen/screenPlan';
import { mapTable } from '#game/map/mapTables';
import { can } from '#game/shop/costs';
import { showRewards } from '#game/ui/cell/showRewards';
import { pulse } from '#game/ui/prize';
import { showIcon } from '#game/ui/showIcon';
import { StringUtils } from '#game/utils/StringUtils';
import { EventRankRenderUI } from '#layouts/eventmap/EventRankRenderUI';
import { EventTraceViewUI } from '#layouts/eventmap/EventTraceViewUI';
import { type EventMap, EventMapEName, type Standing } from '../EventMap';
import { EventStringTable as T } from '../EventStringTable';

const TOP = 48;
/** Of the ranking; on low screens it shows fewer, or the player's own place alone. */
const [MOST_RANKS, PITCH] = [5, 26];
/** Where that is too high as well, the player's place stands beside the time, and prizes are as small as the button beside them. */
const usual = { gap: 8, prize: 1, prizes: 104, claim: 36, place: { x: 6, width: 258, align: 'left' } } as const;
const tight = { gap: 5, prize: 0.8, prizes: 78, claim: 24, place: { x: 138, width: 128, align: 'right' } } as const;
const LEAST = 290;
const MOST_PRIZES = 2;
/** By place. */
const colors = ['#f9da5f', '#fb9129', '#30ff35', '#de63fc', '#56cdff'];

interface Place {
  rank: number;
  row: Standing | undefined;
  name: string;
  /** What a press on it does. */
  pick?(row: Standing): void;
}

/** The panel on an event's map. Events that have more to tell extend it, or say it in their `words`. */
export class EventTraceView extends EventTraceViewUI {
  eventMap: EventMap | undefined;
  /** Whose head is shown. */
  private head = 0;
  private readonly ranks = this.__listRank.of(EventRankRender);
  private places: Place[] = [];
  /** So high the panel may become. */
  private room = Infinity;
  private claimY = usual.claim as number;
  private endPulse: (() => void) | undefined;

  protected override onEnable(): void {
    super.onEnable();
    standAs(this, 'trace', { least: LEAST, fit: (height) => this.fit(height) });
    this.whileShown(() => this.ranks.release());
    this.whileShown(this.rest);
    this.onClick(this.__btnGoal, () => this.goals[0]?.[1]());
    this.onClick(this.__btnGoal2, () => this.goals[1]?.[1]());
    this.onClick(this.__btnInfo, () => this.eventMap?.showInfo());
    const { tabs = [] } = this.eventMap ?? {};
    this.__tabRank.labels = tabs.map(([, caption]) => caption).join(',');
    this.__tabRank.selectedIndex = tabs.length ? 0 : -1;
    this.__tabRank.selectHandler = () => this.turn();
    this.whileShown(() => (this.__tabRank.selectHandler = null));
    this.onClick(this.__btnClaim, () => this.eventMap?.claim());
    this.listen(EventMapEName.changed, this.fill);
    this.head = 0;
    this.keepDrawn(this.fill);
    this.every(1000, this.tick);
  }

  private get goals(): [caption: string, go: () => void][] { return Object.entries(this.eventMap?.form.goals ?? {}); }

  /** The ranking whose tab is chosen. */
  protected get ranking(): string | undefined { return this.eventMap?.tabs[this.__tabRank.selectedIndex]?.[0]; }

  private turn(): void {
    const { ranking } = this;
    // What cannot be looked at yet leaves the first one in view.
    if (ranking && !can(this.eventMap?.form.rankings?.[ranking].refusal?.(), 'tell')) this.__tabRank.selectedIndex = 0;
    else this.fill();
  }

  protected fill(): void {
    const { eventMap: event } = this;
    if (!event) return;
    const { form: { info, rankings, words }, nextPrize: prize } = event;
    this.__labName.text = mapTable.row(Logics.mapLogic.mapId)?.name ?? '';
    this.__btnInfo.visible = info !== undefined;
    this.__labWords.innerHTML = words?.() ?? '';
    this.__labWords.visible = this.__labWords.innerHTML !== '';
    this.__labWords.height = this.__labWords.contextHeight;
    this.__boxRank.visible = rankings !== undefined;
    if (rankings) {
      const { ranking = Object.keys(rankings)[0] } = this;
      const { pick } = rankings[ranking];
      this.places = event.best(ranking).map((row, i) => ({ rank: i + 1, row, name: row ? event.called(ranking, row) : T.unknown, pick }));
    }
    this.showBoss();
    this.__boxPrize.visible = event.form.prizes !== undefined;
    this.__labPrize.text = !prize
      ? T.noPrizes
      : prize.isTaken
        ? T.prizesTaken
        : `${StringUtils.format(T.prize, prize.points)} · ${StringUtils.format(T.points, event.points)}`;
    showRewards(this.__listPrize, prize?.rewards.slice(0, MOST_PRIZES) ?? []);
    this.__btnClaim.visible = prize !== undefined && !prize.isTaken;
    this.__btnClaim.disabled = !prize?.isReached;
    this.__tisp.visible = Boolean(prize?.isReached && !prize.isTaken);
    const { goals } = this;
    this.__boxGoals.visible = goals.length > 0;
    [this.__btnGoal, this.__btnGoal2].forEach((button, i) => {
      button.visible = goals[i] !== undefined;
      button.label = goals[i]?.[0] ?? '';
      // One alone has room for long words.
      button.width = goals.length > 1 ? 133 : 190;
      button.x = goals.length > 1 ? 137 * i : 40;
    });
    this.arrange();
    this.tick();
  }

  private showBoss(): void {
    const boss = this.eventMap?.form.boss?.();
    this.__boxBoss.visible = boss !== undefined;
    if (!boss) return;
    const row = monstertype.row(boss.type);
    if (this.head !== boss.type) showIcon(this.__imgHead, 'monsterhead', row?.rid ?? 0);
    this.head = boss.type;
    const share = boss.maxLife ? boss.life / boss.maxLife : 0;
    this.__labBoss.text = row?.name ?? '';
    this.__barLife.value = share;
    this.__labLife.text = StringUtils.format(T.life, Math.floor(100 * share));
  }

  private fit(room: number): void {
    if (this.room === room) return;
    this.room = room;
    this.arrange();
  }

  private arrange(): void {
    let ranks = MOST_RANKS;
    while (this.stack(ranks) > this.room && this.__boxRank.visible && ranks > 0) ranks -= 1;
    let height = this.stack(ranks);
    const isTight = height > this.room;
    if (isTight) height = this.stack(0, tight);
    this.callToClaim((isTight ? tight : usual).claim);
    this.__back.height = this.height = height;
    // No more than there is room for: the arrow of a list that goes on would cover a name.
    this.ranks.array = this.places.slice(0, ranks);
    this.tellPlace();
  }

  /** His guild's place only where a tab says whose it is. */
  private tellPlace(): void {
    const { eventMap: event, ranking } = this;
    const { rankings = {} } = event?.form ?? {};
    const told = this.__tabRank.visible ? ranking : Object.keys(rankings).find((name) => !rankings[name].ofGuilds);
    const mine = event?.mine(told);
    this.__labMine.text = mine?.rank ? StringUtils.format(T.place, mine.rank, StringUtils.formatScore(mine.score)) : T.unranked;
  }

  /** A prize that waits draws the eye. */
  private callToClaim(y: number): void {
    if (this.claimY !== y) {
      this.rest();
      this.__btnClaim.y = this.claimY = y;
    }
    if (this.__tisp.visible) this.endPulse ??= pulse(this.__btnClaim);
    else this.rest();
  }

  private readonly rest = (): void => {
    this.endPulse?.();
    this.endPulse = undefined;
  };

  /** What the event has stands one below the other, with so many of the best. Answers how high that is. */
  private stack(ranks: number, { gap, prize, prizes, place }: typeof usual | typeof tight = usual): number {
    const isBeside = place.x > usual.place.x;
    this.__listRank.height = PITCH * ranks;
    this.__listRank.visible = ranks > 0;
    assign(this.__labMine, place, { y: isBeside ? 2 : PITCH * ranks + 4 });
    this.__boxRank.height = isBeside ? this.__labTime.height : PITCH * (ranks + 1);
    this.__listPrize.scale = prize;
    this.__boxPrize.height = prizes;
    let y = TOP;
    // Without places there is nothing to choose: the window behind the question mark has them all.
    this.__tabRank.visible = Boolean(this.eventMap?.tabs.length) && ranks > 0;
    for (const part of [this.__labTime, this.__boxBoss, this.__labWords, this.__tabRank, this.__boxRank, this.__boxPrize, this.__boxGoals]) {
      if (!part.visible) continue;
      if (part === this.__boxRank && isBeside) {
        part.y = TOP;
        continue;
      }
      part.y = y;
      y += part.height * part.scaleY + gap;
    }
    return y + gap;
  }

  private tick(): void { this.__labTime.text = this.eventMap?.leftText ?? T.waits; }
}

export class EventRankRender extends EventRankRenderUI<Place> {
  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this, () => {
      const { pick, row } = this.dataSource;
      if (row) pick?.(row);
    });
  }

  override draw(): void {
    super.draw();
    const { name, pick, rank, row } = this.dataSource;
    const color = colors[(rank - 1) % colors.length];
    for (const label of [this.__labRank, this.__labName, this.__labScore]) label.color = color;
    this.__labName.underline = pick !== undefined && row !== undefined && row.id !== Game.player.id;
    this.__labRank.text = `${rank}`;
    this.__labName.text = name;
    this.__labScore.text = row ? StringUtils.formatScore(row.score) : '';
  }
}
