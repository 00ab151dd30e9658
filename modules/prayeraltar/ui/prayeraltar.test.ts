import { expect, test, vi } from 'vitest';
import { stage } from '#engine/Stage';
import { sampleActivity } from '#game/activity/sampleActivity';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import type { LuckyListAction } from '#game/net/LuckyListAction';
import { testScreens } from '#game/ui/testScreens';
import { AltarContent, LISTS } from '../contents';
import { PrayerAltarView } from './index';

test('what others have won at the altars stands above, what he has won himself below', () => {
  testScreens({ itemtype: {}, virtualitem: {} });
  Object.assign(Game.commander, { msgAction: { toGainXunBao() {}, toQueryCommonActInfo() {} }, item: { queryStorageItems() {} } });
  vi.spyOn(Common.dlgMgr, 'openByName').mockReturnValue(undefined as never);
  const [own, all] = LISTS;
  for (const [type, names] of [[own, ['Mai']], [all, ['Lan', 'An']]] as const)
    Common.evtMgr.dispatch(ModuleEvent.msgLuckyListAction, { type, isFinish: 1, infos: names.map((name) => ({ name })) } as unknown as LuckyListAction);
  const page = stage.addChild(Object.assign(new PrayerAltarView(), { data: sampleActivity(GameFunNumber.PRAYERALTAR, AltarContent.altars) }));
  const names = [page.__list, page.__listMine].map((list) => list.array.map(({ data }) => (data as { name: string }).name));
  expect([names, page.__noWinner.visible]).toEqual([[['An', 'Lan'], ['Mai']], false]);
  page.destroy();
});
