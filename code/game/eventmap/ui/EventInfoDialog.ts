import type { PlacePrize } from '#game/arena/ArenaModule';
import { MEDALS } from '#game/arena/bandPrize';
import type { HubPage } from '#game/module/hub';
import { HubPages } from '#game/ui/HubPages';
import { HubTabRender } from '#game/ui/HubTabRender';
import { StringUtils } from '#game/utils/StringUtils';
import { HubDialogUI } from '#layouts/common/HubDialogUI';
import { EventRulesViewUI } from '#layouts/eventmap/EventRulesViewUI';
import type { EventMap } from '../EventMap';
import { EventStringTable as T } from '../EventStringTable';
import { pointPrizes } from '../pointPrizes';

/** An event's rules, and what places and points bring. */
export class EventInfoDialog extends HubDialogUI<EventMap> {
  override _closeOther = false;

  protected override onEnable(): void {
    super.onEnable();
    this.__frame.title = T.info;
    this.__innerTabs.visible = false;
    new HubPages(this, pagesOf(this.data!), this.__tabList.of(HubTabRender, true)).open();
  }
}

function pagesOf({ form: { info, prizes } }: EventMap): HubPage[] {
  const list = (name: string, all: () => readonly PlacePrize[]): HubPage => ({ name, page: 'common.PlacePrizesView', data: { all } });
  // Points have no medals.
  const byPoints = (): PlacePrize[] =>
    pointPrizes(prizes!.table).map(({ points, rewards }) => ({ place: MEDALS + 1, words: StringUtils.format(T.prize, points), items: rewards }));
  return [
    ...(info ? [{ name: T.rules, page: 'common.EventRulesView', data: info.rules() } as const] : []),
    ...(info?.places ? [list(T.placePrizes, info.places)] : []),
    ...(prizes ? [list(T.pointPrizes, byPoints)] : []),
  ];
}

export class EventRulesView extends EventRulesViewUI {
  data = '';

  protected override onEnable(): void {
    super.onEnable();
    this.__labRules.innerHTML = this.data;
  }
}
