import { CoreEName } from '#core/EName';
import type { Sprite } from '#engine/Sprite';
import { toldTimes } from '#game/activity/eventHours';
import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { SingleView } from '#game/module/screens';
import { StringUtils } from '#game/utils/StringUtils';
import { ShanHaiDupTotalStringTable as T } from './ShanHaiDupTotalStringTable';

/** What stands behind each door; the keeper of the first is 113. */
export const doors = [F.SHANHAIGOD, F.SHANHAILINGJIE, F.CAMPWARFARE] as const;
const FIRST_KEEPER = 113;
/** Who comes back so soon finds the doors without the light. */
const LIGHT_MS = 600_000;
/** States of the camps' war in which it runs. */
const AT_WAR = [2, 3, 4];

export const ShanHaiDupTotalEName = { dots: CoreEName.getNext() };

/** The window of three doors: the mountain sea's god floors, its regions, and the war of its camps. */
export class ShanHaiDupTotalModule extends ModuleBase {
  protected override readonly icon = F.SHANHAI_ALLDUP;
  override readonly dots = new Dots(
    F.SHANHAI_ALLDUP,
    { doors: () => doors.flatMap((fun, i) => (Logics.dotLogic.waits(fun) ? [i] : [])) },
    ShanHaiDupTotalEName.dots,
  );
  /** When the doors were last opened; 0 for not yet. */
  private lastMs = 0;
  private readonly light = new SingleView<Sprite & { done(): void }>('shanhaiduptotal', 'ShanHaiEffectView', (view) => void Game.guideSprite.addChild(view));

  protected override registerUI(): void {
    DialogUtils.registerFunc(F.SHANHAI_ALLDUP, this, this._openDlg, 'shanhaiduptotal.ShanHaiDupTotalDialog');
  }

  get isAtWar(): boolean { return AT_WAR.includes(Logics.commonLogic.campWarfareState); }
  /** When the war of the camps opens today. */
  get warHours(): string {
    const war = Logics.actHallLogic.actDataArr.find(({ config }) => config.functionid === F.CAMPWARFARE);
    return StringUtils.format(T.hours, war ? toldTimes(war.config).join('-') : T.usualHours);
  }

  private _openDlg(): void {
    const { dlgMgr, timMgr } = Common;
    const isShown = this.light.shown !== undefined || dlgMgr.getDialogByName('shanhaiduptotal', 'ShanHaiDupTotalDialog')?.isPopup === true;
    if (isShown || !Logics.distributeLogic.isFunctionOpen(F.SHANHAI_ALLDUP, 'tell')) return;
    const isSoon = this.lastMs > 0 && timMgr.serverTime < this.lastMs + LIGHT_MS;
    this.lastMs = timMgr.serverTime;
    const open = (): void => void dlgMgr.openByName('shanhaiduptotal', 'ShanHaiDupTotalDialog');
    if (isSoon) {
      // It may still be on its way.
      this.light.close();
      return open();
    }
    dlgMgr.closeAll();
    this.light.show({
      done: () => {
        this.light.close();
        open();
      },
    });
  }

  /** To a door's keeper, if he is in view; else its feature opens, and its button leads there first. True: the window has done its work. */
  toDoor(door: number): boolean {
    const keeper = FIRST_KEEPER + door;
    if (Common.moduleMgr.featuresToOpen(doors[door]).length && Logics.distributeLogic.isFunctionOpen(doors[door])) {
      if (Logics.npcLogic.find(keeper)) {
        Logics.npcLogic.mapTalkTo(keeper);
        return false;
      }
      Logics.commonLogic.isNeedShanhaiDupJump = true;
      Logics.npcLogic.talkToNpcWithTask(keeper);
      return true;
    }
    // It tells why not.
    Logics.npcLogic.talkToNpcWithTask(keeper);
    return false;
  }
}

export const shanHaiDupTotalModule = new ShanHaiDupTotalModule();
