/*
 * Draws the frame of the chosen target and keeps it in step with that actor while it is on screen.
 * Setting a target stores the actor; showTarget then lays out the frame, fills in head, name and
 * level, and resets the bars. Later changes of life come through followLife into LifeTubes, which
 * calls back showLife with the life its bars show, so the text counts along with the slide. Width
 * flows one way: arrange takes it from targetFrame, gives it to the bars and then has them fit.
 * The owner's label and arrow are worked out anew by showOwner whenever the target, the owner or
 * the PK mode changes.
 */
import { stage } from '#engine/Stage';
import { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { PlayerRole } from '#game/actors/PlayerRole';
import { type BossRow, buffs } from '#game/actors/actorTables';
import { bossRowId } from '#game/boss/bossReturn';
import { BossTips } from '#game/boss/ui/BossTips';
import { BuffIcons } from '#game/buff/BuffIcons';
import { BuffRechargeTipView } from '#game/buff/BuffRechargeTipView';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { arrangeSoon, standAs } from '#game/mainscreen/screenPlan';
import { targetFrame } from '#game/mainscreen/screenSpace';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { FightBossNotify } from '#game/net/FightBossNotify';
import { wholeName } from '#game/player/serverOf';
import { StatusType } from '#game/status/StatusType';
import { showHead } from '#game/ui/head/showHead';
import { showIcon } from '#game/ui/showIcon';
import { MessageUtils } from '#game/utils/MessageUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { TargetBossViewUI } from '#layouts/targetui/TargetBossViewUI';
import { attackPlayer } from './attack';
import { LifeTubes } from './LifeTubes';
import { hasTubes, rowOf, tubesIn } from './targetRows';

/** The first that the target has is shown. */
const SHIELDS = [666, 535, 667];
/** The demon gods: about to fall, they can be challenged. */
const DEMON_GOD = 75;
/**
 * At or below this share of the full life the mark appears: with 1,000,000 life, from 20,000 down.
 */
const CHALLENGE_SHARE = 0.02;
const FOR_EVER = 9_999_999;
/** A monster's light, which the player's own holds against. */
const HOLY_LIGHT = 901;
const MOST_STATUSES = 8;
/** Others than bosses have a narrower frame. */
const PLAIN_WIDTH = 440;
/** Right of the bars the frame has its point. */
const POINT = 30;

/** The chosen target: who it is, how much life and shield it has, what it carries, and who owns its spoils. */
export class TargetBossView extends TargetBossViewUI {
  /**
   * False while folded. A new target does not reset it, so the frame stays as the player left it.
   */
  boxVisible = true;
  private actor: PlayerBase | null = null;
  /**
   * 0 while no owner is known. ownerNearby reads it, so it must be set before the arrow is
   * decided.
   */
  private ownerId = 0;
  private readonly statuses = this.addChild(new BuffIcons(MOST_STATUSES));
  private readonly counter = new BuffRechargeTipView();
  /**
   * The view itself serves as the set of bars, which works because super() has run before the
   * fields are filled. The callback reads this.tubes, so LifeTubes must not call it from its
   * constructor.
   */
  private readonly tubes = new LifeTubes(this, (life, tubes) => this.showLife(life, tubes));

  constructor() {
    super();
    // Must precede the first arrange, which takes the width of the bars from where __tubes begins.
    if (stage.onMobile) this.lower();
    standAs(this, 'target', {
      area: () => ({
        x: 0,
        y: 0,
        width: this.width,
        height: Math.max(targetFrame().height, this.__labowner.visible ? this.__labowner.y + this.__labowner.height : 0),
      }),
    });
  }

  get target(): PlayerBase | null { return this.actor; }
  /**
   * While the view is not up the actor is only stored, and onEnable shows it. Null leaves the last
   * drawing as it is, since showTarget returns at once.
   */
  set target(actor: PlayerBase | null) {
    this.actor = actor;
    if (this.isPopup) this.showTarget();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnfold, this.setVisible);
    this.onClick(this.__labowner, this.fightOwner);
    this.onClick(this.__imgarrow, this.fightOwner);
    this.listen(ModuleEvent.gameResizeChange, this.arrange);
    // A new owner or another PK mode can change whether the arrow belongs there, so both lead to
    // the same full redraw of the owner.
    for (const reason of [FightBossNotify.OWNERCHANGE, ModuleEvent.pkModeChange]) this.listen(reason, this.showOwner);
    // A slide still under way would go on drawing into a hidden frame.
    this.whileShown(() => this.tubes.stop());
    // The row is asked for through a function, so the tip tells of the present target although it
    // is registered once per showing.
    Common.tipsManager.register(this.__btndrop, BossTips, () => this.dropRow());
    this.whileShown(() => Common.tipsManager.unregister(this.__btndrop));
    if (!stage.onMobile) this.addChild(this.counter);
    // Comes last, for a target that was set before the view was up.
    this.showTarget();
  }

  /**
   * Reads this.actor anew on each run, so after a change of target it follows the new one. Right
   * after a reset it changes nothing in the bars, as they already hold the same life.
   */
  private followLife(): void {
    if (this.actor) this._setCurLife(this.actor.life);
  }

  /** The target has another life. */
  _setCurLife(life: number, isSeen = true): void {
    this.tubes.set(life, isSeen);
    this.markChallenge(life);
  }

  /** Shows the target's shield, and its statuses below. */
  updateDunPre(): void {
    const { actor } = this;
    // The order of SHIELDS decides: the first type that the target carries wins, even if it has
    // others too.
    const shield = actor && SHIELDS.map((type) => Logics.statusLogic.getStatus(actor.id, type)).find(Boolean);
    this.__shield.visible = Boolean(shield);
    if (shield) {
      // The level serves as the full amount: 300 left of 1000 fills 0.3 of the width. With level 0
      // the value is measured against itself and the bar is full; with both 0 it is empty. More
      // than the full amount is cut to 1.
      this.__shieldbar.width = this.__shield.width * Math.min(1, shield.value / (shield.level || shield.value || 1));
      this.__labshield.text = `${buffs.row(shield.type)?.name ?? ''} x${StringUtils.formatScore(shield.value)}`;
    }
    const isLit = actor !== null && Logics.statusLogic.hasStatus(actor.id, HOLY_LIGHT);
    this.counter.data = { buffId: HOLY_LIGHT, isAchieveShowCondition: isLit && Logics.distributeLogic.isFunctionOpen(GameFunNumber.GODRIDE) };
    // Left of the role, who stands below.
    this.counter.pos(-40, this.__tubes.y + this.__tubes.height + (shield ? 60 : 40));
    // Below a phone's frame stands the role.
    if (stage.onMobile) this.statuses.pos(this.width + 8, this.__tubes.y - 4);
    else this.statuses.pos(this.__tubes.x, this.__tubes.y + this.__tubes.height + (shield ? 26 : 6));
  }

  /** Names who owns the spoils; a player of another server with its number. */
  updateExtralName(playerId: number, name: string): void {
    // Without an id or a name nothing changes. showOwner relies on this: it hides the label first
    // and passes 0 and '' when nobody is known.
    if (!playerId || !name) return;
    this.ownerId = playerId;
    this.__labowner.text = StringUtils.format(StringTable.STONEBOSS_STRING, wholeName(playerId, name));
    this.__labowner.visible = true;
    this.__imgarrow.visible = this.ownerNearby() !== undefined;
  }

  /** Adds to a life text that the world boss is about to fall. */
  getLifeCount(life: number): string {
    const text = `${StringUtils.formatScore(life)}/${StringUtils.formatScore(this.tubes.maxLife)}`;
    // The addition is considered on the world boss's map alone, and from a tenth of the full life
    // down: 50,000 of 500,000.
    if (Logics.mapLogic.mapId !== MapIdConst.WODLRBOSS_MAP || life > 0.1 * this.tubes.maxLife) return text;
    // Takes the second part, split at '-', of the fourth field, split at '|': 'a|b|c|5-1' gives
    // '1'. If a piece is absent this is undefined, which Number turns into NaN, and the text stays
    // plain.
    const state = Logics.worldbossLogic?.bossState.split('|')[3]?.split('-')[1];
    return Number(state) === 1 ? text + StringTable.BOSSDEAD : text;
  }

  /** Folds the frame to its bars, or back. */
  setVisible(): void {
    this.boxVisible = !this.boxVisible;
    this.arrange();
    Common.evtMgr.dispatch(ModuleEvent.updateTargetView);
  }

  /**
   * The order matters: arrange gives the bars their width before reset places them by it, and
   * reset brings in the new full life before followLife and the mark are worked out from it.
   */
  private showTarget(): void {
    const { actor } = this;
    if (!actor) return;
    const row = rowOf(actor);
    this.arrange();
    if (actor instanceof PlayerRole) showHead(this.__imghead, { profession: actor.sex, headunreal: actor.headunreal, headframeunreal: actor.headframeunreal });
    else {
      showHead(this.__imghead, { profession: 0 });
      // Without a row the actor's own resourceId names the picture.
      showIcon(this.__imghead, 'monsterhead', row?.rid ?? Number(actor.resourceId));
    }
    // An empty name counts as none, hence || and not ??. The same holds below for a level of 0.
    const name = actor.actor2dName?.actorName || MessageUtils.formatString(row?.name ?? '');
    this.__labname.innerHTML = hasTubes(actor) ? StringUtils.format(StringTable.BOSSNAME, name) : name;
    this.__lablev.text = `Cấp ${actor.level || row?.level || 0}`;
    // Needs the name set just above, as it measures that text.
    this.__lablev.x = this.__labname.x + this.__labname.contextWidth + 10;
    // Shows the new target's life at once: sliding there from the previous target's life would
    // look like a blow.
    this.tubes.reset(actor.maxLife, tubesIn(actor), actor.life);
    this.__btndrop.visible = Boolean(this.dropRow()?.items);
    this.keepDrawn(this.followLife);
    this.keepDrawn(this.updateDunPre);
    this.showOwner();
    this.statuses.show(actor.id);
  }

  /** The boss's row, which tells what it may drop. */
  private dropRow(): BossRow | undefined {
    const { actor } = this;
    if (!(actor instanceof NpcMonster)) return undefined;
    return Logics.fightBossLogic.rowOf(bossRowId(actor.typeId));
  }

  /**
   * During a slide the life given here lies between the old and the new one. The count of bars is
   * shown just for targets that have several, and disappears with the last bar.
   */
  private showLife(life: number, tubes: number): void {
    this.__lablife.text = this.getLifeCount(life);
    this.__labnum.text = tubes > 0 && this.actor && hasTubes(this.actor) ? `X${tubes}` : '';
  }

  private showOwner(): void {
    const { actor } = this;
    this.ownerId = 0;
    this.__labowner.visible = this.__imgarrow.visible = false;
    if (!(actor instanceof NpcMonster)) return;
    const { commonLogic, targetLogic } = Logics;
    // What targetLogic holds for this very actor goes before what commonLogic holds for the boss's
    // row. Id and name fall back separately.
    const told = commonLogic.ownerInfo[bossRowId(actor.typeId)];
    this.updateExtralName(targetLogic.extraIdMap[actor.id] ?? told?.playerId ?? 0, targetLogic.extraNameMap[actor.id] ?? told?.playerName ?? '');
  }

  /** The player who owns the boss, if he stands nearby and may be attacked: then a press does that. */
  private ownerNearby(): PlayerRole | undefined {
    const { fightersLogic, mainScreenLogic, storyLogic } = Logics;
    // The player's own spoils give no arrow, for he cannot fight himself.
    if (this.ownerId === Game.player.id || !mainScreenLogic.isInTargetMap()) return undefined;
    const owner = storyLogic.getActorById(this.ownerId);
    // PK mode 1 lets the owner through without checkFighter. attackPlayer checks again, and tells
    // the player what forbids the attack.
    return owner instanceof PlayerRole && owner.alive() && (Game.player.pkMode === 1 || fightersLogic.checkFighter(owner)) ? owner : undefined;
  }

  private fightOwner(): void {
    // Asked again at the press, since the owner may have left or died after the arrow was drawn.
    const owner = this.ownerNearby();
    if (owner) attackPlayer(owner);
  }

  /** A demon god at its end carries the mark that it can be challenged. */
  private markChallenge(life: number): void {
    const { actor } = this;
    if (!actor) return;
    const { statusLogic, statusSimulatorLogic } = Logics;
    const isMarked = rowOf(actor)?.sort === DEMON_GOD && life <= CHALLENGE_SHARE * this.tubes.maxLife;
    // Acts only when the mark has to change, so a run of blows below the limit does not add it
    // again. If life rises above the limit, the mark goes.
    if (isMarked === statusLogic.hasStatus(actor.id, StatusType.challenge)) return;
    // Mind the arguments: addStatus takes the actor's id first, removeStatus the type.
    if (isMarked) statusSimulatorLogic.addStatus(actor.id, StatusType.challenge, FOR_EVER);
    else statusSimulatorLogic.removeStatus(StatusType.challenge, actor.id);
  }

  private arrange(): void {
    const { onMobile } = stage;
    const isBoss = Boolean(this.actor && hasTubes(this.actor));
    const frame = targetFrame();
    const width = isBoss ? frame.width : Math.min(PLAIN_WIDTH, frame.width);
    this.width = this.__bg.width = width;
    // Where the bars end. A plain target in a 600 wide frame gets 440, so its bars end at 410, or
    // at 440 on a phone, which has no point.
    const end = width - (onMobile ? 0 : POINT);
    this.__tubes.width = end - this.__tubes.x;
    // Must follow the new width, from which the bars' size, clipping and places are taken.
    this.tubes.fit();
    // A boss's life text leaves room on the right for the count of bars.
    this.__lablife.width = this.__tubes.width - (isBoss ? 100 : 0);
    this.__labnum.x = end - this.__labnum.width - 6;
    this.__labowner.x = end - this.__labowner.width;
    this.__btnfold.x = width - 28;
    this.__imgarrow.x = end + 4;
    this.__btnfold.visible = isBoss && !onMobile;
    this.__btnfold.skin = `world/targetboss/btn_gwxtyh_${this.boxVisible ? 'sq' : 'zk'}.png`;
    this.__labname.visible = this.__lablev.visible = this.boxVisible;
    this.__bg.visible = this.boxVisible && !onMobile;
    arrangeSoon();
  }

  /** A phone is low: there head, name and bars alone stand above the role. */
  private lower(): void {
    const left = 60;
    // Below the role's own plate, which reaches here.
    this.__imghead.size(42, 42).pos(12, 14);
    this.__btndrop.pos(36, 38);
    this.__labname.pos(left, -4);
    this.__lablev.y = 0;
    this.__tubes.pos(left, 26);
    this.__lablife.pos(left, 24);
    // Gets no x here, nor do the owner's label and arrow below: arrange sets theirs from the right
    // end.
    this.__labnum.y = 23;
    this.__shield.pos(left, 48);
    this.__labowner.y = this.__imgarrow.y = 48;
  }
}
