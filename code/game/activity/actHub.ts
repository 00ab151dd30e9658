import { functionId, type FunctionKey } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import type { ScreenName } from '#game/module/ScreenName';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RenderBase } from '#game/ui/RenderBase';
import { ACTION } from './activityKinds';
import type { CommonActivityMainData } from './CommonActivityMainData';
import { functionsOf, type HubWindows } from './hubWindows';

type Place = readonly [x: number, y: number];

interface ActHubRoles {
  /** Where the banner of an activity stands. */
  info?: Place;
  /** Where pages stand: by content type, and all others. */
  panels?: Readonly<Record<number, Place>> & { readonly else?: Place };
  /** The tabs' cell, where it is not the usual one. */
  cell?: new () => RenderBase<CommonActivityMainData>;
  /** Links name its tabs by their place, from 0, and not by their activity. */
  byPlace?: boolean;
  /** Of the activities that run, those that have a tab. */
  tabs?(running: CommonActivityMainData[]): CommonActivityMainData[];
}

export interface ActHub extends ActHubRoles {
  fun: number;
}

/**
 * Describes the window of an event, which has a tab for each running activity of its function:
 *
 *     export class TreePlantDayDialog extends ActHubDialogUI { override readonly hub = actHub('TREEPLANTDAY', { panels: { 77: [304, 180] } }); }
 */
export function actHub(fun: FunctionKey, roles: ActHubRoles = {}): ActHub {
  return { fun: functionId(fun), ...roles };
}

/** The module of a feature that has such a window for each of several functions; in its `ui/` stands `hubWindow` for each. */
export class ActHubsModule extends ModuleBase {
  constructor(private readonly name: string, private readonly windows: HubWindows) {
    super();
  }

  protected override registerUI(): void {
    functionsOf(this.windows).forEach((fun, i) => DialogUtils.register(fun, `${this.name}.${Object.values(this.windows)[i]}` as ScreenName));
  }
}

/** What an event asks of an activity that has no page, at each login and midnight: the day by which its offers go. */
interface HubDay {
  action?: number;
  activity: number;
  /** Keeps the answer, for whoever sells by it. */
  tells?(day: number): void;
}

/** The day of the overlord's treasures. */
export const treasureDay: HubDay = { activity: 301, tells: (day) => void (Logics.commonLogic.actopenday = day) };

/**
 * The module of an event that is nothing but its window:
 *
 *     export const module = new ActHubModule('TREEPLANTDAY', 'treeplantday.TreePlantDayDialog');
 */
export class ActHubModule extends ModuleBase {
  constructor(private readonly fun: FunctionKey, private readonly dialog: ScreenName, private readonly day?: HubDay) {
    super();
  }

  protected override newDay(): void { this.askDay(); }

  protected override registerUI(): void {
    DialogUtils.register(functionId(this.fun), this.dialog);
  }

  protected override registerEvent(): void {
    super.registerEvent();
    const { activity, tells } = this.day ?? {};
    if (tells) {
      this.listen(ModuleEvent.actinfostring, (text) => {
        const [, about, day] = text.split('|').map(Number);
        if (about === activity && day !== undefined) tells(day);
      });
    }
  }

  private askDay(): void {
    const { action = ACTION, activity } = this.day ?? {};
    if (activity) Game.commander.msgAction.toQueryCommonActInfo(action, activity);
  }
}
