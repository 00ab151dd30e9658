import { CoreEName } from '#core/EName';
import { type BossRow, monstertype } from '#game/actors/actorTables';
import { BaseFightBossLogic, bossesOf } from '#game/boss/BaseFightBossLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { rewardsOf, type Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { confirm } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { once } from '#game/net/once';
import { can, heldAmount, shortOf } from '#game/shop/costs';
import { BottleAct, BOTTLE, BOTTLES, openedOf, prizeIn, SHOVEL, SHOVEL_GOODS, shovelsFor } from './bottles';
import { ValdBossStringTable as T } from './ValdBossStringTable';

/** The kind of the bottles' line among the tasks. */
const IN_TRACKER = 10;

export const ValdBossEName = {
  /** The bottles, or the prizes of their round, are other ones. */
  openInfo: CoreEName.getNext(),
  /** The page gives its place to the bottles, or to the bosses. */
  toTurn: CoreEName.getNext(),
};

const unlock = ({ conditionparam, unlockid }: BossRow): string | undefined => Logics.fightBossLogic.unlockRefusal([conditionparam, unlockid]);

/** Valdor's guests, whose layers count from 0, and the bottles that they have brought along. */
export class ValdBossModule extends BaseFightBossLogic {
  /** A round of bottles has begun; the page shows them. Undefined before the server has answered anything: there may be one of an earlier login. */
  isOpen: boolean | undefined;
  /** Which bottles are open is known, and so what the next one costs. */
  isCounted = false;
  isBottle = false;
  /** One of both pages is in view. */
  isShown = false;
  /** Bottles open at once, without a show. */
  isSelect = false;
  bottleAwardInfo: readonly Reward[] = [];
  private arePrizesTold = false;
  boxMask = 0;
  /** A bottle is asked for once, until the server has answered, whatever it says. */
  private readonly opening = new AwaitedAnswer(() => Common.evtMgr.dispatch(ValdBossEName.openInfo));

  constructor() {
    super({
      fun: GameFunNumber.VALDBOSS,
      rows: bossesOf(109),
      layers: {
        of: ({ number = 0 }) => number % 100,
        each: true,
        lists: 2,
        // Who may enter a layer may enter all before it; the first is open to all.
        lock: (layer, first) => {
          const isPassed = layer === 0 || [...this.layers].some(([at, [row]]) => at > layer && !unlock(row));
          return isPassed || !first ? undefined : unlock(first);
        },
        asks: (_layer, { conditionparam, unlockid }) => [{ condition: conditionparam, isCounted: true }, { condition: unlockid }],
      },
      place: 5,
      reminds: { bestOnly: true },
      panel: {
        mark({ id }) {
          const { magic5 } = monstertype.row(id) ?? {};
          return magic5 ? `x${magic5 / 2}` : '';
        },
      },
      aside: { kind: IN_TRACKER, name: T.bottle, count: () => heldAmount(BOTTLE), waits: () => this.bottleBoxBubble(), press: () => this.openBottles() },
      tells: { top: 'valdBossCurLayer', living: 'valdBossSurvivalCount', beatable: 'valdBossFightCount' },
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.valdbottleact, this.onAct);
    this.listen(ModuleEvent.valdbottlestr, (text) => {
      this.bottleAwardInfo = rewardsOf(text);
      this.arePrizesTold = true;
      Common.evtMgr.dispatch(ValdBossEName.openInfo);
    });
  }

  /** Asks before the player enters another layer than the recommended one. */
  override toFight(id: number): void {
    const row = this.getBossInfo(id);
    const isAsked = row && row.refreshmap !== Logics.mapLogic.mapId && this.layerOf(row) !== this.top && can(this.refusal(row));
    if (isAsked) confirm(T.elsewhere, () => super.toFight(id));
    else super.toFight(id);
  }

  // ---- bottles

  openBoxCount(): number { return openedOf(this.boxMask); }
  isOpenByIndex(position: number): boolean { return prizeIn(this.boxMask, position) > 0; }
  indexByCurBox(position: number): number { return prizeIn(this.boxMask, position); }
  /** Shovels for the next bottle. */
  getNeedCost(): number { return shovelsFor(this.openBoxCount() + 1); }

  /** One can be opened, or a round begun. */
  bottleBoxBubble(): boolean {
    return this.isOpen && this.openBoxCount() < BOTTLES ? heldAmount(SHOVEL) >= this.getNeedCost() : heldAmount(BOTTLE) > 0;
  }

  /** Shows the round that has begun, or begins one. */
  openBottles(): void {
    if (this.isOpen) this.turn(true);
    else this.startRound();
  }

  /** Whether there is one already is for the server to say where it has not yet. */
  startRound(): void {
    if (this.isOpen === undefined || this.hasBottle()) once(() => Game.commander.msgAction.valdBottleMSG(BottleAct.FinishTask));
  }

  private hasBottle(): boolean { return can(shortOf([{ item: BOTTLE, num: 1 }]), 'tell'); }

  /** Whether a bottle can be paid for; else the shovels are offered. */
  canPay(): boolean {
    const isPaid = heldAmount(SHOVEL) >= this.getNeedCost();
    if (!isPaid) Logics.shopLogic.open(SHOVEL_GOODS);
    return isPaid;
  }

  /** The server has not answered yet: until then nobody knows what the next one costs. */
  get isOpening(): boolean { return this.opening.isAwaited; }

  openBottle(position: number): void {
    if (!this.isOpenByIndex(position) && this.opening.ask()) Game.commander.msgAction.valdBottleMSG(BottleAct.OpenTreasureBox, position);
  }

  quit(): void {
    const left = BOTTLES - this.openBoxCount();
    const leave = (): void => Game.commander.msgAction.valdBottleMSG(BottleAct.Quit);
    if (left) confirm(T.restart.replace('%1', String(left)), leave);
    else leave();
  }

  /** Leads to the bottles, or back to the bosses. To who asks for bottles on Valdor's maps the hall opens. */
  turn(toBottles: boolean): void {
    const { isShown } = this;
    this.isBottle = toBottles;
    Common.evtMgr.dispatch(ValdBossEName.toTurn);
    if (toBottles && !isShown) this.open();
  }

  private onAct({ param1: act, param2: isDone, param3: state }: ActionAnswer): void {
    this.opening.came();
    const wasKnown = this.isOpen !== undefined;
    const begins = act === BottleAct.FinishTask && isDone === 1;
    if (begins || act === BottleAct.Quit) {
      this.isOpen = begins;
      this.boxMask = 0;
      this.isCounted = begins;
    } else if (act === BottleAct.OpenTreasureBox) {
      this.isOpen = state > 0 || this.isOpen;
      this.boxMask = state;
      this.isCounted = true;
    } else if (!wasKnown) {
      // No new one begins: the old one goes on, unless it has no prizes.
      this.isOpen = !this.arePrizesTold || this.bottleAwardInfo.length > 0;
    }
    Common.evtMgr.dispatch(ValdBossEName.openInfo);
    if (begins || act === BottleAct.Quit || (!wasKnown && this.isOpen)) this.turn(this.isOpen === true);
    else if (!wasKnown) this.hasBottle();
    this.dataChanged();
  }
}

export const valdBossModule = new ValdBossModule();
