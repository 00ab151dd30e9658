import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import type { RankRecord } from '#game/net/FeatureRecords';

/** A ranking, and how it is shown. */
export interface Ranking {
  type: number;
  /** Places on a page. */
  size?: number;
  /** Whose ranking: 0 the player's own server. Of one type only one kind can be asked for. */
  crossKind?: number;
  /** What a score is, with "%1" in its place. */
  desc?: string;
  /** No more places than these are shown. */
  most?: number;
  /** What each place brings. */
  prizes?(place: number): readonly Reward[];
  /** What else the player should know: he reads it beside his own place. */
  note?(): string;
}

/** As much of a ranking as the player has looked at. Its screen hands it the answers (`rank_info`, `rank_myself`). */
export class RankList {
  page = 1;
  /** Places that are taken. */
  total = 0;
  /** The player's own place, 0 for none, once it is known. */
  mine: { place: number; score: number } | undefined;
  private readonly records: (RankRecord | undefined)[] = [];

  constructor(readonly ranking: Ranking) {}

  private get size(): number {
    return this.ranking.size ?? 10;
  }

  get pages(): number {
    return Math.max(1, Math.ceil(Math.min(this.total, this.ranking.most ?? Infinity) / this.size));
  }

  /** Where the player himself stands; 0 when he is on no page. */
  get myPage(): number {
    const page = Math.ceil((this.mine?.place ?? 0) / this.size);
    return page <= this.pages ? page : 0;
  }

  /** The places in view: a record, or nothing where nobody stands yet. */
  get places(): { place: number; record?: RankRecord }[] {
    const first = (this.page - 1) * this.size + 1;
    return Array.from({ length: this.size }, (_, i) => ({ place: first + i, record: this.records[first + i] }));
  }

  /** Shows a page as it was seen last, and asks for it anew. */
  turn(page: number): void {
    const { type, crossKind = 0 } = this.ranking;
    this.page = page;
    Logics.rankLogic.requestRankData(type, (page - 1) * this.size + 1, this.size, crossKind);
    if (!this.mine) Logics.rankLogic.requestMyRank(type, crossKind);
  }

  /** Stores places; false when they are another ranking's. */
  take(type: number, records: readonly RankRecord[], total: number): boolean {
    if (type !== this.ranking.type) return false;
    this.total = total;
    this.records.length = Math.min(this.records.length, total + 1);
    for (const record of records) this.records[record.rankNo] = record;
    return true;
  }

  takeMine(type: number, place: number, score: number): boolean {
    if (type !== this.ranking.type) return false;
    this.mine = { place, score };
    return true;
  }
}
