/*
 * Runs the fights against the temple dragons on top of the shared boss logic: the constructor
 * hands the base its rows, conditions and price, and the overrides add what is particular to
 * dragons. Arriving on one of their maps starts a short timer, after which the player is sent to a
 * dragon that lives there. News of monsters fills a map of killer names, which the view reads back
 * through killerOf.
 */
import type { BossRow } from '#game/actors/actorTables';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { goToBoss } from '#game/eventmap/goToBoss';
import { Logics } from '#game/Logics';
import type { BossTime } from '#game/net/BossRecords';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { heldAmount, type Refusal, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import type { MapChangedInfo } from '#game/WorldEvent';
import { openingEvent } from '#game/boss/templeOpening';
import { DRAGON_ITEM, dragonNeeds, dragonsOn } from '#game/boss/temples';
import { YuanShenBossStringTable as T } from '#game/boss/YuanShenBossStringTable';

const PICKING_SECONDS = 20;
/** Whoever comes to a dragon goes for him after a moment. */
const LOOKS_ROUND_MS = 500;

/** The dragons of the temples: each opens by a condition of his own, and is fought for pearls. */
export class YuanShenDragonModule extends BaseFightBossLogic {
  /** Who has felled each of them last. */
  private readonly killers = new Map<number, string>();

  constructor() {
    super({
      fun: GameFunNumber.YUANSHENDRAGON,
      // The rows are asked for through a function, so they follow the server day at the time of
      // asking and not the one at construction.
      rows: () => dragonsOn(Common.timMgr.openServerDay),
      layers: { lists: Infinity, asks: (_place, { unlockid1 }) => [{ condition: unlockid1, isCounted: true }] },
      reminds: { from: 0 },
      forAll: true,
      price: (row) => shortOf([{ item: DRAGON_ITEM, num: dragonNeeds(row) }]), exit: { seconds: PICKING_SECONDS, fallen: true },
      state: () => StringUtils.format(T.pearls, this.pearls), help: T.rules, aside: openingEvent,
    });
  }

  /** Those that the player holds; before a dragon also how many this one takes. */
  private get pearls(): string {
    // The first dragon of the current map decides the form: 3 held where he takes 5 reads 3/5, and
    // on a map without one just 3.
    const [dragon] = this.bossesOn(Logics.mapLogic.mapId);
    return dragon ? `${heldAmount(DRAGON_ITEM)}/${dragonNeeds(dragon)}` : String(heldAmount(DRAGON_ITEM));
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(FightBossNotify.MONSTERINFO, this.onKills);
  }

  override isInMap(mapId: number): boolean { return super.isInMap(mapId) || Logics.mapLogic.isDragonMap(); }

  override onMapChanged(info?: MapChangedInfo): void {
    // This has to be read before the base handles the change, or an arrival could not be told from
    // a move between two dragon maps.
    const wasInside = this.isStayInMap;
    super.onMapChanged(info);
    if (info && this.isStayInMap && !wasInside) Common.timMgr.setTimeout(this, this.goForDragon, LOOKS_ROUND_MS);
  }

  private goForDragon(): void {
    // The choice is made when the timer fires, so it follows the map and the living dragons of
    // that moment; if none lives, nothing happens.
    const dragon = this.bossesOn(Logics.mapLogic.mapId).find((row) => this.isAlive(row));
    if (dragon) goToBoss({ type: dragon.id });
  }

  /** Nobody is taken to one that has fallen. */
  override refusal(row: BossRow | undefined): Refusal | undefined {
    // A reason from the base comes first. Without one, only a fallen dragon on another map is
    // refused.
    const refusal = super.refusal(row);
    return refusal || !row || row.refreshmap === Logics.mapLogic.mapId || this.isAlive(row) ? refusal : T.asleep;
  }

  killerOf({ id }: BossRow): string { return this.killers.get(id) ?? ''; }

  private onKills(bosses: readonly BossTime[]): void {
    // An entry without a name leaves the earlier killer in place.
    for (const { monsterId, killerName } of bosses) if (killerName) this.killers.set(monsterId, killerName);
  }
}

export const yuanShenDragonModule = new YuanShenDragonModule();
