/*
 * Checks what text tips, item figures, function cards and button hints show, and when that
 * changes. The tests drive the shared Game, Common, Logics and stage objects directly, let time go
 * by with pass, and then read labels, skins and places from the views. Spies catch the calls that
 * would draw a figure or open a window, so only the request for them is checked.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import '#engine/world/UIScene3D';
import { DisplayObject3DBox } from '#game/actors/DisplayObject3DBox';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import type { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { testScreens } from '#game/ui/testScreens';
import { CommonBubbleTips } from './CommonBubbleTips';
import { CommonBubbleView } from './CommonBubbleView';
import { CommonTips } from './CommonTips';
import { TipScene } from './item/TipScene';

afterAll(() => stage.removeChildren(true));
beforeEach(() => void testScreens());

test.each([
  { name: 'a text', content: 'Ba lô', text: 'Ba lô' },
  { name: 'a member of the target', content: 'hint', text: 'Còn 3 lượt' },
  { name: 'a function', content: () => 'Hôm nay', text: 'Hôm nay' },
  { name: 'a record, which is for other tips', content: 'dataSource', text: null },
  { name: 'nothing to say', content: () => '', text: null },
])('a tip shows $name', ({ content, text }) => {
  // A content that names a member of the target is replaced by its value: 'hint' becomes 'Còn 3
  // lượt'. 'Ba lô' names none and is shown itself.
  const target = stage.addChild(Object.assign(new Sprite(), { hint: 'Còn 3 lượt', dataSource: {} }));
  const tip = new CommonTips();
  tip.show(target, false, content);
  // Where no text is expected both sides become false, so the label of a tip that did not open is
  // not compared.
  expect([tip.isPopup, text !== null && tip.__labLabel.text]).toEqual([text !== null, text ?? false]);
  // It is made once for all texts.
  expect(tip.destroyed).toBe(false);
  tip.removeSelf();
});

test('a tip tells what has changed while it stands', () => {
  vi.useFakeTimers();
  const { commonLogic } = Logics;
  commonLogic.lookPellets = { 7: 1 };
  const tip = new CommonTips();
  tip.show(stage, false, () => `Đã dùng ${commonLogic.lookPellets[7]}`);
  // The whole object is replaced, not only its entry. The function reads it through commonLogic at
  // each call, so the tip must call it again to reach 2.
  commonLogic.lookPellets = { 7: 2 };
  pass(100);
  expect(tip.__labLabel.text).toBe('Đã dùng 2');
  tip.removeSelf();
});

test('the figure of an item stands in its tip each time that he looks at it', () => {
  testScreens({ virtualitem: { 5: { id: 5, ridtype: 11, rid: '7' } } });
  const shown = vi.spyOn(DisplayObject3DBox.prototype, 'updateContent').mockReturnValue();
  const scene = new TipScene();
  for (let time = 0; time < 2; time++) {
    scene.showLook(stage, { rid3d: 5, isBloodKR: () => false } as Item, { x: 0, width: 100, height: 100 });
    scene.close();
  }
  // Closing must not leave the scene believing that the same item is still drawn: the second look
  // has to fill the box again.
  expect(shown).toHaveBeenCalledTimes(2);
});

test('a card about a function counts the seconds until that closes, bears its title, and leads there', () => {
  vi.useFakeTimers();
  Game.jsons.distribute = { [GameFunNumber.GODRIDE]: { id: GameFunNumber.GODRIDE, name: 'Linh thú' } };
  const opened = vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(null);
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  // The last argument is the moment of closing, two seconds ahead on the server's clock.
  const card = Game.uiSprite.addChild(new CommonBubbleTips(GameFunNumber.GODRIDE, 3, 10, 20, Common.timMgr.serverTime + 2000));
  card.updateAll(GameFunNumber.GODRIDE, 2);
  // The waits add up: the label is read after 0, 1000 and 2100 ms, the last time past the end,
  // when the remaining time is empty.
  const said = [0, 1000, 1100].map((ms) => (pass(ms), card.__label.text.replace('Còn lại: ', '')));
  card.__btnGo.event(Events.click);
  expect([card.visible, card.__imgTitle.skin, said, opened.mock.lastCall]).toEqual([
    true, 'commonbubbletips/img_hdts_tt8.png', ['00:00:02', '00:00:01', ''], [GameFunNumber.GODRIDE, 3, false],
  ]);
  card.__close.event(Events.click);
  expect(card.destroyed).toBe(true);
  vi.useRealTimers();
});

test('one hint stands above its button: the more important one, until it is taken back', () => {
  vi.useFakeTimers();
  const getScreen = (_module: string, _name: string, use: (screen: unknown) => void): void => use(CommonBubbleView);
  Common.moduleMgr = { getClass: () => undefined, getScreen } as never;
  const button = Game.uiSprite.addChild(new Sprite()).pos(300, 400);
  // Registered under this name, the button gives the hint its place: 300, 400 leads to 300, 318
  // below.
  Common.hotSpotManager.registerHotspot(`distribute_open${GameFunNumber.PACKAGE_BASE}`, button);
  const hints = (): CommonBubbleView[] => Game.uiSprite.children.filter((child) => child instanceof CommonBubbleView) as CommonBubbleView[];
  const { commonLogic } = Logics;
  // Views go straight onto uiSprite, which is where hints() looks for them.
  vi.spyOn(Logics.mainScreenLogic, 'addViewClean').mockImplementation((view) => void Game.uiSprite.addChild(view));
  commonLogic.setCommonBubbleChange(3);
  commonLogic.setCommonBubbleChange(1);
  // Taking back 3 must leave the hint for 1 standing, since the two are withdrawn separately.
  commonLogic.setCommonBubbleChange(3, false);
  pass(20);
  expect(hints().map(({ __imgBg, visible, x, y }) => [__imgBg.skin, visible, x, y])).toEqual([['commonuncompress/img_tc_zb.png', true, 300, 318]]);
  // It goes and comes with the icons, which the player may fold away; after a breath, as all that can wait.
  const follows = [false, true].map((isShown) => {
    button.visible = isShown;
    Common.evtMgr.dispatch(ModuleEvent.DUSTRIBUTE_ICONPOS);
    pass(1100);
    return hints()[0].visible;
  });
  expect(follows).toEqual([false, true]);
  // No time passes before the next check, so the hint has to go at once and not with the delayed
  // update used above.
  commonLogic.setCommonBubbleChange(1, false);
  expect(hints()).toEqual([]);
  vi.useRealTimers();
});
