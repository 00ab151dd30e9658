/*
 * Checks the hints from the event that tells of them to what the player sees and presses. Most
 * tests send updateHintInfo through tell and then read HintMiniLogic, whose game is set up anew
 * before each of them with a text for the three functions in told. Drawing is put off to a later
 * frame, so tests that look at it must step the frames or pass time first. Those about the view
 * beside the button and the closing of the list run on a faked clock.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { Dialog } from '#engine/Dialog';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { pointer } from '#engine/pointer';
import { Sprite } from '#engine/Sprite';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { asked, heard, openFunctions, testGame } from '#game/data/testGame';
import { DuplicateExitButton } from '#game/dungeon/mapPanels';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { RenderData } from '#game/ui/RenderData';
import { testScreens } from '#game/ui/testScreens';
import { WorldEvent } from '#game/WorldEvent';
import { HintDialog } from './HintDialog';
import { HintRender } from './HintRender';
import { HintView } from './HintView';

const told = [F.FORGE_BASE, F.PROFILE_LEVEL, F.PUTI];
const listed = (): string[] => Logics.hintMiniLogic.getData().map(({ desc }) => desc);
const tell = (id: number, isOn = true): void => void Common.evtMgr.dispatch(ModuleEvent.updateHintInfo, id, isOn);

beforeEach(() => {
  // Runs what an earlier test has put off to the next frame, before the new game is set up.
  frames.step(16);
  testGame({ liftset: Object.fromEntries(told.map((id) => [id, { id, name: `Gợi ý ${id}` }])) });
  Logics.hintMiniLogic.execute(WorldEvent.loginOk, []);
  // HINTMINI must be open, or the logic lists nothing at all.
  openFunctions([F.HINTMINI, F.PROFILE_LEVEL]);
});

test('a hint whose function is closed waits for its opening; one without a text is left out', () => {
  tell(F.FORGE_BASE);
  tell(F.PROFILE_LEVEL);
  // EMAIL_BASE has no row in liftset, so it is dropped when told, and its opening further down
  // brings nothing back.
  tell(F.EMAIL_BASE);
  expect(listed()).toEqual([`Gợi ý ${F.PROFILE_LEVEL}`]);
  openFunctions([F.FORGE_BASE, F.EMAIL_BASE]);
  expect(listed().toSorted()).toEqual([F.FORGE_BASE, F.PROFILE_LEVEL].map((id) => `Gợi ý ${id}`).toSorted());
  // A new level helps more than anything else.
  expect(Logics.hintMiniLogic.getInfo()?.id).toBe(F.PROFILE_LEVEL);
  // Taking a hint back sets its count to 0; the next by id then takes its place.
  tell(F.PROFILE_LEVEL, false);
  expect(Logics.hintMiniLogic.getInfo()?.id).toBe(F.FORGE_BASE);
});

test('who is too weak reads of what strengthens him, the best first, not of presents', () => {
  const ways = [F.FORESHOW, F.PROFILE_TITLE, F.WAIGUAN, F.FORGE_BLESS, F.SECONDRECHARGE];
  testGame({ liftset: Object.fromEntries(ways.map((id) => [id, { id, name: `Gợi ý ${id}` }])) });
  openFunctions([F.HINTMINI, ...ways]);
  for (const id of ways) tell(id);
  // PROFILE_TITLE is not in helpsMost, so it follows the two that are. FORESHOW and SECONDRECHARGE
  // count as presents and fall out.
  expect(Logics.hintMiniLogic.strengthens).toEqual([F.WAIGUAN, F.FORGE_BLESS, F.PROFILE_TITLE].map((id) => `Gợi ý ${id}`));
});

test('what many features tell at once is drawn once, and the last hint to go takes the button with it', () => {
  openFunctions(told);
  const buttons = heard(ModuleEvent.showmainupbtn);
  for (const id of told) tell(id);
  frames.step(16);
  // Three hints told within one frame make a single refresh, and so a single event.
  expect(buttons).toEqual([[true]]);
  for (const id of told) tell(id, false);
  frames.step(16);
  expect(buttons).toEqual([[true], [false]]);
});

test('a press does what the feature has asked for', () => {
  openFunctions(told);
  let runs = 0;
  Common.evtMgr.dispatch(ModuleEvent.updateHintInfo, F.PUTI, true, undefined, () => void runs++);
  // Emptied here so that it can hold only what the press itself asks for; it stays empty because
  // targetFun runs in place of the dialog.
  asked.length = 0;
  Logics.hintMiniLogic.onHintTrigger(Logics.hintMiniLogic.getData().find(({ id }) => id === F.PUTI)!);
  expect([runs, asked]).toEqual([1, []]);
});

test('a press opens the page on which there is something to do, and never closes it', () => {
  testScreens({ liftset: Object.fromEntries(told.map((id) => [id, { id, name: `Gợi ý ${id}` }])) });
  openFunctions([F.HINTMINI, ...told]);
  Common.evtMgr.dispatch(ModuleEvent.updateHintInfo, F.PUTI, true, 3);
  tell(F.PROFILE_LEVEL);
  // Replaced so that the calls are recorded and no dialog really opens.
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(undefined as never);
  for (const hint of Logics.hintMiniLogic.getData()) {
    const row = new HintRender();
    row.dataSource = Object.assign(new RenderData(), { data: hint });
    Game.uiSprite.addChild(row).__btn.event(Events.click);
    row.destroy();
  }
  // PUTI was told with page 3. PROFILE_LEVEL has none, which goes from -1 to null on its way here.
  expect(opened.mock.calls.toSorted()).toEqual([[F.PUTI, 3, false], [F.PROFILE_LEVEL, null, false]].toSorted());
  opened.mockRestore();
});

test('the hint beside the button, with what it promises, stays what it was when the player saw it; it is away while he is at a fight', () => {
  vi.useFakeTimers({ toFake: ['performance', 'Date'] });
  onTestFinished(() => void vi.useRealTimers());
  testScreens({ liftset: Object.fromEntries(told.map((id) => [id, { id, name: `Gợi ý ${id}`, gives: id === F.PUTI ? 'Thêm Công' : undefined }])) });
  openFunctions([F.HINTMINI, ...told]);
  const button = Game.uiSprite.addChild(new Sprite().size(40, 40).pos(600, 500));
  // On a desktop hintAnchor asks mainstatusView for the button, so this stub is enough to give the
  // view its place.
  Object.assign(Logics.mainScreenLogic, { mainstatusView: { getBtnPromotePos: () => button } });
  tell(F.PUTI);
  const view = Game.uiSprite.addChild(new HintView());
  const pressed = vi.spyOn(Logics.hintMiniLogic, 'onHintTrigger').mockImplementation(() => {});
  // Read anew for each press, since the view may have moved meanwhile.
  const at = (): [number, number] => [view.x + 100, view.y + 30];
  const press = (): unknown => {
    pointer.down(...at());
    pointer.up(...at());
    return pressed.mock.calls.at(-1)?.[0].id;
  };
  pass(1000);
  // Something better comes just before he presses, and while he waits with the press.
  tell(F.PROFILE_LEVEL);
  // About a second after PUTI was shown, well within the 6 seconds that a hint stands, so the
  // better one has to wait.
  const early = press();
  // Far longer than those 6 seconds: now only the pointer resting on the view holds the hint.
  pass(30000);
  const under = press();
  const promises = [view.__gives.text];
  pointer.leave();
  // Once the pointer is gone, the look taken every second changes the hint; two seconds surely
  // hold one.
  pass(2000);
  expect([early, under, press()]).toEqual([F.PUTI, F.PUTI, F.PROFILE_LEVEL]);
  // Only PUTI's row has a gives text, so the words beside the hint go with it.
  expect([...promises, view.__gives.text]).toEqual(['Thêm Công', '']);
  pointer.leave();
  // Stands in for being inside a dungeon, where the view has to hide until this turns false again.
  const inside = vi.spyOn(DuplicateExitButton, 'isShown', 'get').mockReturnValue(true);
  pass(2000);
  const isSeen = view.visible;
  inside.mockReturnValue(false);
  pass(2000);
  expect([isSeen, view.visible]).toEqual([false, true]);
});

test('the list of hints closes at a press beside it; one on its own button is left to that', () => {
  vi.useFakeTimers({ toFake: ['performance', 'Date'] });
  onTestFinished(() => void vi.useRealTimers());
  testScreens();
  const [own, other] = [600, 900].map((x) => Game.uiSprite.addChild(new Sprite().size(40, 40).pos(x, 500)));
  // Without this a press would not find the button as its target, and both would count as presses
  // beside the list.
  for (const button of [own, other]) button.mouseEnabled = true;
  Object.assign(Logics.mainScreenLogic, { mainstatusView: { getBtnPromotePos: () => own } });
  const dialog = Common.dlgMgr.open(HintDialog);
  const stands = (button: Sprite): boolean => {
    pointer.down(button.x + 5, button.y + 5);
    pointer.up(button.x + 5, button.y + 5);
    pass(1000);
    return dialog.isPopup;
  };
  // The order matters: the list has to outlive the press on its own button to be there for the
  // second one.
  expect([own, other].map(stands)).toEqual([true, false]);
  // Nor does it cover what somebody says.
  const again = Common.dlgMgr.open(HintDialog);
  // Kept before the other dialog opens, for a list that never stood open would also end up closed.
  const wasOpen = again.isPopup;
  Common.dlgMgr.show(new Dialog());
  pass(1000);
  expect([wasOpen, again.isPopup]).toEqual([true, false]);
});
