import { type BossRow, monstertype } from '#game/actors/actorTables';
import { BaseFightBossLogic, type BossForm, bossesOf } from './BaseFightBossLogic';
import { conditionRows } from '#game/data/conditions';
import { equipLines } from '#game/items/equipLines';
import { between } from '#game/items/places';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { heldText } from '#game/shop/costs';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { DaHuangStringTable as T } from './DaHuangStringTable';
import { ALIVE, AWAY, UNWANTED } from './ui/fate';
import { DAY_GUARDS, dropsNothing, isWildOpen, WILD_SORT, wildSeconds } from './wilderness';

const overlordPlaces = between(equipLines.isOverlordEquip);

/** A land of the great wilderness: each map is a layer that Bá Thể opens, and all close for the night. */
export abstract class WildernessLogic extends BaseFightBossLogic {
  /** Guards that are left to the player today, as last told. */
  private guards: number | undefined;

  constructor(maps: readonly number[], form: Pick<BossForm, 'fun' | 'place' | 'aside'>) {
    super({
      ...form,
      rows: bossesOf(({ refreshmap = 0 }, sort) => sort === WILD_SORT && maps.includes(refreshmap)),
      layers: {
        of: ({ refreshmap = 0 }) => refreshmap,
        lists: 2,
        lock: (_map, first) =>
          !first?.unlockid || Logics.commonLogic.isCompeletVL(first.unlockid)
            ? undefined
            : StringUtils.format(T.locked, digits(conditionRows.row(first.unlockid)?.param2 ?? 0)),
      },
      reminds: { from: 0 },
      forAll: true,
      gate: () => (isWildOpen(TimeUtils.timesToZone().hour) ? undefined : T.hours),
      needs: (row) => (isBarren(row) ? T.noDrop : lacksBody(row)),
      help: T.help,
      panel: { way: 'Đến Ngay', note: () => this.guardsLine() },
      state() {
        const now = TimeUtils.timesToZone();
        return isWildOpen(now.hour) ? StringUtils.format(T.left, TimeUtils.timeMSTostring2(1000 * wildSeconds(now))) : T.hours;
      },
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.raredigbegin, (left) => void (this.guards = left));
  }

  /** Guards that are left, and those felled today. */
  private guardsLine(): string {
    const { guards } = this;
    return guards === undefined ? '' : `${StringUtils.format(T.guardsLeft, guards)}\n${StringUtils.format(T.guardsToday, DAY_GUARDS - guards)}`;
  }

  override powerOf({ conditionparam = 0 }: BossRow): number { return conditionparam; }
  override leavesNothing(row: BossRow): boolean { return isBarren(row); }
  override factsOf(row: BossRow): string { return bodyFor(row) ? heldText(!lacksBody(row), bodyTold(row)) : ''; }

  /** The player is called to all, but only where he can beat somebody alone a dot waits. */
  protected override lightsDot(row: BossRow): boolean { return this.canBeat(row); }

  /** No strength keeps the player away: it tells whether the boss is there. */
  override colorOf(row: BossRow): string {
    if (isBarren(row)) return UNWANTED;
    return lacksBody(row) || !this.isAlive(row) ? AWAY : ALIVE;
  }
}

const wornTypes = (): number[] => overlordPlaces.flatMap((position) => Logics.itemLogic.itemEquip.get(position)?.itemTypeId ?? []);

const isBarren = ({ param }: BossRow): boolean => dropsNothing(param, wornTypes());

/** The Bá Thể that it takes to stand a boss's blows. */
const bodyFor = ({ id }: BossRow): number => monstertype.row(id)?.param1 ?? 0;
const bodyTold = (row: BossRow): string => StringUtils.format(T.needs, digits(bodyFor(row)));
const lacksBody = (row: BossRow): string | undefined => (Logics.commonLogic.bati < bodyFor(row) ? bodyTold(row) : undefined);
