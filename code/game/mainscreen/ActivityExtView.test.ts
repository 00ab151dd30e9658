/*
 * Drives the collection panel against a mocked member list and reads the outcome from the display
 * tree, where an open panel is a child of its icon. Some tests call showExtButton directly, which
 * skips the panel's own mouseDown listener; others send pointer presses through the stage, so that
 * listener runs before the icon's click. The view keeps its last panel in a static field that
 * outlives a test, so a panel still open at the end has to be forgotten before the next one
 * starts.
 */
import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { pointer } from '#engine/pointer';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { CommonButton } from '#game/ui/button/CommonButton';
import { testScreens } from '#game/ui/testScreens';
import { ActivityExtView } from './ActivityExtView';
import { NotifyData } from './NotifyData';

test('a collection opens and closes at its icon; the press that hid it only forgets it', () => {
  testScreens({ distribute: {} });
  // Negative ranks reverse the order: member 4 has the lowest rank, -4, and so takes the first
  // place in the grid.
  const members = Array.from({ length: 5 }, (_, i) => Object.assign(new NotifyData(100 + i), { isShow: true, ownerrank: -i }));
  // The view gets these very objects, so changing their fields below changes what it finds at its
  // next look.
  vi.spyOn(Logics.mainScreenLogic, 'getOwnerList').mockReturnValue(members);
  const icon = Object.assign(stage.addChild(new Sprite()).size(80, 80).pos(400, 300), { notify: new NotifyData(99) });
  const press = (): void => ActivityExtView.showExtButton(icon, true);
  const panel = () => icon.getChildByName('ActivityExtView') as ActivityExtView | null;

  press();
  // Five members make four columns and two rows: 4 * 85 + 3 * 10 = 370 wide, 2 * 85 + 10 = 180
  // high.
  expect([panel()?.width, panel()?.height, members[4].position]).toEqual([370, 180, { x: 8, y: 8 }]);
  press();
  expect(panel()).toBeNull();

  // One text below is enough to make every row 25 higher: 2 * 110 + 10 = 230.
  members[0].bottomtext = '10:00';
  press();
  expect(panel()?.height).toBe(230);
  // Hides the panel but leaves it on record, so the following call only clears that record and the
  // one after it opens anew.
  pointer.down(5, 5);
  pointer.up(5, 5);
  expect(panel()).toBeNull();
  press();
  expect(panel()).toBeNull();
  press();
  expect(panel()).not.toBeNull();

  // One of them ends while it is open: its host has the place now.
  Object.assign(members[0], { isShow: false, position: { x: -300, y: 0 } });
  Common.evtMgr.dispatch(ModuleEvent.DUSTRIBUTE_ICONPOS);
  // Four members fit into one row with steps of 93 from 8, and the only text left with the member
  // that ended, so the height is back at 85.
  expect([
    panel()?.height,
    panel()
      ?.children.filter((child) => child instanceof CommonButton)
      .map(({ x, y }) => [x, y]),
  ]).toEqual([85, [8, 101, 194, 287].map((x) => [x, 8])]);
  // The script of this one came with another function: it has not opened yet.
  Object.assign(members[1], { distribute: { id: 101 }, isOpen: false });
  Common.evtMgr.dispatch(ModuleEvent.DUSTRIBUTE_ICONPOS);
  expect(panel()?.children.filter((child) => child instanceof CommonButton).length).toBe(3);
  // With nobody left to show, the panel goes entirely instead of staying as an empty ground.
  for (const member of members) member.isShow = false;
  Common.evtMgr.dispatch(ModuleEvent.DUSTRIBUTE_ICONPOS);
  expect(panel()).toBeNull();
});

// A press on the icon itself hides the panel on its way down, and its click then only clears the
// record. After a press on the ground, the next press down clears the record first, so a click on
// the icon finds none and opens.
test.each([
  { what: 'the ground and then the icon', presses: ['ground', 'icon'], isOpen: true },
  { what: 'the icon itself', presses: ['icon'], isOpen: false },
  { what: 'the icon twice', presses: ['icon', 'icon'], isOpen: true },
  { what: 'the ground twice and then the icon', presses: ['ground', 'ground', 'icon'], isOpen: true },
] as const)('an open collection after a press on $what: open $isOpen', ({ presses, isOpen }) => {
  testScreens({ distribute: {} });
  vi.spyOn(Logics.mainScreenLogic, 'getOwnerList').mockReturnValue([Object.assign(new NotifyData(100), { isShow: true })]);
  const icon = Object.assign(stage.addChild(new Sprite()).size(80, 80).pos(400, 300), { notify: new NotifyData(99), mouseEnabled: true });
  icon.on(Events.click, null, () => ActivityExtView.showExtButton(icon, true));
  const places = { icon: [440, 340], ground: [5, 5] } as const;
  // The first press on the icon opens the panel; the listed ones follow it.
  for (const place of ['icon', ...presses] as const) {
    const [x, y] = places[place];
    pointer.down(x, y);
    pointer.up(x, y);
  }
  expect(icon.getChildByName('ActivityExtView') !== null).toBe(isOpen);
  // Without this the record of an open panel would turn the next case's opening press into a
  // closing one.
  ActivityExtView.forget();
  icon.destroy();
});

test('between two icons of a collection a thumb means the nearer one', () => {
  testScreens({ distribute: {} });
  stage.onMobile = true;
  vi.spyOn(Logics.mainScreenLogic, 'getOwnerList').mockReturnValue([100, 101].map((id) => Object.assign(new NotifyData(id), { isShow: true })));
  const host = Object.assign(stage.addChild(new Sprite()).size(80, 80).pos(400, 300), { notify: new NotifyData(99) });
  ActivityExtView.showExtButton(host, true);
  const panel = host.getChildByName('ActivityExtView')!;
  const icons = panel.children.filter((child) => child instanceof CommonButton) as Sprite[];
  // The touch areas meet at 97: the first icon's runs from 4 to 97, the second's from 97 to 190.
  // So 95 and 99 lie on either side of the border.
  const under = [95, 99].map((across) => {
    const { x, y } = panel.localToGlobal({ x: across, y: 40 });
    return icons.indexOf(stage.hitTest(x, y)!);
  });
  ActivityExtView.forget();
  host.destroy();
  // Reset before the expectation, so that a failing one doesn't leave the phone layout on for
  // later tests.
  stage.onMobile = false;
  expect(under).toEqual([0, 1]);
});

test('the escape key closes what an icon holds', () => {
  testScreens({ distribute: {} });
  vi.spyOn(Logics.mainScreenLogic, 'getOwnerList').mockReturnValue([Object.assign(new NotifyData(100), { isShow: true })]);
  const icon = Object.assign(stage.addChild(new Sprite()).size(80, 80).pos(200, 300), { notify: new NotifyData(200) });
  ActivityExtView.showExtButton(icon, true);
  expect(icon.getChildByName('ActivityExtView')).not.toBeNull();
  for (const type of [Events.keyDown, Events.keyUp]) stage.event(type, { keyCode: 27 });
  expect(icon.getChildByName('ActivityExtView')).toBeNull();
  icon.destroy();
});

test('the panel of an icon at the edge stays on the screen, above the icons that came later and the hints over its bar', () => {
  testScreens({ distribute: {} });
  vi.spyOn(Logics.mainScreenLogic, 'getOwnerList').mockReturnValue(
    Array.from({ length: 4 }, (_, i) => Object.assign(new NotifyData(100 + i), { isShow: true })),
  );
  const bar = stage.addChild(new Sprite());
  // Added after the bar, so it covers the bar until the panel raises it.
  const hint = stage.addChild(new Sprite());
  const isAbove = (): boolean => stage.getChildIndex(bar) > stage.getChildIndex(hint);
  const host = bar.addChild(new Sprite());
  // The icon's middle is 50 from the right edge. Centred below or above it, a panel 370 wide would
  // reach 135 beyond the screen.
  const icon = Object.assign(host.addChild(new Sprite()).size(80, 80).pos(stage.width - 90, 10), { notify: new NotifyData(99) });
  const later = host.addChild(new Sprite());
  ActivityExtView.showExtButton(icon, true);
  const panel = icon.getChildByName('ActivityExtView')!;
  expect([panel.localToGlobal({ x: panel.width, y: 0 }).x, host.getChildIndex(icon), isAbove()]).toEqual([stage.width, 1, true]);
  // Closing must also put the icon and its bar back to their former places among their siblings.
  ActivityExtView.showExtButton(icon, true);
  expect([host.getChildIndex(icon), host.getChildIndex(later), isAbove()]).toEqual([0, 1, false]);
});
