import { beforeEach, expect, test } from 'vitest';
import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { asked, heard, openFunctions, testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';

const told = [F.FORGE_BASE, F.PROFILE_LEVEL, F.PUTI];
const listed = (): string[] => Logics.hintMiniLogic.getData().map(({ desc }) => desc);
const tell = (id: number, isOn = true): void => void Common.evtMgr.dispatch(ModuleEvent.updateHintInfo, id, isOn);

beforeEach(() => {
  frames.step(16);
  testGame({ liftset: Object.fromEntries(told.map((id) => [id, { id, name: `Gợi ý ${id}` }])) });
  Logics.hintMiniLogic.loginOk();
  openFunctions([F.HINTMINI, F.PROFILE_LEVEL]);
});

test('a hint whose function is closed waits for its opening; one without a text is left out', () => {
  tell(F.FORGE_BASE);
  tell(F.PROFILE_LEVEL);
  tell(F.EMAIL_BASE);
  expect(listed()).toEqual([`Gợi ý ${F.PROFILE_LEVEL}`]);
  openFunctions([F.FORGE_BASE, F.EMAIL_BASE]);
  expect(listed().toSorted()).toEqual([F.FORGE_BASE, F.PROFILE_LEVEL].map((id) => `Gợi ý ${id}`).toSorted());
  // A new level helps more than anything else.
  expect(Logics.hintMiniLogic.getInfo()?.id).toBe(F.PROFILE_LEVEL);
  tell(F.PROFILE_LEVEL, false);
  expect(Logics.hintMiniLogic.getInfo()?.id).toBe(F.FORGE_BASE);
});

test('what many features tell at once is drawn once, and the last hint to go takes the button with it', () => {
  openFunctions(told);
  const buttons = heard(ModuleEvent.showmainupbtn);
  for (const id of told) tell(id);
  frames.step(16);
  expect(buttons).toEqual([[true]]);
  for (const id of told) tell(id, false);
  frames.step(16);
  expect(buttons).toEqual([[true], [false]]);
});

test('a press does what the feature has asked for', () => {
  openFunctions(told);
  let runs = 0;
  Common.evtMgr.dispatch(ModuleEvent.updateHintInfo, F.PUTI, true, undefined, () => void runs++);
  asked.length = 0;
  Logics.hintMiniLogic.onHintTrigger(Logics.hintMiniLogic.getData().find(({ id }) => id === F.PUTI)!);
  expect([runs, asked]).toEqual([1, []]);
});
