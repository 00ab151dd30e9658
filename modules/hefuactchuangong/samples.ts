/*
 * Gives each screen the data it is opened with when all are shown in turn, and some screens
 * further states to stand in. The entries are functions, so their values are made at the moment of
 * showing. A state first writes what it needs into the one shared `module` and then returns the
 * screen's data, if it takes any.
 */
import { assign } from '#engine/assign';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { samplePublished } from '#game/ui/sampleRole';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { TransferContent } from './contents';
import { Kind } from './transfer';
import { module } from './HeFuActChuanGongModule';

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  HeFuActChuanGongView: sample(() => ({ data: sampleActivity(GameFunNumber.HEFUACT, TransferContent.transfer, { infotype: 0 }) })),
  HeFuActChuanGongListDialog: sample(() => Kind.exp),
  HeFuActChuanGongListRender: sample(() => ({ id: 7, kind: Kind.exp, who: { id: 7, name: 'Mộc Thanh Y', headunreal: 0, headframeunreal: 0, sex: 2 } })),
  HeFuChuanGongActMyDialog: sample(() => Kind.exp),
  HeFuChuanGongProcessView: sample(() => 30_000),
};

/** How else they may stand. */
export const states: ScreenStates = {
  HeFuActChuanGongView: {
    'he has been helped once': () => {
      assign(module, { expNum: 1, xiuweiNum: 0, lev: 60, zhuanshengLev: 2 });
      // The view reads this count from `commonLogic` and not from the module, so it has to be set
      // apart from the numbers above.
      samplePublished({ chuangong_num: 4 });
      return { data: sampleActivity(GameFunNumber.HEFUACT, TransferContent.transfer, { infotype: 0 }) };
    },
  },
  HeFuActChuanGongListDialog: { 'two stand about, one was asked': () => { stand(); return Kind.cultivation; } },
  HeFuChuanGongRemindView: {
    'somebody asks': () => void Reflect.set(module, 'requests', [{ id: 7, kind: Kind.cultivation }]),
    'somebody known asks': () => {
      // Role 7 must stand about before the reminder looks for his name, or the text falls back to
      // 'Có người'.
      stand();
      Reflect.set(module, 'requests', [{ id: 7, kind: Kind.exp }]);
    },
  },
};

/** The player and another one, whom he asked eight seconds ago. */
function stand(): void {
  const about = { headunreal: 0, headframeunreal: 0, sex: 2 };
  const { id, playerName: name } = Game.player;
  assign(module, { expNum: 1, xiuweiNum: 1, lev: 60, zhuanshengLev: 2 });
  Reflect.set(module, 'roleList', new Map([[7, { ...about, id: 7, name: 'Mộc Thanh Y' }], [id, { ...about, id, name }]]));
  // Reckoned from the server's time at each call, so the request is equally old whenever the
  // screen is shown.
  Reflect.set(module, 'requestList', new Map([[7, Common.timMgr.serverTime - 8000]]));
}
