import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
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
  HeFuChuanGongRemindView: { 'somebody asks': () => void Reflect.set(module, 'requests', [{ id: 7, kind: Kind.cultivation }]) },
};
