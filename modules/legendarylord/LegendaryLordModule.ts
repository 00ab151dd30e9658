import type { BossRow } from '#game/actors/actorTables';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import type { bossLife } from '#game/net/BossRecords';
import type { ValueOf } from '#game/net/record';
import { heldAmount, type Refusal, shortOf } from '#game/shop/costs';
import { StringUtils } from '#game/utils/StringUtils';
import type { MapChangedInfo } from '#game/WorldEvent';
import { LegendaryLordProxy } from './LegendaryLordProxy';
import { LegendaryLordStringTable as T } from './LegendaryLordStringTable';
import { bossOfLord, LORD_GOODS, LORD_TOKEN, lords, type lordState } from './lords';

const { LEGENDARYLORD } = GameFunNumber;
const PICKING_SECONDS = 15;
const LIFE_MS = 2000;
/** Comes in one heap of 25, and shows as five. */
const HEAPED = /^990000069-25$/;

/** Lords whom only members of a guild may fight, for a token each time. */
export class LegendaryLordModule extends BaseFightBossLogic {
  readonly proxy = new LegendaryLordProxy(this);
  /** As the server last told them, by their id. */
  readonly states = new Map<number, ValueOf<typeof lordState>>();

  /** Of the lord on whose map the player stands, as last told. */
  private life: ValueOf<typeof bossLife> | undefined;
  private watching = -1;

  constructor() {
    super({
      fun: LEGENDARYLORD, rows: () => lords.rows().map(bossOfLord), layers: { lists: Infinity, lock: () => undefined }, forAll: true,
      gate: () => DialogUtils.restOf(LEGENDARYLORD) ?? (Logics.commonLogic.myxianmengInfo?.name ? undefined : StringTable.joinGuildFirst),
      // Who is there has paid.
      price: ({ refreshmap }) => (refreshmap === Logics.mapLogic.mapId ? undefined : shortOf([{ item: LORD_TOKEN, num: 1 }])),
      exit: { seconds: PICKING_SECONDS, fallen: true }, state: () => this.lifeLine() || StringUtils.format(T.tokens, heldAmount(LORD_TOKEN)), help: T.descTips,
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.legendarylordlink, (lord) => this.toFight(lords.row(lord)?.monsterB ?? 0));
  }

  /** The lord there is seen from afar by what is left of him. */
  override onMapChanged(info?: MapChangedInfo): void {
    super.onMapChanged(info);
    Common.timMgr.clearTask(this.watching);
    this.life = undefined;
    const [row] = this.bossesOn(Logics.mapLogic.mapId);
    if (!row) return;
    const lord = this.layerOf(row);
    const ask = (): void => {
      this.proxy.toQueryBossHP(lord);
      // Whether the lord still lives.
      this.proxy.toQueryInfo(lord);
    };
    this.watching = Common.timMgr.setInterval(this, ask, LIFE_MS);
    ask();
  }

  onLife(life: ValueOf<typeof bossLife>): void { this.life = life; }

  private lifeLine(): string {
    const { life, maxLife, monsterId } = this.life ?? { life: 0, maxLife: 0, monsterId: 0 };
    const row = this.getBossInfo(monsterId);
    return row && maxLife && this.isAlive(row) ? StringUtils.format(T.life, Math.ceil((100 * life) / maxLife)) : '';
  }

  stateOf(row: BossRow): ValueOf<typeof lordState> | undefined { return this.states.get(this.layerOf(row)); }

  /** A guild is asked for last. */
  override refusal(row: BossRow | undefined): Refusal | undefined {
    const refusal = super.refusal(row);
    if ((refusal && refusal !== StringTable.joinGuildFirst) || !row || row.refreshmap === Logics.mapLogic.mapId) return refusal;
    if (!this.stateOf(row)) return T.unknown;
    return this.isAlive(row) ? refusal : T.asleep;
  }

  /** Without a token the player is offered one, at any hour. */
  override toFight(id: number): void {
    const row = this.getBossInfo(id);
    if (row && row.refreshmap !== Logics.mapLogic.mapId && !heldAmount(LORD_TOKEN)) Logics.shopLogic.open(LORD_GOODS);
    else super.toFight(id);
  }

  protected override fly(row: BossRow, isHere: boolean): boolean {
    if (isHere) return super.fly(row, isHere);
    if (!Logics.mapLogic.isCanFly(true)) return false;
    this.proxy.enterMap(this.layerOf(row));
    return true;
  }

  override toLeave(): void { this.proxy.leaveMap(); }

  /** Others may have felled some. */
  override timeHoursChange(): void {
    super.timeHoursChange();
    this.ask();
  }

  override ask(): void {
    for (const { id } of lords.rows()) this.proxy.toQueryInfo(id);
  }

  onStates(states: readonly ValueOf<typeof lordState>[]): void {
    for (const state of states) {
      const lord = lords.row(state.id);
      if (!lord) continue;
      this.states.set(state.id, state);
      Common.evtMgr.dispatch(ModuleEvent.setBossRefreshTime, lord.monsterB, state.time);
    }
    this.dataChanged();
  }

  /** "item-amount|" for each thing that was won. */
  onPrize(text: string): void {
    const won = text.split('|').filter(Boolean).flatMap((entry) => (HEAPED.test(entry) ? Array<string>(5).fill('990000069-5') : [entry]));
    if (won.length) openShared('CommonAwardDialog', won);
  }
}

export const legendaryLordModule = new LegendaryLordModule();
