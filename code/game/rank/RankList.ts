import { listOf } from '#engine/counts';
import { nameOf } from '#game/eventmap/nameOf';
import { Game } from '#game/Game';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import type { RankRecord } from '#game/net/FeatureRecords';
import { placed, type Tier } from './tiers';

/** So many places are asked for at once where all are needed. */
const CHUNK = 10;

/** A ranking, and how it is shown. */
export interface Ranking {
  type: number;
  /** Places on a page. */
  size?: number;
  /** Whose ranking: 0 the player's own server. Of one type only one kind can be asked for. */
  crossKind?: number;
  /** Where it is asked for as it opens, if not there. */
  opensAt?: number;
  /** Players of other servers stand in it too, though the own one keeps it: their names tell which. */
  hasStrangers?: boolean;
  /** Names stand without the server that they bring along. */
  hidesServers?: boolean;
  /** What a score is, with "%1" in its place; a function where it is told in another unit. */
  desc?: string | ((score: number) => string);
  /** What the scores count: stands before the player's own. */
  counts?: string;
  /** No more places than these are shown. */
  most?: number;
  /** Places where nobody stands yet are shown too, up to `most`: players look there for prizes. */
  hasFree?: boolean;
  /** So many are asked for at once, where those further down can come to a place that others do not reach. */
  depth?: number;
  /** What each place brings. */
  prizes?(place: number): readonly Reward[];
  /** The player's own place and score, where another answer than the ranking's tells them. */
  mine?(): { place: number; score: number } | undefined;
  /** What else the player should know: he reads it beside his own place. */
  note?(): string;
  /** Asks for what its words tell of the player, each time it is shown. */
  ask?(): void;
  /** How long it still counts; asked every second. */
  time?(): string;
  /** What it is about, above the figure. */
  about?: string;
  /** A button that leads to where one can rise. */
  way?: { label: string; fun: number };
  /** Places that ask for something besides the score, the best first: who does not reach his own stands further down. */
  tiers?: readonly Tier<RankRecord>[];
  /** What a place asks for, and whether the player has it. */
  asks?(place: number): { words: string; isMet: boolean } | undefined;
}

/** As much of a ranking as the player has looked at. Its screen hands it the answers (`rank_info`, `rank_myself`). */
export class RankList {
  page = 1;
  /** Places that are taken. */
  total = 0;
  /** The player's own place, 0 for none, once it is known. */
  mine: { place: number; score: number } | undefined;
  private readonly records: (RankRecord | undefined)[] = [];
  private isAsked = false;
  /** Those who stand somewhere, by their place, where places ask for more than the score. */
  private placed: readonly (RankRecord | undefined)[] = [];

  constructor(readonly ranking: Ranking) {}

  private get size(): number {
    return this.ranking.size ?? 10;
  }

  get pages(): number {
    const { tiers, most = Infinity, hasFree } = this.ranking;
    // Where places ask for more than the score, there are some behind the last prize.
    const taken = tiers ? this.placed.length - 1 : Math.min(this.total, most);
    return Math.max(1, Math.ceil(Math.max(taken, hasFree ? most : 0) / this.size));
  }

  /** Where the player himself stands; 0 when he is on no page. */
  get myPage(): number {
    const page = Math.ceil((this.mine?.place ?? 0) / this.size);
    return page <= this.pages ? page : 0;
  }

  /** The page on which the first one stands, where the first places may be empty; 0 until he is known. */
  get firstPage(): number {
    const first = this.placed.findIndex(Boolean);
    return first > 0 ? Math.ceil(first / this.size) : 0;
  }

  /** Who stands beside the list as it opens: the first in view, or where the places ask for more than the score, who has earned the first of them. */
  get first(): RankRecord | undefined {
    const [best] = this.ranking.tiers ?? [];
    if (!best) return this.places.find(({ record }) => record)?.record;
    return this.placed.find((who) => who?.rankNo === 1 && best.reaches(who));
  }

  /** The places in view: a record, or nothing where nobody stands yet. */
  get places(): { place: number; record?: RankRecord }[] {
    const first = (this.page - 1) * this.size + 1;
    const records = this.ranking.tiers ? this.placed : this.records;
    return listOf(this.size, (i) => ({ place: first + i, record: records[first + i] }));
  }

  /** Shows a page as it was seen last, and asks for it anew. */
  turn(page: number): void {
    const { type, crossKind = 0, opensAt = crossKind, tiers, most = CHUNK, depth = most } = this.ranking;
    this.page = page;
    if (!tiers) Logics.rankLogic.requestRankData(type, (page - 1) * this.size + 1, this.size, this.isAsked ? crossKind : opensAt);
    // Who stands where depends on all who have a better score.
    else if (!this.isAsked) for (let first = 1; first <= depth; first += CHUNK) Logics.rankLogic.requestRankData(type, first, CHUNK, crossKind);
    if (!this.mine) Logics.rankLogic.requestMyRank(type, crossKind);
    this.isAsked = true;
  }

  /** Stores places; false when they are another ranking's. */
  take(type: number, records: readonly RankRecord[], total: number): boolean {
    if (type !== this.ranking.type) return false;
    this.total = total;
    this.records.length = Math.min(this.records.length, total + 1);
    for (const record of records) this.records[record.rankNo] = { ...record, name: this.nameIn(record) };
    this.arrange();
    return true;
  }

  takeMine(type: number, place: number, score: number): boolean {
    if (type !== this.ranking.type) return false;
    this.mine = { place, score };
    this.arrange();
    return true;
  }

  private nameIn({ idKey: id, name }: RankRecord): string {
    const { hasStrangers, hidesServers } = this.ranking;
    if (hidesServers) return Logics.commonLogic.deleteServerPrefix(name);
    return hasStrangers ? nameOf({ id, name }) : name;
  }

  private arrange(): void {
    const { tiers } = this.ranking;
    if (!tiers) return;
    this.placed = placed(this.records.slice(1), tiers);
    const isMine = (record: RankRecord | undefined): boolean => record?.idKey === Game.player.id;
    // Whoever stands further down than was asked for has the place that the server tells.
    if (this.mine && this.records.some(isMine)) this.mine.place = Math.max(0, this.placed.findIndex(isMine));
  }
}
