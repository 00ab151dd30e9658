import { assign } from '#engine/assign';
import type { ItemList } from './ItemList';
import { type ActionChoice, PackOpenRender } from './PackOpenRender';
import { RenderData } from './RenderData';

/** Size of an action in a pop-up. */
export const ACTION = { width: 136, height: 50 } as const;

/** Fills the list of a pop-up with its actions, one button each; `choose` gets the number of the pressed one. */
export function fillActions(list: ItemList, actions: readonly { name: string; dot?: boolean }[], choose: (index: number) => void): void {
  list.width = ACTION.width;
  assign(list, { repeatX: 1, selectEnable: true, itemRender: PackOpenRender, pressHandler: choose });
  list.array = actions.map(({ name, dot = false }, i) => {
    const record = RenderData.request();
    record.param2 = { openType: i + 1, name } satisfies ActionChoice;
    record.isShowUpTag = dot;
    return record;
  });
}
