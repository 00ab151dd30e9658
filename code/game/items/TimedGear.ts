import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { placeReminder, Urgency } from '#game/mainscreen/placeReminder';
import { SingleView } from '#game/module/screens';
import type { TimedPieces } from '#game/net/ItemRecords';
import { TimeUtils } from '#game/utils/TimeUtils';
import { Item } from './Item';

/** A piece that the player gets at a moment of the server's time. */
export interface TimedPiece {
  item: Item;
  endsAtMs: number;
  /** Then it is put on; else better gear is looked for, as always. */
  isWorn: boolean;
}

/** A piece comes so much later than a list of them tells. */
const LISTED_MS = 45_000;

interface Falling {
  task: number;
  typeId: number;
  endsAtMs: number;
  view: SingleView<Sprite & { data: TimedPiece }>;
}

/** Pieces of a line that come at their time: a reminder counts down for each, and then better gear is looked for. */
export class TimedGear {
  private readonly falling = new Map<number, Falling>();

  /** `holds`: the player has such a piece already, and needs no reminder. `isWorn`: a piece is put on as it comes, and only the last one is announced. */
  constructor(
    private readonly holds: (typeId: number) => boolean = () => false,
    private readonly isWorn = false,
  ) {}

  /** The server lists pieces that come. Answers what it has told of each place. */
  tell(pieces: TimedPieces): Record<number, { downTime: number; itemType: number }> {
    const { commonLogic } = Logics;
    commonLogic.downEquipPositionStatus = { ...commonLogic.downEquipPositionStatus, ...Object.fromEntries(pieces.map(({ position }) => [position, 1])) };
    for (const { position, downTime, itemType } of pieces)
      this.set(position, itemType, downTime ? TimeUtils.millSecondByTimeString(downTime, 'YYYYMMDDhhmmss') + LISTED_MS : 0);
    return Object.fromEntries(pieces.map(({ position, downTime, itemType }) => [position, { downTime, itemType }]));
  }

  /** The server tells when the piece of a place comes. Other places keep their own time. */
  set(position: number, typeId: number, endsAtMs: number): void {
    const { isWorn } = this;
    const before = this.falling.get(position);
    if (before) {
      // After a lost line the same is told again.
      if (before.typeId === typeId && before.endsAtMs === endsAtMs) return;
      Common.timMgr.clearTask(before.task);
      if (isWorn) before.view.close();
      this.falling.delete(position);
    }
    const left = endsAtMs - Common.timMgr.serverTime;
    if (left <= 0 || this.holds(typeId)) return;
    const view: Falling['view'] = new SingleView('notify', 'RemindEquipFallView', (made) => {
      placeReminder(made, Urgency.now);
      Logics.mainScreenLogic.addViewClean(made);
    });
    if (typeId) view.show({ data: { item: Item.fromTypeId(typeId), endsAtMs, isWorn } });
    const task = Common.timMgr.setTimeout(this, () => {
      this.falling.delete(position);
      Logics.itemLogic.checkPackItem();
    }, left);
    this.falling.set(position, { task, typeId, endsAtMs, view });
  }
}
