import { assign } from '#engine/assign';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { functionTable } from './functionTable';
import { NotifyBubbleType } from './NotifyBubbleType';
import { NotifyData } from './NotifyData';

/** The icon behind which a part of the main screen keeps all that have no place. */
export class MoreIcon {
  readonly record: NotifyData;
  /** In its panel. */
  rest: readonly NotifyData[] = [];
  private seen: ReadonlySet<NotifyData> = new Set();
  private learned: ReadonlyMap<number, unknown> = new Map();

  constructor(field: number, id: number) {
    this.record = assign(new NotifyData(id), {
      type: field,
      distribute: functionTable.row(id) ?? null,
      isSmallTexture: id > 0,
      iscollection: true,
      isShow: true,
      skin: 'mainscreen/btn_zjm_qh.png',
    });
  }

  /** Those that get one of so many places, in their order. Where some are left, one place is this icon's, and the most urgent go first. */
  choose(shown: readonly NotifyData[], places: number): NotifyData[] {
    const { learned, seen } = this;
    const rank = (record: NotifyData): number => urgency(record) + (seen.has(record) ? STAYS : learned.has(record.funID) ? KNOWN : 0);
    const kept = new Set(shown.length > places ? [...shown].sort((a, b) => rank(b) - rank(a)).slice(0, Math.max(0, places - 1)) : shown);
    this.seen = kept;
    this.rest = shown.filter((record) => !kept.has(record));
    // A small icon has no room for it.
    if (!this.record.isSmallTexture) this.record.bottomtext = this.rest.length ? `Thêm +${this.rest.length}` : '';
    this.mark();
    return [...kept].sort((a, b) => shown.indexOf(a) - shown.indexOf(b));
  }

  /** Nobody has seen yet who has a place; where some stood the last time the player knows. */
  forget(learned: ReadonlyMap<number, unknown>): void {
    this.seen = new Set();
    this.learned = learned;
  }

  /** Has a dot while one of them has. */
  mark(): void {
    this.record.bubble = this.rest.some(waits) ? NotifyBubbleType.Notice : NotifyBubbleType.None;
  }
}

/** Whether there is something to take: what an icon tells of those behind it. */
export const waits = ({ bubble, isOffer }: NotifyData): boolean => bubble === NotifyBubbleType.Notice && !isOffer;

/** An icon in view makes room only for one that holds many: the player has learned where it stands. */
const STAYS = 3.5;
/** One that he found there the last time makes room for what can be taken, too. */
const KNOWN = 1.5;

/** What holds many, as the list of the day does, something to take, then what ends soon. */
const urgency = (record: NotifyData): number =>
  4 * Number(record.iscollection || record.funID === GameFunNumber.DAILY) + 2 * Number(waits(record)) + Number(record.bottomtext !== '');
