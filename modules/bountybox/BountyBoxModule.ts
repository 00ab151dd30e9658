import { CoreEName } from '#core/EName';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleBase } from '#game/module/ModuleBase';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import { can, heldAmount, shortOf } from '#game/shop/costs';
import { remindInTracker } from '#game/task/trackerLines';
import { BountyBoxConst as C, BoxAct, guardianPiece } from './box';

const { BOUNTYBOX } = GameFunNumber;
/** The kind of the boxes' line among the tasks. */
const IN_TRACKER = 8;

export const BountyBoxEName = { bountyboxrefresh: CoreEName.getNext() };

/** Boxes that bounties bring. */
export class BountyBoxModule extends ModuleBase {
  /** Boxes that were opened, ever. */
  openTimes = 0;
  /** What the server shows of their contents; the first is what each twentieth surely holds. */
  showItemTypeID: readonly number[] = [];

  override readonly dots = new Dots(BOUNTYBOX, { boxes: () => heldAmount(C.BoxItemTypeID) > 1 });

  protected override registerEvent(): void {
    this.listen(ModuleEvent.onbountyboxmsginfo, ({ param1, param2, param3, param4, param5 }) => {
      if (param1 === BoxAct.query) {
        this.openTimes = param2;
        this.showItemTypeID = [param3, param4, param5].filter(Boolean);
      }
      Common.evtMgr.dispatch(BountyBoxEName.bountyboxrefresh);
    });
    // Behind two fields: what was in them.
    this.listen(ModuleEvent.onbountyboxstrinfo, (text) => {
      const won = text.split('|').slice(2).filter(Boolean);
      if (won.length) openShared('CommonAwardDialog', won);
    });
    remindInTracker(IN_TRACKER, () =>
      heldAmount(C.BoxItemTypeID) && Logics.distributeLogic.isFunctionOpen(BOUNTYBOX) ? { url: 'Rương Treo Thưởng', funID: BOUNTYBOX } : undefined,
    );
  }

  protected override newDay(): void { Game.commander.msgAction.bountyBoxMSG(BoxAct.query); }

  /** Boxes until the one that surely holds the best. */
  get untilBest(): number { return C.LimitTimes - (this.openTimes % C.LimitTimes); }

  /** The zodiac guardian's piece that a box may hold for this player. */
  getSpeEquipId(): number { return guardianPiece((position) => Logics.itemLogic.itemEquip.get(position)?.rank); }

  open(count: number): void {
    const held = Math.max(1, Math.min(count, heldAmount(C.BoxItemTypeID)));
    if (can(shortOf([{ item: C.BoxItemTypeID, num: 1 }]), 'tell') && Logics.itemLogic.checkPackageCount(1, 'tell'))
      once(() => Game.commander.msgAction.bountyBoxMSG(BoxAct.open, held));
  }
}

export const bountyBoxModule = new BountyBoxModule();
