import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { heldAmount } from '#game/shop/costs';
import { remindInTracker } from '#game/task/trackerLines';
import { testScreens } from '#game/ui/testScreens';
import { samples } from './samples';
import { MainTaskRender } from './ui/MainTaskRender';
import { NPCDialog } from './ui/NPCDialog';
import { OtherTipsTaskRender } from './ui/OtherTipsTaskRender';
import { TaskPanel } from './ui/TaskPanel';

const BOX = 980_000_710;

beforeEach(() => {
  vi.useFakeTimers();
  testScreens();
});
afterEach(() => void vi.useRealTimers());

test('a talk ends by itself with its first answer, but with none for whoever walks away', () => {
  const { npcLogic, autoTaskLogic } = Logics;
  let isBeside = true;
  vi.spyOn(npcLogic, 'isBeside').mockImplementation(() => isBeside);
  const chosen = vi.spyOn(npcLogic, 'choose').mockReturnValue(undefined);
  vi.spyOn(autoTaskLogic, 'autoFindTaskToDoLowLevel').mockReturnValue(undefined);
  const open = (): NPCDialog => Common.dlgMgr.open(NPCDialog, samples.NPCDialog() as never);

  const talk = open();
  isBeside = false;
  pass(1500);
  expect([talk.isPopup, autoTaskLogic.isPaused]).toEqual([false, true]);
  pass(20_000);
  expect(chosen).not.toHaveBeenCalled();

  isBeside = true;
  open();
  pass(20_000);
  expect(chosen).toHaveBeenCalledTimes(1);
});

test('a guide that points at the main task draws the eye there; the daily pointer does not', () => {
  const line = stage.addChild(new MainTaskRender());
  line.dataSource = samples.MainTaskRender() as never;
  const drawn = vi.spyOn(Common.hotSpotManager, 'showGuideFocus').mockReturnValue(undefined);
  const guide = vi.spyOn(Logics.guideLogic, 'currGuide', 'get').mockReturnValue(null);
  const point = (): void => void Common.evtMgr.dispatch(ModuleEvent.currguide_id, `task_quickquickTaskPanelTxtCommit${line.dataSource.task.id}`);
  point();
  expect(drawn).not.toHaveBeenCalled();
  guide.mockReturnValue({} as never);
  point();
  expect(drawn).toHaveBeenCalledTimes(1);
  line.destroy();
});

test('the line of reminders comes with the first box, and goes with the last', () => {
  const { itemPack } = Logics.itemLogic;
  remindInTracker(8, () => (heldAmount(BOX) ? { url: 'Rương', funID: 0 } : undefined));
  const panel = stage.addChild(new TaskPanel());
  const hasLine = (): boolean => {
    pass(100);
    return holds(panel, OtherTipsTaskRender);
  };
  const seen = [hasLine()];
  const box = Item.fromTypeId(BOX, 1);
  box.id = 1;
  itemPack.put(box);
  seen.push(hasLine());
  itemPack.delete(1);
  expect([...seen, hasLine()]).toEqual([false, true, false]);
  panel.destroy();
});

const holds = (view: Sprite, Kind: new () => object): boolean => Array.from({ length: view.numChildren }, (_, i) => view.getChildAt(i)).some((child) => child instanceof Kind || holds(child, Kind));
