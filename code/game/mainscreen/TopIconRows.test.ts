/*
 * Checks where the hosts of main screen icons put their icons and which of them go under the icon
 * for the rest. The tests describe functions through testScreens, register an icon for each with a
 * host, set its isShow and let fake time pass before they read anything. Positions come from the
 * notify records of those buttons that have a parent. Game, Common, stage and Logics are shared,
 * so a test sets the screen size, level and flags it depends on before it builds a host.
 */
import { afterAll, expect, onTestFinished, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { ActivityIconView } from './ActivityIconView';
import { IconField } from './functionTable';
import { GiveSkillBookBubbleView } from './GiveSkillBookBubbleView';
import type { IconHostBase } from './IconHostBase';
import { MainIconView } from './MainIconView';
import { MobileToolView } from './mobile/MobileToolView';
import { NotifyBubbleType } from './NotifyBubbleType';
import { iconScale, takenSpace, targetFrame } from './screenSpace';
import { ToolIconView } from './ToolIconView';
import { UniActIconView } from './UniActIconView';

vi.useFakeTimers();
afterAll(() => void vi.useRealTimers());

test.each([
  [1366, 768, 20], [1678, 768, 20], [1024, 768, 20], [1920, 1080, 20], [1558, 720, 12, true], [1440, 720, 9, true],
  [1366, 768, 40, false], [1558, 720, 24, true],
])('many activities leave what else is on a screen of %i x %i free', (width, height, count, isPhone = false) => {
  // The last three ids go to the joint activities and the rest to the first host: with 20 of them
  // 700 to 716 go to host and 717 to 719 to joint.
  const ids = Array.from({ length: count }, (_, i) => 700 + i);
  // One has not opened: it takes no place.
  const closed = 699;
  testScreens({ distribute: Object.fromEntries([closed, ...ids].map((id) => [id, { id, name: `Activity ${id}`, field: IconField.activities }])) });
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockImplementation((id) => id !== closed);
  vi.spyOn(Logics.distributeLogic, 'isFunctionShowNotOpen').mockReturnValue(false);
  Object.assign(Game, { scaleWidth: width, scaleHeight: height });
  Object.assign(Common, { mapCamera: { viewWidth: width, viewHeight: height } });
  Game.player.level = 300;
  stage.onMobile = isPhone;
  // The flag belongs to the shared stage, so it is put back even when an expectation fails;
  // otherwise later tests would be laid out as on a phone.
  onTestFinished(() => { stage.onMobile = false; });
  const host = new ActivityIconView();
  const joint = new UniActIconView(host);
  for (const id of [closed, ...ids]) (id < 697 + count ? host : joint).registerCommonButton(id).isShow = true;
  pass(200);

  const scale = iconScale();
  // Positions count from the right edge in unscaled units, so x is negative. Scaled and added to
  // the width they become screen coordinates that can be compared with takenSpace.
  const placesIn = ({ btns }: IconHostBase) =>
    Object.values(btns)
      .filter(({ parent }) => parent)
      .map(({ notify }) => ({ x: width + notify.position.x * scale, y: notify.position.y * scale }));
  const places = [...placesIn(host), ...placesIn(joint)];
  // What has no place is found under the first icon.
  const hidden = [host, joint].map((one, i) => one.getOwnerList(-[IconField.activities, IconField.jointActivities][i])!.length);
  expect([host, joint].map(({ btns }, i) => btns[-[IconField.activities, IconField.jointActivities][i]]?.notify.bottomtext)).toEqual(
    hidden.map((left) => (left ? `Thêm +${left}` : undefined)),
  );
  // Two rows of them on a low page, on a phone what is left beside its plates.
  expect(places.length).toBeGreaterThanOrEqual(isPhone ? 9 : Math.min(count, width < 1100 ? 9 : 12));
  // An icon for the rest takes a place itself. If 7 of 20 were hidden in the first host and none
  // in the second, 20 - 7 + 1 = 14 places would be filled. The closed function is in neither
  // number, so a place given to it would break the sum.
  expect([places.length, hidden[0] > 0]).toEqual([count - hidden[0] - hidden[1] + hidden.filter(Boolean).length, count > 14]);
  // Two icons collide when they are nearer than one icon's size in both directions. With j < i a
  // pair is looked at once and no icon is compared with itself.
  expect(places.filter((a, i) => places.some((b, j) => j < i && Math.abs(a.x - b.x) < 101 * scale && Math.abs(a.y - b.y) < 105 * scale))).toEqual([]);
  for (const one of [targetFrame(), ...takenSpace()]) {
    const { x, y } = one;
    // Only 94 of an icon's height count here, against 105 between icons, because the lowest line
    // of text may reach into what stands below. The 1 lets edges touch.
    expect(places.filter((icon) => icon.y + 94 * scale > y && icon.y + 1 < y + one.height && icon.x + 101 * scale > x && icon.x + 1 < x + one.width)).toEqual(
      [],
    );
  }
  expect(places.filter(({ x, y }) => x < 0 || x + 102 * scale > width || y + 106 * scale > height)).toEqual([]);
});

test('icons become as large as the screen allows when that becomes another', () => {
  testScreens({ distribute: { 700: { id: 700, name: 'Activity', field: IconField.activities } } });
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  Object.assign(Game, { scaleWidth: 1520, scaleHeight: 768 });
  // TopIconRows begins to listen for the new size in onEnable, so this host is put into the
  // display tree, which the others here do without.
  const host = Game.uiSprite.addChild(new ActivityIconView());
  host.registerCommonButton(700).isShow = true;
  const sizes = [1520, 760].map((scaleWidth) => {
    // The width is set before the event goes out, because those who answer it read the size from
    // Game. 1520 gives full size, and half of that width gives half the size.
    Object.assign(Game, { scaleWidth });
    Common.evtMgr.dispatch(ModuleEvent.gameResizeChange);
    pass(200);
    return host.scaleX;
  });
  expect(sizes).toEqual([1, 0.5]);
  host.destroy();
});

test('a newcomer sees one row; what waits or ends soon has its place there, and one function of a group stands for itself', () => {
  const [GROUP, FIRST, SECOND] = [600, 601, 602];
  const single = Array.from({ length: 8 }, (_, i) => 700 + i);
  const row = (id: number, owner = 0) => [id, { id, name: `Activity ${id}`, field: IconField.activities, owner }] as const;
  testScreens({ distribute: Object.fromEntries([row(GROUP), row(FIRST, GROUP), row(SECOND, GROUP), ...single.map((id) => row(id))]) });
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  Object.assign(Game, { scaleWidth: 1920, scaleHeight: 1080 });
  Object.assign(Common, { mapCamera: { viewWidth: 1920, viewHeight: 1080 } });
  const host = new ActivityIconView();
  const icons = Object.fromEntries([GROUP, FIRST, SECOND, ...single].map((id) => [id, host.registerCommonButton(id)]));
  // Whoever asks the logic for an icon by its id gets the very record that the test changes, not a
  // second one.
  vi.spyOn(Logics.mainScreenLogic, 'registerIcon').mockImplementation((id) => icons[id]);
  // Gives the ids of the icons in view at a level. Sorted by number, the icon for the rest comes
  // first, since its id is negative.
  const shown = (level: number): number[] => {
    Game.player.level = level;
    host.updateCommonButton();
    pass(200);
    return Object.values(host.btns).filter(({ parent }) => parent).map(({ notify }) => notify.funID).sort((a, b) => a - b);
  };
  for (const id of [FIRST, ...single]) icons[id].isShow = true;
  icons[707].bubble = NotifyBubbleType.Notice;
  icons[706].bottomtext = '01:59:59';
  const MORE = -IconField.activities;
  // Nine icons want a place and a newcomer's row has seven, one of which goes to the icon for the
  // rest. Six remain: 706 with its time and 707 with its notice are among them, while 703 to 705
  // go under the rest.
  expect(shown(10)).toEqual([MORE, FIRST, 700, 701, 702, 706, 707]);
  // holderOf names the icon under which another is found, and gives undefined for one that stands
  // for itself.
  expect([host.holderOf(icons[705]), host.holderOf(icons[FIRST])]).toEqual([MORE, undefined]);
  icons[SECOND].isShow = true;
  // With two functions shown the group's own icon replaces them. It and the eight others make
  // nine, which two rows hold, so the icon for the rest is gone.
  expect(shown(300)).toEqual([GROUP, ...single]);
  expect(host.holderOf(icons[FIRST])).toBe(GROUP);
  // What waits in one of a group is seen from without, but not what only could be bought.
  const { Notice, None } = NotifyBubbleType;
  // The states add up on the same record: the second still has the notice of the first, and
  // isOffer alone hides it from the group. Their order therefore matters.
  const dots = [{ bubble: Notice }, { isOffer: true }, { isOffer: false }, { bubble: None }].map((state) => {
    Object.assign(icons[SECOND], state);
    return icons[GROUP].bubble;
  });
  expect(dots).toEqual([Notice, None, Notice, None]);
});

test('whoever comes first, the most urgent icons are seen, and from then on nobody moves', () => {
  const ids = Array.from({ length: 20 }, (_, i) => 700 + i);
  testScreens({ distribute: Object.fromEntries(ids.map((id) => [id, { id, name: `Activity ${id}`, field: IconField.activities }])) });
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  Game.player.level = 300;
  let host = new ActivityIconView();
  // Lets icons come with the given bubble, and time pass, so that the host has laid them out
  // before the next ones come.
  const come = (some: readonly number[], bubble: number): void => {
    for (const id of some) Object.assign(host.registerCommonButton(id), { isShow: true, bubble });
    pass(200);
  };
  const places = () => Object.values(host.btns).flatMap(({ parent, notify: { funID, position: { x, y } } }) => (parent ? [`${funID} ${x} ${y}`] : []));
  Logics.distributeLogic.areIconsComing = true;
  come(ids.slice(0, 16), NotifyBubbleType.None);
  // These three come last but have something waiting, so they must get places of their own
  // although sixteen others were there before.
  come(ids.slice(16, 19), NotifyBubbleType.Notice);
  const first = places();
  Logics.distributeLogic.areIconsComing = false;
  // The coming is over, so even a notice moves nobody: 719 gets no place of its own, and the
  // picture stays as it was.
  come(ids.slice(19), NotifyBubbleType.Notice);
  expect([ids.slice(16, 19).filter((id) => host.holderOf(host.btns[id].notify) !== undefined), places()]).toEqual([[], first]);

  // At the next login he finds them there again, also when others come first, though not before what can be taken.
  host.destroy();
  host = new ActivityIconView();
  // An empty screen that is laid out before they come forgets no place.
  host.updateCommonButton();
  pass(200);
  Logics.distributeLogic.areIconsComing = true;
  // The same icons except 719 come in reverse, so their places can only match through the stored
  // homes. The copy is needed because reverse would turn ids itself around.
  come([...ids].reverse().slice(1), NotifyBubbleType.None);
  const known = places();
  // This time 719 comes while areIconsComing is still set, and so its notice wins it a place.
  come(ids.slice(19), NotifyBubbleType.Notice);
  Logics.distributeLogic.areIconsComing = false;
  expect([known.sort(), host.holderOf(host.btns[719].notify)]).toEqual([first.sort(), undefined]);

  // On a smaller screen they find new places, and keep those: one fills the gap.
  host.destroy();
  const { scaleWidth } = Game;
  onTestFinished(() => void Object.assign(Game, { scaleWidth }));
  // Icons have another scale at this width. The stored homes belong to the former one, so recall
  // starts with an empty map.
  Object.assign(Game, { scaleWidth: 1400 });
  host = new ActivityIconView();
  Logics.distributeLogic.areIconsComing = true;
  come(ids.slice(0, 6), NotifyBubbleType.None);
  Logics.distributeLogic.areIconsComing = false;
  // While icons are coming, each layout reads the homes from storage again. Only after that do
  // they last from one layout to the next, so the six are shown once more.
  come(ids.slice(0, 6), NotifyBubbleType.None);
  const other = places();
  host.btns[705].notify.isShow = false;
  pass(1200);
  expect(places().filter((place) => !other.includes(place)).length).toBeLessThan(2);
});

test('the list of the day is in view, also where nothing waits in it and something does in all others', () => {
  const { DAILY } = GameFunNumber;
  const ids = [...Array.from({ length: 20 }, (_, i) => 700 + i), DAILY];
  testScreens({ distribute: Object.fromEntries(ids.map((id) => [id, { id, name: `Activity ${id}`, field: IconField.activities }])) });
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  Game.player.level = 300;
  const host = new ActivityIconView();
  const icons = ids.map((id) =>
    Object.assign(host.registerCommonButton(id), { isShow: true, bubble: id === DAILY ? NotifyBubbleType.None : NotifyBubbleType.Notice }),
  );
  pass(200);
  // The first value proves that there are too many icons for the screen; without it the second
  // would say nothing about the daily list's precedence.
  expect([icons.some((icon) => host.holderOf(icon) !== undefined), host.holderOf(icons.at(-1)!)]).toEqual([true, undefined]);
});

test('icons keep their places while others come and go', () => {
  const ids = Array.from({ length: 13 }, (_, i) => 700 + i);
  testScreens({ distribute: Object.fromEntries(ids.map((id) => [id, { id, name: `Activity ${id}`, field: IconField.activities }])) });
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  Logics.distributeLogic.hasLoaded = true;
  Game.player.level = 300;
  const host = new ActivityIconView();
  const icons = ids.map((id) => host.registerCommonButton(id));
  // Maps each icon that is to be shown to its position, after time for the layout. Keyed by id,
  // two results can be compared icon by icon.
  const places = (): Record<string, string> => {
    pass(200);
    return Object.fromEntries(icons.filter(({ isShow }) => isShow).map(({ funID, position: { x, y } }) => [funID, `${x} ${y}`]));
  };
  const show = (id: number, isShow: boolean): void => { icons[id - 700].isShow = isShow; };
  for (const id of ids) show(id, id !== 703 && id !== 712);
  const before = places();
  show(703, true);
  // toMatchObject allows for the newcomer's own entry but for no change in the eleven that were
  // there.
  expect(places()).toMatchObject(before);
  show(703, false);
  // Homes of absent icons stay in the map, and nobody moved when 703 came, so its going leaves the
  // same picture as before.
  expect(places()).toEqual(before);
  // One fills the gap in the first row.
  show(701, false);
  const after = places();
  expect(Object.keys(after).filter((id) => after[id] !== before[id])).toHaveLength(1);
  // Another one has its place by now: it finds one elsewhere when it is back.
  show(712, true);
  const later = places();
  show(701, true);
  // 701 has lost its old home to the icon that filled the gap, and must not drive that one out
  // when it returns.
  expect(places()).toMatchObject(later);
});

test.each([
  ['activities', ActivityIconView, IconField.activities],
  ['gifts of skill books', GiveSkillBookBubbleView, IconField.skillBooks],
  ['tools', ToolIconView, IconField.tools],
  ["a phone's tools", MobileToolView, IconField.tools],
  ['the grid', MainIconView, IconField.grid],
] as const)('%s: an icon goes with what it stands for, the others close up, and it comes back', (_name, Host, field) => {
  const ids = [700, 701, 702];
  testScreens({ distribute: Object.fromEntries(ids.map((id) => [id, { id, name: `Activity ${id}`, field }])) });
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  Game.player.level = 300;
  const host = new Host();
  const icons = ids.map((id) => host.registerCommonButton(id));
  // Three rounds: all icons, then without the middle one, then all again. Only icons[1] ever
  // changes, and the longer wait leaves time for it to go.
  const seen = [true, false, true].map((isShow) => {
    for (const icon of icons) icon.isShow = isShow || icon !== icons[1];
    pass(1200);
    return Object.values(host.btns).flatMap(({ parent, notify: { funID, position: { x, y } } }) => (parent ? [`${funID} ${x} ${y}`] : []));
  });
  // The ids have three digits, so the first three characters of an entry are the function and
  // those from the fifth on its position.
  expect(seen.map((places) => places.map((place) => Number(place.slice(0, 3))))).toEqual([ids, [700, 702], ids]);
  // The last round must equal the first, and three different positions show that no two icons lie
  // on each other.
  expect([seen[2], new Set(seen[0].map((place) => place.slice(4))).size]).toEqual([seen[0], 3]);
});
