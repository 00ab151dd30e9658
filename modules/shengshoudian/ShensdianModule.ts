import { CoreEName } from '#core/EName';
import type { BossRow } from '#game/actors/actorTables';
import { BaseFightBossLogic } from '#game/boss/BaseFightBossLogic';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { privileges } from '#game/items/activationTables';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { StringUtils } from '#game/utils/StringUtils';
import { TimeUtils } from '#game/utils/TimeUtils';
import { BEAST_HOURS, beastRow, type BeastPrize, prizesOf, visitAt } from './beasts';
import { ShengsdianStringTable as T } from './ShengsdianStringTable';

const PICKING_SECONDS = 15;
/** The server's clock may be so much behind. */
const LATE_MS = 1500;
/** Its place among the targets of the paid assistant. */
const HELPED = 10;
/** The event of the holy beasts has its own window. */
const { SHENGSHOUXIANSHI } = GameFunNumber;
const eventNow = () => Logics.funnyActLogic.running(SHENGSHOUXIANSHI);

export const ShensdianEName = { prizes: CoreEName.getNext() };

/** A holy beast that visits its temple four times a day for half an hour. */
export class ShensdianModule extends BaseFightBossLogic {
  /** Who has won what, the highest level first. */
  awardstr: readonly BeastPrize[] = [];
  /** Server time at which a beast was told to be dead. */
  private fellAtMs = 0;
  private beast: BossRow | undefined;
  private ending = -1;

  constructor() {
    super({
      fun: GameFunNumber.SHENGSHOUDIAN,
      rows: () => [inTemple(this.beast ?? beastRow(0))],
      layers: { lock: () => undefined },
      reminds: { from: 0, of: () => Logics.mapLogic.isCanFly() },
      forAll: true,
      place: HELPED,
      gate: () => (this.isVisiting ? undefined : T.asleep), exit: { seconds: PICKING_SECONDS, fallen: true },
      aside: {
        name: T.event, shown: () => eventNow().length > 0, waits: () => eventNow().some((event) => event.follow().hasGift),
        press: () => void DialogUtils.show(SHENGSHOUXIANSHI),
      },
      state: () => {
        const { from, to, turn } = this.visit;
        const now = Common.timMgr.serverTime;
        return now < from
          ? StringUtils.format(T.comes, BEAST_HOURS[turn])
          : StringUtils.format(T.stays, TimeUtils.formatTimeSec2(Math.ceil((to - now) / 1000)));
      },
    });
  }

  protected override registerEvent(): void {
    super.registerEvent();
    this.listen(ModuleEvent.shengshouTQchange, (id) => void Common.dlgMgr.openByName('shengshoudian', 'ShengsDianTqDialog', privileges.row(id)?.needitem));
    this.listen(FightBossNotify.SHENGSDIAN, this.onState);
    this.listen(FightBossNotify.SHENGSHOUBOSSAWARD, (text) => this.setPrizes(prizesOf(text)));
    this.listen(FightBossNotify.SHENGSHOUBOSSNEWAWARD, (text) => this.setPrizes([...this.awardstr, ...prizesOf(text)]));
  }

  /** The visit under way or the next one, in server time. */
  private get visit(): ReturnType<typeof visitAt> {
    const midnight = Common.timMgr.getTargetTime(0);
    const { from, to, turn } = visitAt(Common.timMgr.serverTime - midnight);
    return { from: midnight + from, to: midnight + to, turn };
  }

  private get isVisiting(): boolean {
    const { from } = this.visit;
    return from <= Common.timMgr.serverTime && this.fellAtMs < from;
  }

  override isInMap(mapId: number): boolean { return super.isInMap(mapId) || Logics.mapLogic.isshengshoudian(); }

  override returnOf(): number {
    const { from, to } = this.visit;
    if (this.isVisiting) return 0;
    if (from > Common.timMgr.serverTime) return from;
    const midnight = Common.timMgr.getTargetTime(0);
    return midnight + visitAt(to - midnight).from;
  }

  protected override isTold(): boolean { return this.beast !== undefined; }

  /** Beasts come on the hour: who it is the server tells when asked. */
  override timeHoursChange(): void { this.ask(); }

  protected override fly(row: BossRow, isHere: boolean): boolean {
    if (isHere) return super.fly(row, isHere);
    if (!Logics.mapLogic.isCanFly(true)) return false;
    Game.commander.fightboss.toEnterShenshou();
    return true;
  }

  /** It leaves to the second, and with it whoever came for it. */
  protected override recount(): void {
    const { timMgr } = Common;
    const { from, to } = this.visit;
    timMgr.clearTask(this.ending);
    if (from <= timMgr.serverTime) {
      this.ending = timMgr.setMoment(this, () => {
        this.recount();
        // Who comes next.
        timMgr.setTimeout(this, this.ask, LATE_MS);
      }, to);
    }
    super.recount();
  }

  /** `text`: the beast, and 1 while it lives. */
  private onState(_value: number, offset: number, text: string): void {
    const [id, alive] = text.split('-').map(Number);
    this.beast = beastRow(offset, id || undefined);
    this.fellAtMs = alive === 1 ? 0 : Common.timMgr.serverTime;
    this.dataChanged();
  }

  private setPrizes(prizes: readonly BeastPrize[]): void {
    this.awardstr = prizes.toSorted((a, b) => b.level - a.level);
    Common.evtMgr.dispatch(ShensdianEName.prizes);
  }
}

/** Several beasts may share a map: whoever is in the temple finds the one that visits it. */
const inTemple = (beast: BossRow): BossRow => ({
  ...beast,
  get refreshmap() { return Logics.mapLogic.isshengshoudian() ? Logics.mapLogic.mapId : beast.refreshmap; },
});

export const shensdianModule = new ShensdianModule();
