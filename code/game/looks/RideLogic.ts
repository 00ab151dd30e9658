import { Common } from '#game/Common';
import { Followed } from '#game/data/Followed';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { LogicBase } from '#game/LogicBase';
import { StatusType } from '#game/status/StatusType';
import { StringUtils } from '#game/utils/StringUtils';
import { keepsOnFoot, mountOf } from './mounting';
import { RideStringTable } from './RideStringTable';

/** What `OnRideAction` brings. */
export const MOUNT = 8;
export const DISMOUNT = 9;

const R_KEY = 82;

/** Why the role may not mount or dismount now: silently, or with a line for the player. */
interface Rule {
  act?: number;
  when(id: number): boolean;
  tip?: string;
}

const has = (type: number) => (id: number): boolean => Logics.statusLogic.hasStatus(id, type);

/** Who rides already need not mount, but for another mount. */
const inSaddle: Rule = { act: MOUNT, when: has(StatusType.mounted) };

/** The first that holds decides. */
const rules: readonly Rule[] = [
  { when: () => Logics.mapLogic.mapId === MapIdConst.REALMDUJIEMAP },
  { when: () => Logics.storyLogic.player?.isPlaySkill4() ?? false, tip: StringTable.noRidingInCast },
  { when: (id) => Logics.statusLogic.hasCannotMoveStatus(id) && !Logics.mapLogic.isinCrossServerCampMap(), tip: StringTable.noRidingNow },
  { when: has(StatusType.keptInSaddle) },
  { act: MOUNT, when: () => Logics.mapLogic.isinCampWarfareMap() || Logics.mapLogic.isShanHaiLingJieMap() },
  inSaddle,
  { act: MOUNT, when: () => Logics.mapLogic.jumping, tip: StringTable.noRidingInCast },
  ...keepsOnFoot.map(([status, tip]): Rule => ({ act: MOUNT, when: has(status), tip })),
  { act: DISMOUNT, when: (id) => !Logics.statusLogic.hasStatus(id, StatusType.mounted) },
];

/** What speaks against it now, `but` for one rule. */
const against = (act: number, but?: Rule): Rule | undefined => rules.find((rule) => rule !== but && (rule.act ?? act) === act && rule.when(Game.player.id));

/** A window in which mounts are chosen. */
interface Stable {
  name: string;
  /** One stands there that would carry the player. */
  hasMount(): boolean;
}

/**
 * What the player has chosen to ride, what carries him now, and why he may not mount. Mounts, swords and looks are chosen in windows of
 * their own, which all ask here and keep nothing themselves. The looks' feature asks the server.
 */
export class RideLogic extends LogicBase {
  private readonly followed = new Followed<'mount'>();
  private readonly stables: Stable[] = [];
  private chosen = 0;
  private divine = 0;

  /** A key that is registered twice still counts once. */
  override loginOk(): void {
    Common.hotKeyMgr.register(R_KEY, this, this.doMount);
  }

  addStable(stable: Stable): void {
    this.stables.push(stable);
  }

  /** The look of the mount that is chosen, 0 for none: whichever window it was chosen in, it is chosen in all. */
  get unrealType(): number {
    this.followed.read('mount');
    return this.chosen;
  }

  /** There is one that would carry the player here. In the divine land its own mounts come first. */
  get hasMount(): boolean {
    return this.unrealType > 0 || (this.divine > 0 && Logics.mapLogic.isDivinityMap());
  }

  /** The look of what carries the player now, 0 on foot. */
  get carrier(): number {
    return mountOf(Logics.statusLogic.getStatus(Game.player.id, StatusType.mounted)?.value ?? 0)?.id ?? 0;
  }

  /** Another mount is the role's now. */
  onRiding(look: number): void {
    this.chosen = look;
    this.followed.changed('mount');
  }

  /** The same for the divine land, where another one carries the player. */
  onDivineRiding(look: number): void {
    this.divine = look;
    this.followed.changed('mount');
  }

  /** Key R, and the button for it. */
  doMount(): void {
    const { mapLogic, statusLogic } = Logics;
    const { id } = Game.player;
    // There everybody rides who can.
    if (mapLogic.isDivinityMap()) return;
    const refusal = mapLogic.isMoxiuMap() ? StringTable.noRidingNow : this.hasMount ? undefined : this.noneChosen();
    if (refusal) Logics.messageLogic.showSystemTips(refusal);
    else if (statusLogic.hasStatus(id, StatusType.carried)) return;
    else if (statusLogic.hasStatus(id, StatusType.mounted)) this.sendRidingAction(DISMOUNT);
    else if (!mapLogic.isinCrossServerCampMap()) this.sendRidingAction(MOUNT);
  }

  private noneChosen(): string {
    const stable = this.stables.find((one) => one.hasMount());
    return stable ? StringUtils.format(RideStringTable.chooseMountFirst, stable.name) : RideStringTable.noMount;
  }

  /** Asks for it unless something speaks against it; with `tell` the player reads what. */
  sendRidingAction(act: number, tell = true): boolean {
    const rule = against(act);
    if (rule) {
      if (tell && rule.tip) Logics.messageLogic.showSystemTips(rule.tip);
      return false;
    }
    Common.evtMgr.dispatch(ModuleEvent.OnRideAction, act);
    return true;
  }

  /** A mount has been chosen: the role rides it, if it may ride now. Who rides already changes from the old one. */
  upMount(): void {
    if (!against(MOUNT, inSaddle)) Common.evtMgr.dispatch(ModuleEvent.OnRideAction, MOUNT);
  }

  /** A jump or a skill begins: whatever speaks against it, the role stands on its feet. */
  downMount(): void {
    Common.evtMgr.dispatch(ModuleEvent.OnRideAction, DISMOUNT);
  }
}
