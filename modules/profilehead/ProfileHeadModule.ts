/*
 * Keeps the looks that the player owns and publishes the one in use of each kind in
 * `Logics.commonLogic`. Raising and wearing go out through the proxy, whose answers come back into
 * `onQueryInfo`, `onUplevinfo` and `onUnreal`. A kind is a number from 1 and `headKinds` is read
 * at kind - 1, so the order of that list ties together the tabs, the published fields and the
 * `used` list of the answer.
 */
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { RowOf } from '#game/data/table';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import type { headLooks } from '#game/ui/head/headLooks';
import { heads, type OwnedHead } from './heads';
import { ProfileheadProxy } from './ProfileheadProxy';

const { PROFILE_HEAD } = GameFunNumber;

/** By kind: its tab, and where the one in use is published. */
export const headKinds = [['Avatar', 'headUnreal'], ['Khung Avatar', 'headFrameUnreal'], ['Khung Chat', 'headBubbleUnreal']] as const;
/**
 * The kind is worked out from the id: 2002 gives 2, so index 1 and `headFrameUnreal`. An id whose
 * kind has no entry gives undefined.
 */
const usedOf = (look: number): (typeof headKinds)[number][1] | undefined => headKinds[heads.place!(look) - 1]?.[1];

/** Portraits, the frames round them and those round chat lines: one of each is in use. */
export class ProfileHeadModule extends ModuleBase {
  readonly proxy = new ProfileheadProxy(this);
  readonly heads: Collected<RowOf<typeof headLooks>, OwnedHead> = new Collected(
    heads,
    {
      raise: (id) => this.proxy.touplev(id),
      wear: (id) => this.proxy.tounreal(id),
      worn: (kind) => (headKinds[kind - 1] ? Logics.commonLogic[headKinds[kind - 1][1]] : 0),
    },
    { joins: 'role', id: PROFILE_HEAD },
  );
  readonly hub = hub(PROFILE_HEAD, headKinds.map(([name], i) => ({
    name, page: 'profilehead.ProfileHeadView', data: i + 1, dot: () => this.listedOf(i + 1).some((id) => this.heads.canRaise(id)),
  })));

  protected override registerUI(): void {
    this.hub.register('profilehead.ProfileHeadDialog');
  }

  override loginOk(): void {
    this.heads.renew();
    this.proxy.toQueryBossStates();
  }

  listedOf(kind: number): number[] {
    return this.heads.listed().map(({ id }) => id).filter((id) => heads.place!(id) === kind);
  }

  // ---- what the server tells; a look that no table has is left out

  onQueryInfo(looks: readonly { id: number; lev: number }[], used: readonly number[]): void {
    for (const { id, lev } of looks) this.onUplevinfo(id, lev);
    // `used` comes in the order of `headKinds`. An id without a row is published as 0, so [9999,
    // 2002, 3002] becomes 0, 2002, 3002 when 9999 is in no table. The event follows only after
    // levels and used looks are both in place.
    headKinds.forEach(([, published], i) => { Logics.commonLogic[published] = heads.rows.row(used[i]) ? used[i] : 0; });
    Common.evtMgr.dispatch(ModuleEvent.profileHeadChange);
  }

  onUplevinfo(id: number, lev: number): void {
    if (heads.rows.row(id)) this.heads.put(id, { star: lev });
  }

  onUnreal(id: number): void {
    // Undefined when the id has no row or its kind no entry; then nothing is published and no
    // event goes out.
    const published = heads.rows.row(id) && usedOf(id);
    if (!published) return;
    Logics.commonLogic[published] = id;
    Common.evtMgr.dispatch(ModuleEvent.profileHeadChange);
  }
}

export const profileHeadModule = new ProfileHeadModule();
