import { type BossRow, monstertype } from '#game/actors/actorTables';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { GodIslandBossNotify } from '#game/net/commands/GodIslandBossNotify';
import { can, heldText } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import { TOWER_SORT } from '#game/boss/continents';
import type { Strength } from '#game/boss/FightBossLogic';
import { GodBossLogic } from '#game/boss/GodBossLogic';
import { ALIVE, AWAY } from '#game/boss/ui/fate';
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
      fun: GameFunNumber.SHENJTOWER, reminds: { bestOnly: true }, forAll: true,
      layers: { each: true, enter: TWO, lists: TWO, asks: (_layer, { unlockid1 }) => [{ condition: unlockid1, isCounted: true }] },
      price: ({ param1 = 0 }) => ((this.tili ?? Infinity) >= param1 ? undefined : T.tired),
      needs: ({ id }) => (canReach(id) ? undefined : StringUtils.format(T.flying, flyingOf(id))),
      exit: { seconds: SECONDS_TO_LEAVE, view: 'shenjietower.ShenjTowerExitDialog' },
      state: () => StringUtils.format(T.stamina, this.tili ?? ''), help: T.help, panel: { mark: ({ bomb }) => (bomb ? `x${bomb}` : '') },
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

  /** Too little stamina for any boss there is no reason to go; none at all is. */
  protected override isDoneWith(): boolean { return this.tili !== undefined && this.tili <= 0; }

  /** Green is only a boss that the player can beat and pay for. */
  override colorOf(row: BossRow): string { return !this.form.needs!(row) && this.canBeat(row) && can(this.priceOf(row)) ? ALIVE : AWAY; }
  /** Its power stands there also once it has grown weaker than its row says. */
  override strengthOf(row: BossRow): Strength { return { ...super.strengthOf(row), power: this.powerOf(row) }; }
  override factsOf(row: BossRow): string {
    return [heldText(can(this.priceOf(row)), this.costOf(row)), heldText(canReach(row.id), StringUtils.format(T.flying, flyingOf(row.id)))].join(' · ');
  }

  /** Dots call the player also to bosses that fly too high for him, as long as he has the stamina. */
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
