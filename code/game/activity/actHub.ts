import { GameFunNumber } from '#game/data/GameFunNumber';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleBase } from '#game/module/ModuleBase';
import type { RenderBase } from '#game/ui/RenderBase';
import type { CommonActivityMainData } from './CommonActivityMainData';

type Place = readonly [x: number, y: number];

export interface ActHubRoles {
  /** Where the banner of an activity stands. */
  info?: Place;
  /** Where pages stand: by content type, and all others. */
  panels?: Readonly<Record<number, Place>> & { readonly else?: Place };
  /** The tabs' cell, where it is not the usual one. */
  cell?: new () => RenderBase<CommonActivityMainData>;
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
export function actHub(name: keyof typeof GameFunNumber, roles: ActHubRoles = {}): ActHub {
  return { fun: GameFunNumber[name], ...roles };
}

/**
 * The module of an event that is nothing but its window:
 *
 *     export const module = new ActHubModule('TREEPLANTDAY', 'treeplantday.TreePlantDayDialog');
 */
export class ActHubModule extends ModuleBase {
  constructor(private readonly fun: keyof typeof GameFunNumber, private readonly dialog: string) {
    super();
  }

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber[this.fun], this.dialog);
  }
}
