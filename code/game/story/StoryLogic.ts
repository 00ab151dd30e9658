import { EnumActor } from '#core/EnumActor';
import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import type { AccompaniedRole } from '#game/actors/AccompaniedRole';
import type { Actor } from '#game/actors/Actor';
import { ActorParts } from '#game/actors/ActorParts';
import { buffs, monstertype, npcs, simulator } from '#game/actors/actorTables';
import { MapItem } from '#game/actors/MapItem';
import type { MoveActor } from '#game/actors/MoveActor';
import type { MonsterName } from '#game/actors/names/MonsterName';
import { NpcMonster } from '#game/actors/NpcMonster';
import { NPCNormal } from '#game/actors/NPCNormal';
import { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { SimulatorFactory } from '#game/actors/simulation/SimulatorFactory';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { SystemConst } from '#game/data/SystemConst';
import { Game } from '#game/Game';
import { itemTypeRow } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { mountOf } from '#game/looks/mounting';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import type { MsgInfoBase } from '#game/net/MsgInfoBase';
import { MsgItemInfo } from '#game/net/MsgItemInfo';
import { MsgMonsterInfo } from '#game/net/MsgMonsterInfo';
import { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';
import { ActorKind } from '#game/net/WorldRecords';
import { StatusCell } from '#game/status/StatusCell';
import { StatusType } from '#game/status/StatusType';
import type { MapChangedInfo, StatusChangedInfo } from '#game/WorldEvent';
import { clickActor } from './actorClick';
import { HideOptions } from './HideOptions';
import { StreamerProxy } from './StreamerProxy';
import { TitleProxy } from './TitleProxy';
import { liesOnGround, MonsterSort } from './MonsterSort';
import { introduce, place, tellLife, tellNumber } from './newcomer';
import { roleLooks } from './roleLooks';
import { makeStatue, STATUE_NPC } from './statue';
import { StoryEnum } from './StoryEnum';
import { SummonedMonsters } from './SummonedMonsters';
import { Surroundings } from './Surroundings';

/** Maps whose few players are shown even while nobody looks. */
const arenas: readonly number[] = [MapIdConst.SINGLE_CROSSBATTLE_MAP, MapIdConst.MLZD_MAPID, MapIdConst.CROSSSERVER3V3];

/** What an arena opponent wears who wears nothing special. */
const PLAIN = { clothes: 400, arms: 200, wing: 300 };

const FOR_EVER = 9999999999;

const MOUNT_SPEED = 2;

/** What was told last about a role that is not shown. */
type KeptRecord = Partial<MsgPlayerInfo>;

/** Everyone who stands in the player's view: who comes and goes, what he looks like, what a click on him does. */
export class StoryLogic extends HideOptions {
  private _mapid = 0;
  private readonly _actorInMap = new Map<number, MoveActor>();
  private readonly _mapItemInMap = new Map<number, MapItem>();
  private readonly _monsterInMap = new Map<number, NpcMonster>();
  private readonly _callActor = new SummonedMonsters();
  private around = new Surroundings();
  private _playerShowCount = 0;
  /** Roles in view, shown or not; those not shown in the order in which they were hidden. */
  private readonly _allRoles = new Set<number>();
  private readonly _hideRoles = new Map<number, KeptRecord>();
  /** Roles marked as owners of bosses. */
  private readonly owners = new Set<PlayerRole>();
  private minimised = Common.minisize;

  /** The statue of the main city. */
  private _player: PlayerRole | null = null;
  /** Task marks by NPC type; the small map shows them too. */
  _npcState: Readonly<Record<number, number>> | null = null;

  constructor() {
    super();
    Common.evtMgr.listen(ModuleEvent.blood_blood_or_cd_change, this, this._refreshPlayerRed);
    Common.evtMgr.listen(ModuleEvent.realmchange, this, this.updateRealm);
    Common.evtMgr.listen(ModuleEvent.XianMengName, this, this.applyHiding);
    Common.evtMgr.listen(ModuleEvent.friendsUpdate, this, (id) => this.updateActorVisible(this._actorInMap.get(id)));
    Common.evtMgr.listen(ModuleEvent.actor_kill, this, (_killer, killed) => {
      // Not every server says of a corpse that it has gone.
      if (!this.hasActor(killed) && this.around.get(killed) instanceof MsgMonsterInfo) this.onActorOut(killed);
    });
    ActorParts.title = (role) => new TitleProxy(role);
    ActorParts.streamer = (actor) => new StreamerProxy(actor);
  }

  // ---- who is there ----

  /** Actors of every kind in the scene, summoned ones and the statue too. */
  get actorCount(): number { return this._actorInMap.size + this._callActor.size; }
  /** By id; not to be changed by those who look through it. Summoned monsters are not in it. */
  getAllActor(): ReadonlyMap<number, MoveActor> { return this._actorInMap; }
  getAllMapItem(): ReadonlyMap<number, MapItem> { return this._mapItemInMap; }
  getAllMonsterInMap(): ReadonlyMap<number, NpcMonster> { return this._monsterInMap; }
  getActorById(id: number): MoveActor | undefined { return this._actorInMap.get(id); }
  getCallMonsterById(id: number): NpcMonster | undefined { return this._callActor.get(id); }
  hasActor(id: number): boolean { return this._actorInMap.has(id); }
  /** A role in view, shown or hidden. */
  hasPlayerRole(id: number): boolean { return this._allRoles.has(id); }
  isHidePlayerRole(id: number): boolean { return this._hideRoles.has(id); }

  getActorByType(typeId: number): MoveActor | undefined {
    for (const actor of this._actorInMap.values()) if (actor.typeId === typeId) return actor;
    return undefined;
  }

  hasMonsterByType(typeId: number): boolean {
    for (const monster of this._monsterInMap.values()) if (monster.typeId === typeId) return true;
    return false;
  }

  /** Roles whose node is at most `offset` away on each axis. */
  getAllPlayerIdInRange(center: { column: number; row: number }, offset: number): number[] {
    const found: number[] = [];
    for (const actor of this._actorInMap.values()) {
      if (
        actor instanceof PlayerRole &&
        !this.isStatue(actor) &&
        Math.abs(actor.nodeX - center.column) <= offset &&
        Math.abs(actor.nodeY - center.row) <= offset
      )
        found.push(actor.id);
    }
    return found;
  }

  // ---- coming into view ----

  /** Takes the record of an actor: a new one comes into view, a known one changes. */
  onActorIn(record: MsgInfoBase): void {
    const { id, type, isSimulate } = record;
    if (!isSimulate && id !== Common.playerID && (type === ActorKind.player || type === ActorKind.monster)) {
      for (const old of this.around.tell(record, this.hasActor(id))) this.forgetFar(old.id);
    }
    if (this.keepsAll || isInView(record)) this.take(record);
  }

  /** Who stands where the picture has come to is seen again. */
  lookAround(): void {
    for (const record of this.around.all) this.showFar(record);
  }

  private showFar(record: MsgInfoBase): void {
    const { id } = record;
    if (this.hasActor(id) || this._allRoles.has(id) || !isInView(record)) return;
    this.take(record);
  }

  private forgetFar(id: number): void {
    if (!this.hasActor(id) && !this._allRoles.has(id)) Logics.statusLogic.onActorDisppear(id);
  }

  /** The picture has moved on. The actor stands where he is, and may be seen again. */
  loseSight(id: number): void {
    const actor = this._actorInMap.get(id);
    const record = this.around.get(id);
    const isGone = actor instanceof NpcMonster && !actor.aliving;
    if (!actor || !record || isGone || id === this.player?.id) return this.onActorOut(id);
    if (actor instanceof PlayerBase) record.life = actor.life;
    this.takeOut(id, actor, true);
    if (!this._mapItemInMap.delete(id)) this._monsterInMap.delete(id);
  }

  /** In a duel the opponent is there wherever the camera looks. */
  get keepsAll(): boolean { return this._mapid === MapIdConst.SINGLE_CROSSBATTLE_MAP; }

  /** Takes a record that was held back. */
  _excuteMsg(record: MsgInfoBase): void {
    if (isInView(record)) this.take(record);
  }

  /** Whoever comes into the picture by it may be known for long: his statuses were told while nobody saw him. */
  private take(record: MsgInfoBase): void {
    const { id } = record;
    const wasThere = this.hasActor(id);
    this.apply(record);
    if (!wasThere && this.hasActor(id)) Logics.statusLogic.onActorShown(id);
  }

  private apply(record: MsgInfoBase): void {
    const actor = this._actorInMap.get(record.id);
    if (this._hideRoles.has(record.id)) this._hideRoles.set(record.id, { ...(record as MsgPlayerInfo) });
    else if (record.prof === EnumActor.MONSTER_PROF_USERMIRROR) this.onUserMirror(record);
    else if (actor) this.updateActor(actor, record);
    else if (record.type === ActorKind.player) this.createPlayer(record as MsgPlayerInfo);
    else if (record.type === ActorKind.monster) this.createMonster(record);
    else if (record.type === ActorKind.simulated) this.createSimulationMonster(record);
    else if (record.type === ActorKind.npc) this.creatNpc(record);
  }

  /** The own role, made with the first map. */
  creatOwn(): PlayerRole {
    const own = Game.player;
    Common.playerID = own.id;
    const record = MsgPlayerInfo.instance;
    record.init(own.id, ActorKind.player, own.profession);
    record.name = own.playerName;
    record.nodeX = own.posX;
    record.nodeY = own.posY;
    record.pkValue = own.pkValue;
    record.life = own.serverlife;
    record.maxLife = Logics.commonLogic.playerMaxLife;
    record.clothesTypeId = Logics.skinLogic.clothes;
    record.realmLev = Logics.commonLogic.realmlevel;
    const role = this.createPlayer(record)!;
    this.player = role;
    role.mouseEnabled = false;
    // The player stands out a little from the others.
    role.planarShadow = true;
    Logics.walkLogic.player = role;
    Logics.skinLogic.dress(role);
    // Statuses come before the first map.
    if (Logics.statusLogic.hasStatus(own.id, StatusType.mounted)) this.showMount(role);
    return role;
  }

  /** Answers nothing for a role that is not to be shown now. */
  createPlayer(record: MsgPlayerInfo): PlayerRole | null {
    const { id } = record;
    this._allRoles.add(id);
    const isOwn = id === Common.playerID;
    if (!isOwn && ((this.minimised && !arenas.includes(this._mapid)) || this._playerShowCount > StoryEnum.MaxPlayerCount)) {
      this._hideRoles.set(id, { ...record });
      return null;
    }
    this.countShown(1);
    const role = Common.actorManager.requestPlayerRole(record.prof, record.clothesId);
    role.id = id;
    role.resourceId = record.prof;
    role.moveStopHandler = (stopped: MoveActor) => Logics.walkLogic.chechActorDistance(stopped);
    const inCity = Logics.mapLogic.isCity();
    role.mouseEnabled = !inCity;
    role.colliderEnabled = !inCity;
    this.addActor(role, record);
    this.onMonsterUpdateOwner();
    return role;
  }

  /** An arena opponent: the looks of a player whom the arena has told of. */
  private onUserMirror(mirror: MsgInfoBase): void {
    const opponent = Logics.commonLogic.arenaPlayerInfo;
    if (!opponent) return;
    const { id, nodeX, nodeY, life, maxLife } = mirror;
    const record = MsgPlayerInfo.instance;
    record.init(id, ActorKind.player, Game.player.profession);
    record.nodeX = nodeX;
    record.nodeY = nodeY;
    record.life = life;
    record.maxLife = maxLife;
    record.name = opponent.name;
    record.clothesTypeId = opponent.fashionType || PLAIN.clothes;
    record.godarmsType = opponent.godArmsType || PLAIN.arms;
    record.wingType = opponent.wingType || PLAIN.wing;
    const known = this._actorInMap.get(id);
    if (known) this.updateActor(known, record);
    else this.createPlayer(record)?.turn(180, true);
  }

  /** Monsters, what lies on the ground, and what can be gathered come under one kind. */
  private createMonster(record: MsgInfoBase): Actor | null {
    const row = monstertype.row(record.prof);
    if (!row) return null;
    const { actorManager } = Common;
    const { id } = record;
    if (liesOnGround(row.sort)) {
      const item = actorManager.requestMapItem(row.rid);
      introduce(item, record, row);
      item.itemType = record instanceof MsgItemInfo ? record.itemtype : 0;
      this._mapItemInMap.set(id, item);
      this.addActor(item, record);
      return item;
    }
    if (row.sort === MonsterSort.gatherable) {
      const plant = actorManager.requestMapGather(row.rid);
      introduce(plant, record, row);
      this.addActor(plant, record);
      return plant;
    }
    const monster = actorManager.requestNpcMonster(row.rid);
    introduce(monster, record, row);
    tellNumber(monster);
    monster.moveStopHandler = (stopped: MoveActor) => Logics.walkLogic.chechActorDistance(stopped);
    monster.updateLife = tellLife;
    this._monsterInMap.set(id, monster);
    this.addActor(monster, record);
    Common.evtMgr.dispatch(ModuleEvent.onMapMonsterInit);
    return monster;
  }

  /** A monster that only this client sees. */
  private createSimulationMonster(record: MsgInfoBase): Actor | null {
    const group = simulator.row(record.prof);
    const row = group && monstertype.row(group.monster);
    if (!row) return null;
    const monster = Common.actorManager.requestSimulatorMonster(row.rid);
    introduce(monster, record, row);
    monster.typeId = row.id;
    monster.simulatorID = group.id;
    monster.simulatorAI = SimulatorFactory.creat(group.id, monster, this.player);
    monster.dieToCall = (id) => Logics.simulationLogic.onKill(id);
    monster.updateLife = tellLife;
    this._monsterInMap.set(record.id, monster);
    this.addActor(monster, record);
    this.checkEffect(monster, row);
    Common.evtMgr.dispatch(ModuleEvent.onMapMonsterInit);
    return monster;
  }

  private creatNpc(record: MsgInfoBase): void {
    const row = npcs.row(record.prof);
    if (!row) return;
    if (record.id === STATUE_NPC) this.setModel(record.prof);
    const npc = Common.actorManager.requestNpc(row.rid);
    introduce(npc, record, row, row.name);
    npc.rotationY = row.dir ?? 0;
    npc.needshowTitle = true;
    this.addActor(npc, record);
    if (this._npcState) npc.state = Math.trunc(this._npcState[npc.typeId] ?? 0);
  }

  /** The statue of the main city shows the player whom the city honours. */
  setModel(npcType: number): void {
    const statue = makeStatue(npcType);
    if (!statue) return;
    this.removeStatue();
    this._player = statue;
    this._actorInMap.set(statue.id, statue);
    Common.scene3D.addChild(statue.mesh);
  }

  isStatue(actor: Actor): boolean { return actor === this._player; }

  private removeStatue(): void {
    const statue = this._player;
    if (!statue) return;
    this._player = null;
    if (this._actorInMap.get(statue.id) === statue) this._actorInMap.delete(statue.id);
    statue.destroy();
  }

  /** Places a new actor on the map. Without `update` its record is not applied. */
  addActor(actor: MoveActor, record: MsgInfoBase, update = true): void {
    this._actorInMap.set(actor.id, actor);
    actor.load();
    place(actor, record);
    this.updateActorVisible(actor);
    if (update) this.updateActor(actor, record);
    Common.scene3D.addChild(actor.mesh);
    if (actor instanceof PlayerBase) Logics.fightersLogic.addFighter(actor);
  }

  /** Applies a record to an actor in view. What it says of life and level counts only when it is not 0. */
  updateActor(actor: Actor, record: MsgInfoBase): void {
    if (actor instanceof PlayerBase) {
      if (record.maxLife) actor.maxLife = record.maxLife;
      if (record.life) actor.life = record.life;
      if (record.level) actor.level = record.level;
    }
    if (record.type === ActorKind.player) this.updatePlayerInfomation(actor as PlayerRole, record as MsgPlayerInfo);
    else if (record.type === ActorKind.monster || record.type === ActorKind.simulated) this.updateMonsterInfomation(actor, record);
  }

  private updatePlayerInfomation(role: PlayerRole, record: MsgPlayerInfo): void {
    for (const wear of roleLooks) wear(role, record);
    // The role's guild stands in the record.
    this.updateActorVisible(role);
  }

  private updateMonsterInfomation(actor: Actor, record: MsgInfoBase): void {
    this.onMonsterUpdateExtraName(record.id, record);
    if (record instanceof MsgItemInfo && actor instanceof MapItem) {
      own(actor, record);
      if (actor.isSelfItem) Logics.dropitemlogic.onSpoils(actor);
    }
    const row = monstertype.row(record.prof);
    if (!row || !(record instanceof MsgMonsterInfo)) return;
    if (row.sort === MonsterSort.tombstone && actor instanceof NpcMonster) {
      const boss = monstertype.row(record.playerID);
      const plate = actor.actor2dName as MonsterName | null;
      if (!boss) return;
      actor.param = record.playerID;
      if (!plate) return;
      plate.actorName = `${boss.name}·${boss.level}${StringTable.LEVEL}`;
      plate.labelColor = SystemConst.SYSTEM_COLOR_RED_STRING;
      plate.showTime(record.playerID);
    } else if (actor instanceof MapItem && (row.sort === MonsterSort.timedItem || row.sort === MonsterSort.timedBox)) {
      actor.endTime = record.deleteTime;
      actor.showDropEff = true;
    }
  }

  /** A monster may be told a name of its own. */
  private onMonsterUpdateExtraName(id: number, record: MsgInfoBase): void {
    const plate = this._monsterInMap.get(id)?.actor2dName;
    if (plate && record.name && plate.actorName !== record.name) plate.actorName = record.name;
  }

  // ---- leaving the view ----

  onActorOut(id: number): void {
    if (this.player && id === this.player.id) return;
    const wasTold = this.around.forget(id);
    // Spoils beyond the view are nobody's figure yet.
    Logics.crosspackLogic.removeDrop(id);
    const actor = this._actorInMap.get(id);
    if (actor) this.takeOut(id, actor);
    else if (this._hideRoles.delete(id)) {
      this._allRoles.delete(id);
      Logics.statusLogic.onActorDisppear(id);
    } else if (wasTold) this.forgetFar(id);
    if (!this._mapItemInMap.delete(id)) this._monsterInMap.delete(id);
  }

  private takeOut(id: number, actor: Actor, isFar = false): void {
    if (actor === this._player) {
      this.removeStatue();
      return;
    }
    // It comes and goes with the one who stands there.
    if (id === STATUE_NPC) this.removeStatue();
    actor.mesh.removeSelf();
    if (actor instanceof PlayerBase) Logics.fightersLogic.removeFighter(actor);
    if (!isFar) Logics.statusLogic.onActorDisppear(id);
    Logics.statusSimulatorLogic.removeAllStatus(id);
    this._actorInMap.delete(id);
    if (actor instanceof PlayerRole) this.roleLeft(id, actor);
    Common.actorManager.release(actor);
  }

  /** The actor's place is free for the one who was hidden first. */
  private roleLeft(id: number, role: PlayerRole): void {
    this._allRoles.delete(id);
    this.owners.delete(role);
    this.countShown(-1);
    Logics.magicLogic.removeEnermy(id);
    this._callActor.remove(id);
    if (!this.minimised) this.showHidden();
  }

  /** Those who have walked out of view meanwhile are passed over. */
  private showHidden(): void {
    for (const [id, record] of this._hideRoles) {
      this._hideRoles.delete(id);
      this._allRoles.delete(id);
      this.replay(record);
      if (this._actorInMap.has(id)) return;
      if (!this.around.get(id)) Logics.statusLogic.onActorDisppear(id);
    }
  }

  /** Everybody but the own role goes. */
  removeAllActors(): void {
    for (const id of [...this._hideRoles.keys()]) this.onActorOut(id);
    for (const id of [...this._actorInMap.keys()]) this.onActorOut(id);
    for (const { id } of this.around.all) this.forgetFar(id);
    this.around = new Surroundings();
    this._callActor.remove();
    this._mapItemInMap.clear();
    this._monsterInMap.clear();
    this._allRoles.clear();
    if (this.player) this._allRoles.add(this.player.id);
  }

  // ---- roles that are not shown ----

  /** Who is not shown walks on, so that he returns where he is then; or he walks into the picture. */
  keepStep(id: number, nodeX: number, nodeY: number): void {
    const hidden = this._hideRoles.get(id);
    if (hidden) {
      hidden.nodeX = nodeX;
      hidden.nodeY = nodeY;
    }
    const told = this.around.get(id);
    if (!told) return;
    told.nodeX = nodeX;
    told.nodeY = nodeY;
    this.showFar(told);
  }

  private replay(record: KeptRecord): void {
    this.onActorIn(assign(MsgPlayerInfo.instance, record));
  }

  /** Status messages about roles that a setting hides keep only what is serious. */
  ignoreTargetStatus(id: number): boolean {
    const actor = this._actorInMap.get(id);
    return actor instanceof PlayerRole && actor !== this.player && !actor.realVisible;
  }

  // ---- who is hidden ----

  protected override applyHiding(): void {
    for (const actor of this._actorInMap.values()) this.updateActorVisible(actor);
    this.showSummoned();
  }

  /** His pets have come, perhaps to where nobody is to see them. Roles in windows show all that they have. */
  hidePets(role: AccompaniedRole): void {
    if (role instanceof PlayerRole && this._actorInMap.get(role.id) === role) this._updatePet(role);
  }

  /** Others stand so close that guilds and ranks would lie over names. */
  get isThronged(): boolean {
    return this.isCrowded || (this._playerShowCount > StoryEnum.Melee && Logics.mapLogic.mapId !== MapIdConst.MAINCITY_MAPID);
  }

  private countShown(more: number): void {
    this._playerShowCount += more;
    const isCrowded = this._playerShowCount > (this.isCrowded ? StoryEnum.NoCrowd : StoryEnum.Crowd);
    if (isCrowded === this.isCrowded) return;
    this.isCrowded = isCrowded;
    frames.once(1, this, this.applyHiding);
  }

  private showSummoned(): void {
    this._callActor.show((ownerId) => {
      const owner = this._actorInMap.get(ownerId);
      return !this.hidesPets && (!(owner instanceof PlayerRole) || owner.realVisible);
    });
  }

  updateActorVisible(actor: Actor | undefined): void {
    if (!(actor instanceof PlayerBase) || this.isStatue(actor)) return;
    actor.realVisible = this._isShowActor(actor);
    actor.meshVisible = !this._isNeedHideMesh(actor);
    if (!(actor instanceof PlayerRole)) return;
    this._updateFollow(actor, true);
    this._updatePet(actor);
  }

  // ---- summoned monsters ----

  /** Summons a monster beside a role. The caller fetches it by its id and sets its `owner`. */
  createCallMonster(record: MsgInfoBase): void {
    this._callActor.create(record);
    // It has its owner by then.
    frames.once(1, this, this.showSummoned);
  }

  removeCallMonster(id: number): void { this._callActor.dismiss(id); }

  /** A role has moved on: what it has summoned comes along. */
  changeAllCallerPos(ownerId: number): void {
    if (this._callActor.size === 0) return;
    const owner = this._actorInMap.get(ownerId);
    if (owner instanceof PlayerRole) this._callActor.follow(owner);
  }

  // ---- news about those in view ----

  /** 1: life, 2: most life. */
  updateActorLife(kind: number, id: number, value: number): void {
    const actor = this._actorInMap.get(id);
    if (!(actor instanceof PlayerBase)) return;
    if (kind === 1) actor.life = value;
    else if (kind === 2) actor.maxLife = value;
  }

  updateActorLevel(id: number, level: number): void {
    const actor = this._actorInMap.get(id);
    if (actor instanceof PlayerBase) actor.level = level;
  }

  updateName(name: string): void {
    const plate = this.player?.actor2dName;
    if (!plate) return;
    plate.actorName = plate.chunName = name;
    // The player's companions are called after him.
    Logics.skinLogic.dress(this.player!);
  }

  /** The own role has broken through. */
  private updateRealm(): void {
    const plate = this.player?.actor2dName;
    if (plate) plate.realm = Logics.commonLogic.realmlevel;
  }

  setNPCState(states: Readonly<Record<number, number>>): void {
    this._npcState = states;
    for (const actor of this._actorInMap.values()) if (actor instanceof NPCNormal) actor.state = Math.trunc(states[actor.typeId] ?? 0);
  }

  /** Marks the owners of this map's bosses. */
  onMonsterUpdateOwner(): void {
    this.clearMonsterUpdateOwner();
    const { mapId } = Logics.mapLogic;
    for (const owned of Object.values(Logics.commonLogic.ownerInfo ?? {})) {
      const owner = owned.mapId === mapId && this._actorInMap.get(owned.playerId);
      if (!(owner instanceof PlayerRole) || !owner.actor2dName) continue;
      owner.actor2dName.attributionTag = true;
      this.owners.add(owner);
    }
  }

  private clearMonsterUpdateOwner(): void {
    for (const { actor2dName } of this.owners) if (actor2dName) actor2dName.attributionTag = false;
    this.owners.clear();
  }

  /** The own role's life has changed by a potion: its bar shows it. */
  private _refreshPlayerRed(): void {
    const role = this.player;
    if (!role) return;
    role.maxLife = Logics.commonLogic.playerMaxLife || role.maxLife;
    role.life = Game.player.serverlife;
  }

  /** Marks a monster that carries the buff its description names. */
  checkEffect(monster: NpcMonster, { effectid = '', param2 = 0 }: { effectid?: string; param2?: number }): void {
    const { statusLogic, statusSimulatorLogic } = Logics;
    const effects = effectid.split('-');
    for (const id of StatusCell.STATUS_MONSTER_BUFF) {
      const isBuffed = statusLogic.hasStatus(monster.id, StatusType.buffedMonster);
      if (!isBuffed && param2 > 0 && effects.includes(String(buffs.row(id)?.effectid))) {
        statusSimulatorLogic.addStatus(monster.id, id, FOR_EVER, 1);
        return;
      }
      if (isBuffed) statusSimulatorLogic.removeStatus(id, monster.id);
    }
  }

  onActorClick(actor: Actor): void {
    if (!Logics.mapLogic.isinDunmereMap()) clickActor(actor);
  }

  // ---- world events ----

  override onMapChanged({ mapId, pMapId }: MapChangedInfo): void {
    this._mapid = pMapId > 0 ? pMapId : mapId;
    // Not every map shows titles, and each has its own bosses.
    this.player?.title.updateReady();
    this.onMonsterUpdateOwner();
  }

  /** Who mounts or dismounts is seen to: the status tells the mount's look. Of somebody who is carried it is seen when he is set down. */
  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    if (!changedIDs.some((id) => id === StatusType.mounted || id === StatusType.carried) || Logics.statusLogic.hasStatus(roleID, StatusType.carried)) return;
    const role = this.getActorById(roleID);
    if (role instanceof PlayerRole) this.showMount(role);
  }

  private showMount(role: PlayerRole): void {
    const { value = 0 } = Logics.statusLogic.getStatus(role.id, StatusType.mounted) ?? {};
    const look = mountOf(value);
    role.changeMount(look?.rid3d ?? 0, look?.id ?? 0, value ? MOUNT_SPEED : 0);
    if (role === this.player) Logics.mapLogic.changeSpeed(look !== undefined);
  }

  override onServerClose(): void {
    this.player?.stopMoving(false);
  }

  /** Back on the page, those come who were not worth drawing meanwhile. */
  override onClientMinisize(isMinisize: boolean): void {
    this.minimised = isMinisize;
    if (isMinisize) return;
    for (let free = StoryEnum.MaxPlayerCount + 1 - this._playerShowCount; free > 0 && this._hideRoles.size > 0; free--) this.showHidden();
  }
}

const isInView = ({ nodeX, nodeY }: MsgInfoBase): boolean => Common.mapCamera.inViewportNode(nodeX, nodeY);

/** Whose something on the ground is: that changes while it lies there. */
function own(item: MapItem, { amount, owner, ownerlist, itemtype }: MsgItemInfo): void {
  const type = itemTypeRow(itemtype);
  const plate = item.actor2dName;
  if (type?.name && plate) {
    plate.actorName = type.name;
    plate.labelColor = SystemConst.SYSTEM_COLORS_STRING[type.color ?? 0];
  }
  item.amount = amount;
  item.owner = owner;
  item.ownerList = ownerlist?.map(Number) ?? [];
  item.isSelfItem = owner === Common.playerID || item.ownerList.includes(Common.playerID);
}
