/*
 * Turns what an event's form offers into the pages of a window: rankings, rules, and prizes by
 * place and by points. Which pages there are is settled once, on opening. Rankings are handed over
 * as a function, so the rules view builds their text anew whenever it fills itself, also after
 * `EventMapEName.changed`.
 */
import type { PlacePrize } from '#game/arena/ArenaModule';
import { MEDALS } from '#game/arena/bandPrize';
import type { HubPage } from '#game/module/hub';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { StringUtils } from '#game/utils/StringUtils';
import { HubDialogUI } from '#layouts/common/HubDialogUI';
import { EventRulesViewUI } from '#layouts/eventmap/EventRulesViewUI';
import { type EventMap, EventMapEName, type Standing } from '../EventMap';
import { EventStringTable as T } from '../EventStringTable';
import { pointPrizes } from '../pointPrizes';

/** An event's rules, and what places and points bring. */
export class EventInfoDialog extends HubDialogUI<EventMap> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.__frame.title = T.info;
    this.__innerTabs.visible = false;
    new HubPages(this, pagesOf(this.data!), this.__tabList.of(HubTabRender, 'selectable')).open();
  }
}

function pagesOf(event: EventMap): HubPage[] {
  const { form: { info, prizes, rankings }, tabs } = event;
  const list = (name: string, all: () => readonly PlacePrize[]): HubPage => ({ name, page: 'common.PlacePrizesView', data: { all } });
  // Points have no medals.
  const byPoints = (): PlacePrize[] =>
    pointPrizes(prizes!.table).map(({ points, rewards }) => ({ place: MEDALS + 1, words: StringUtils.format(T.prize, points), items: rewards }));
  // A part that the event lacks spreads an empty list, so the rest keep their order. Rankings
  // without tabs get one page, for the first key. `byPoints` asserts `prizes`, so it may be listed
  // only under that check.
  return [
    // Low screens have no room for them beside the game.
    ...(event.isStayInMap && rankings ? (tabs.length ? tabs : [[Object.keys(rankings)[0], T.ranking]]) : []).map(([ranking, name]): HubPage => ({
      name, page: 'common.EventRulesView', data: () => rankingText(event, ranking),
    })),
    ...(info ? [{ name: T.rules, page: 'common.EventRulesView', data: info.rules() } as const] : []),
    ...(info?.places ? [list(T.placePrizes, info.places)] : []),
    ...(prizes ? [list(T.pointPrizes, byPoints)] : []),
  ];
}

/** The best by place, and the player himself; or why nobody can be seen yet. */
function rankingText(event: EventMap, ranking: string): string {
  // Only a string holds the ranking back; any other answer, or no `refusal` at all, lets it be
  // shown.
  const refusal = event.form.rankings?.[ranking].refusal?.();
  if (typeof refusal === 'string') return refusal;
  const line = (row: Standing): string => `${row.rank}. ${event.called(ranking, row)} · ${StringUtils.formatScore(row.score)}`;
  // Empty places are dropped, but the others keep their own rank: with the second one empty, 1 is
  // followed by 3.
  const best = event.best(ranking).flatMap((row) => (row ? [line(row)] : []));
  const mine = event.mine(ranking);
  // The empty entry sets the player's line apart. Rank 0 counts as unranked, just like no row.
  return [...best, '', mine?.rank ? StringUtils.format(T.mine, line(mine)) : T.unranked].join('<br/>');
}

/** Lines of text; those that change while they are read come from a function. */
export class EventRulesView extends EventRulesViewUI {
  data: string | (() => string) = '';

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.fill);
    this.listen(EventMapEName.changed, this.fill);
  }

  private fill(): void {
    // Set as HTML, since the ranking's lines are joined by break tags.
    this.__labRules.innerHTML = typeof this.data === 'string' ? this.data : this.data();
  }
}
