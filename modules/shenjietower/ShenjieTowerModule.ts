import { type BossRow, monstertype } from '#game/actors/actorTables';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { GodIslandBossNotify } from '#game/net/commands/GodIslandBossNotify';
import { can, heldText } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { TOWER_SORT } from '#game/boss/continents';
import { GodBossLogic } from '#game/boss/GodBossLogic';
import { ShenjTowerStringTable as T } from './ShenjTowerStringTable';

const SECONDS_TO_LEAVE = 30;
/** The highest open layer and the one below it. */
const TWO = 2;

/** The tower of the gods: its bosses cost stamina, and each stays above who cannot fly higher than he. */
export class ShenjieTowerModule extends GodBossLogic {
  /** Stamina left today; nothing until the server has told it. */
  private tili: number | undefined;

  constructor() {
    super(TOWER_SORT, {
      fun: GameFunNumber.SHENJTOWER, top: 'highest', enter: TWO, lists: TWO, remindsBest: true, forAll: true, tellsDecline: true, isStrict: true,
      asks: (_layer, { unlockid1 }) => [{ condition: unlockid1, isCounted: true }],
      price: ({ param1 = 0 }) => ((this.tili ?? Infinity) >= param1 ? undefined : T.tired),
      needs: ({ id }) => (canReach(id) ? undefined : StringUtils.format(T.flying, flyingOf(id))),
      exit: { seconds: SECONDS_TO_LEAVE, view: 'shenjietower.ShenjTowerExitDialog', when: () => this.tili !== undefined && this.tili <= 0 },
      state: () => StringUtils.format(T.stamina, this.tili ?? ''), help: T.help, mark: ({ bomb }) => (bomb ? `x${bomb}` : ''),
      facts: (row) =>
        [heldText(can(this.priceOf(row)), this.costOf(row)), heldText(canReach(row.id), StringUtils.format(T.flying, flyingOf(row.id)))].join(' · '),
    });
  }

  protected override registerUI(): void {
    DialogUtils.register(GameFunNumber.SHENJTOWER, 'shenjietower.ShenjTowerDialog');
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(GodIslandBossNotify.TILIREFRESH, this.updateTili);
  }

  override ask(): void {
    super.ask();
    Game.commander.godIslandBoss.toQueryPower();
  }

  /** The way out is that of all boss maps. */
  override toLeave(forced = false): void { Logics.fightBossLogic.toLeave(forced); }

  protected override isTold(row: BossRow): boolean { return this.tili !== undefined && super.isTold(row); }

  /** Dots call him also to bosses who fly too high for him, as long as he has the stamina. */
  override waitingLayers(): number[] {
    return this.getShowLayerInfo().filter(
      (layer) =>
        !this.lockOf(layer) && this.layers.get(layer)!.some((row) => this.isTold(row) && this.isAlive(row) && !this.closedTo(row) && can(this.priceOf(row))),
    );
  }

  costOf({ param1 = 0 }: BossRow): string { return StringUtils.format(T.price, param1); }

  /** The layers that are shown: those that can be entered, and the next one. */
  getShowLayerInfo(): number[] {
    const all = [...this.layers.keys()];
    const at = Math.max(0, all.indexOf(this.top));
    return all.slice(Math.max(0, at - 1), at + TWO);
  }

  private updateTili(stamina: number): void {
    this.tili = stamina;
    Logics.commonLogic.shenJTowerTili = stamina;
    this.recount();
  }
}

const flyingOf = (type: number): number => monstertype.row(type)?.param1 ?? 0;
const canReach = (type: number): boolean => Logics.commonLogic.divinityDownLevel() > flyingOf(type);

export const shenjieTowerModule = new ShenjieTowerModule();
