import { assign } from '#engine/assign';
import { realms } from '#game/actors/actorTables';
import { EnumAction } from '#game/actors/EnumAction';
import { Common } from '#game/Common';
import { type Follower, workOut } from '#game/data/Followed';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { fightChecks, goFight } from '#game/dungeon/goFight';
import type { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { ItemEvents } from '#game/items/ItemEvents';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { hub } from '#game/module/hub';
import { ModuleBase } from '#game/module/ModuleBase';
import { ModuleEvent } from '#game/ModuleEvent';
import { once } from '#game/net/once';
import type { ValueOf } from '#game/net/record';
import { heldAmount } from '#game/shop/costs';
import { hasRealmTaskToHandIn, realmTasks } from '#game/task/realmTasks';
import { TimeUtils } from '#game/utils/TimeUtils';
import { RealmEnum } from './RealmEnum';
import { RealmProxy } from './RealmProxy';
import type { pelletCounts, realmState } from './RealmRecords';
import { RealmStringTable } from './RealmStringTable';

const DAY = 86_400_000;
/** From turning round to leaving, and from arriving to the first lightning. */
const LEAVES_MS = 200;
const STRIKES_MS = 2000;
const PELLETS: readonly number[] = [ItemConst.REALMMEDECINE, SPECIALITEM.SKYPELLET, SPECIALITEM.THROUGHPELLET];

/** The player's realm: the tasks of its level, the way to the next one, and what he has eaten on it. */
export class RealmModule extends ModuleBase {
  protected override readonly icon = F.MOXIU;
  readonly proxy = new RealmProxy(this);
  readonly hub = hub(F.MOXIU, [
    { fun: F.MOXIU, name: RealmStringTable.TAB_NAMES.MOXIU, page: 'realm.ReamlView1', dot: () => this.isWaiting, hint: () => this.isWaiting },
  ]);

  curLev = 0;
  /** One has been reached since the player last saw the realm's page. */
  isNewRealm = false;
  /** The day on which the level's tasks have opened, YYMMDD; nothing before the server has told. */
  private openTime: number | undefined;
  private passed = [0, 0, 0, 0];
  private claimedAt = [0, 0, 0, 0];
  private isStruck = false;
  private readonly ready: Follower = { dataChanged: () => this.soon(this.tellReady) };

  protected override registerUI(): void {
    this.hub.register('realm.RealmDialog');
  }

  protected override registerEvent(): void {
    this.listen(ModuleEvent.useTongTianPellet, this.eatOther);
    // However they are eaten, how many it were is told only when asked.
    this.listen(ItemEvents.ITEM_COUNT_CHANGE, ({ itemTypeId }) => void (PELLETS.includes(itemTypeId) && this.soon(this.askEaten)));
    // A realm that nobody has broken through to was given by the server itself.
    this.listen(ModuleEvent.realmchange, (level) => void (level !== this.curLev && this.proxy.toQueryInfo()));
  }

  override loginOk(): void {
    this.proxy.toQueryInfo();
    this.proxy.queryrenshu();
    this.proxy.queryMedecine();
    this.proxy.queryFightpower();
  }

  override midNight(): void {
    this.setDemands();
  }

  // ---- questions

  /** All tasks of the level are handed in, and the role's own level is high enough. */
  get isReady(): boolean {
    const { commonLogic } = Logics;
    commonLogic.followKind(1);
    return this.hasAllHandedIn && commonLogic.level >= (realms.row(commonLogic.realmlevel)?.needlev ?? 0);
  }

  private get hasAllHandedIn(): boolean {
    return (
      realms.row(Logics.commonLogic.realmlevel + 1) !== undefined &&
      Logics.distributeLogic.isFunctionOpen(F.MOXIU) &&
      realmTasks()?.every((task) => !task || task.isClaimed) === true
    );
  }

  get hasPellet(): boolean {
    return heldAmount(ItemConst.REALMMEDECINE) > 0;
  }

  /** A mortal who has done all is called to the first realm before his own level is high enough for it, too. */
  private get isWaiting(): boolean {
    return this.hasPellet || this.isReady || this.hasTaskToHandIn || (!Logics.commonLogic.realmlevel && this.hasAllHandedIn);
  }

  /** What was handed in before is not known at once. */
  private get hasTaskToHandIn(): boolean { return this.openTime !== undefined && hasRealmTaskToHandIn(); }

  // ---- presses

  tofinishTask(slot: number): void {
    once(() => this.proxy.finishTask(slot));
  }

  /** Within a realm it takes a request; the next realm has to be fought for. */
  breakThrough(): void {
    const { messageLogic } = Logics;
    const next = realms.row(this.curLev + 1);
    if (!next) messageLogic.showSystemTips(RealmStringTable.top);
    else if (!this.isReady) messageLogic.showSystemTips(RealmStringTable.cannotBreakThrough);
    else if (next.realm === realms.row(this.curLev)?.realm) once(() => this.proxy.uplev());
    else this.toEnterDup();
  }

  toEnterDup(): void {
    const mayLeave = (): string | undefined => (Logics.mapLogic.isDuplicate() ? StringTable.CANNOT_FLYTOCHALLENGE : undefined);
    goFight([fightChecks.alive, fightChecks.mayFly, mayLeave], () => {
      closeDialog();
      this.facePlayer();
      this.soon(this.enter, LEAVES_MS);
    });
  }

  private enter(): void {
    this.proxy.toEnter();
  }

  /** Eats one; tells whether there was one. */
  toeat(): boolean {
    if (this.hasPellet) this.proxy.touseMedecine();
    else Logics.messageLogic.showSystemTips(RealmStringTable.tooFewPills);
    return this.hasPellet;
  }

  private eatOther({ itemTypeId }: Item): void {
    const count = heldAmount(itemTypeId);
    if (count) once(() => this.proxy.toUseSkyPellet(itemTypeId === SPECIALITEM.SKYPELLET ? 1 : 2, count));
  }

  private askEaten(): void {
    this.proxy.queryMedecine();
  }

  // ---- what the server tells

  /** A task was handed in: the answer alone does not say what stands now. */
  onHandedIn(): void {
    this.proxy.toQueryInfo();
    this.proxy.queryFightpower();
  }

  onState({ level, taskMask, openTime }: ValueOf<typeof realmState>): void {
    const isNew = level !== this.curLev;
    this.openTime = openTime;
    this.setLevel(level, taskMask);
    this.hub.dots.dataChanged();
    // The line was lost as the player reached it. Only that window leads out of the tribulation.
    if (isNew && !this.isReady && Logics.mapLogic.mapId === MapIdConst.REALMDUJIEMAP) Common.dlgMgr.openByName('realm', 'RealmBigBreakDialog', level);
  }

  /** The player has broken through, or handed a task in. A level that no table has changes nothing. */
  onLevel(level: number, taskMask: number): void {
    if (level !== this.curLev) {
      this.proxy.toQueryInfo();
      const [last, now] = [realms.row(level - 1), realms.row(level)];
      if (!last || !now) return;
      const isSmall = last.realm === now.realm;
      if (!isSmall) {
        this.isNewRealm = true;
        closeDialog();
      }
      Common.dlgMgr.openByName('realm', isSmall ? 'RealmSmallBreakDialog' : 'RealmBigBreakDialog', level);
    }
    this.setLevel(level, taskMask);
  }

  /** What is told of another level does not concern this one. */
  onPassed(key: number, count: number): void {
    const slot = key % 10;
    if (Math.floor(key / 10) !== this.curLev || slot < 1 || slot > 4) return;
    this.passed[slot - 1] = count;
    this.setDemands();
  }

  onClaimed(powers: readonly number[]): void {
    this.claimedAt = [...powers];
    this.setDemands();
  }

  onPellets({ realm, sky, through }: ValueOf<typeof pelletCounts>): void {
    assign(Logics.commonLogic, { realmMedecine: realm, skyPelletCount: sky, throughPelletCount: through });
    Common.evtMgr.dispatch(RealmEnum.medecinechange);
  }

  private setLevel(level: number, taskMask: number): void {
    if (level !== this.curLev) {
      this.claimedAt = [0, 0, 0, 0];
      this.passed = [0, 0, 0, 0];
      this.proxy.queryrenshu();
    }
    this.curLev = level;
    assign(Logics.commonLogic, { moxiuMask: taskMask, realmlevel: level });
    this.setDemands();
    Common.evtMgr.dispatch(ModuleEvent.moxiuMaskChange);
    this.tellReady();
  }

  /** What the tasks ask of the player's power falls with each player who has passed them, and each day. */
  private setDemands(): void {
    if (this.openTime === undefined) return;
    const { cond1, cond2, cond3, cond4 } = realms.row(this.curLev) ?? {};
    const days = Math.max(0, Math.floor((Common.timMgr.serverTime - TimeUtils.millSecondByTimeString(this.openTime, 'YYMMDD')) / DAY));
    Logics.commonLogic.realmDemands = Object.fromEntries([cond1, cond2, cond3, cond4].flatMap((condition, i) => (
      condition ? [[condition, { share: demandLeft(this.passed[i], days), claimedAt: this.claimedAt[i] }]] : []
    )));
    Common.evtMgr.dispatch(ModuleEvent.moxiuMaskTaskUpDate);
  }

  /** The main screen's ring shows it. */
  private tellReady(): void {
    const { commonLogic } = Logics;
    const isReady = workOut(this.ready, () => this.isReady);
    if (isReady === commonLogic.realmTaskIsCompelete) return;
    commonLogic.realmTaskIsCompelete = isReady;
    Common.evtMgr.dispatch(ModuleEvent.realmdujiebubble);
  }

  // ---- the tribulation

  /** Who comes to its map waits for the lightning. */
  override onMapChanged(): void {
    const isThere = Logics.mapLogic.mapId === MapIdConst.REALMDUJIEMAP;
    if (!isThere && this.isStruck) {
      Logics.storyLogic.player?.playAction(EnumAction.ACTION_STAND);
      // The lightning took only what is displayed.
      Common.evtMgr.dispatch(ModuleEvent.player_property_change);
    }
    this.isStruck = isThere;
    if (!isThere) return;
    this.facePlayer();
    Logics.storyLogic.player?.playAction(EnumAction.ACTION_CHUANGONG, true);
    Common.timMgr.setTimeout(this, () => {
      if (!this.isStruck) return;
      Logics.storyLogic.player?.playAction(EnumAction.ACTION_CHUANGONG);
      Logics.playerLogic.showLeidian();
    }, STRIKES_MS);
  }

  private facePlayer(): void {
    const { player } = Logics.storyLogic;
    if (player) player.rotationY = 0;
  }
}

function closeDialog(): void {
  Common.dlgMgr.getDialogByName('realm', 'RealmDialog')?.close();
}

export const realmModule = new RealmModule();

/** What is left of a demand on combat power with each player who has met it, and with each day. */
export const demandLeft = (met: number, days: number): number => 0.9 ** met * 0.8 ** days;
