/*
 * Shows the player's level with what the next one brings, and animates experience as a ring. The
 * texts are read afresh from the player and the level table by updateAll, mostly put off with
 * callLater. The ring goes its own way: a gain is queued, turn plays the queue one by one through
 * turnTo, and syncRing sets the ring to the player's real state when the queue is empty. While it
 * turns, the ring's level and angle may therefore lag behind the player. Leaving the page drops
 * the queue, and the next showing starts from the real state.
 */
import { assign } from '#engine/assign';
import { Ease } from '#engine/Ease';
import { Graphics } from '#engine/Graphics';
import { Changed, Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { Effect } from '#game/actors/Effect';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { ItemEvents } from '#game/items/ItemEvents';
import { Item } from '#game/items/Item';
import { ItemResource } from '#game/items/ItemResource';
import { Logics } from '#game/Logics';
import { ownRole, Showcase } from '#game/looks/Showcase';
import { expProgress } from '#game/mainscreen/expProgress';
import { GuideStringTable } from '#game/mainscreen/GuideStringTable';
import { ModuleEvent } from '#game/ModuleEvent';
import { levels } from '#game/player/levels';
import { ProfileStringTable as T } from '#game/player/ProfileStringTable';
import { heldColor } from '#game/shop/costs';
import { showLook } from '#game/ui/buttonLooks';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { MessageUtils } from '#game/utils/MessageUtils';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { PlayerLevelViewUI } from '#layouts/profle/PlayerLevelViewUI';
import { ownNeed } from '../expItems';

const { TAB_LAB_PREFIX } = T;
const FULL = 360;
/**
 * Where the pie begins: its angles count clockwise from the right, so 270 is the top of the
 * circle.
 */
const TOP = 270;
/** The time of a whole turn of the ring. */
const TURN_MS = 1200;
/** So long a second press does nothing. */
const REST_MS = 300;
/**
 * The centre and radius of the circle on which the spark travels, in the page's own coordinates.
 */
const SPARK = { x: 859, y: 342, radius: 94, frames: 15 };
/** How far the spark's picture is off the circle at the end of each eighth, and at its beginning. */
const drift: readonly (readonly [x: number, y: number, fromY?: number])[] = [[-2, 5, 3], [-5, 0], [-2, -3], [0, -5], [2, -5], [5, -2], [4, 5], [3, 4]];
const CELEBRATION = 'ui_gongneng_shengji';

/** The page that raises the player's level: items fill the ring, and a full ring is a new level. */
export class PlayerLevelView extends PlayerLevelViewUI {
  /**
   * The angle now drawn, from 0 to 360; it is written through the range setter, which also
   * redraws.
   */
  private angle = 0;
  /**
   * The level the ring is showing, which may be behind the player's until the queued gains are
   * played.
   */
  private level = 0;
  private readonly gains: { level: number; exp: number }[] = [];
  /**
   * True from the first gain until the queue is empty; it keeps a second chain of tweens from
   * starting.
   */
  private isTurning = false;
  private spark: MovieAnimation | undefined;

  constructor(private readonly scene?: UIScene3D) {
    super();
    this.__fontFight.align = 'center';
    // The mask has to exist before the range is first set, because the setter draws the pie into
    // it.
    this.__imgProcess.mask = new Sprite();
  }

  protected override onEnable(): void {
    super.onEnable();
    const showcase = new Showcase(this.scene, 207, 330, 1.2);
    showcase.show(ownRole);
    this.onClick(this.__uplev, this._toUpLev);
    this.onClick(this.__btnGuide, () => Logics.consumerGuideLogic.openItemResourceGuide(ownNeed()?.item ?? 0));
    this.listen(ModuleEvent.player_exp_change, this.onGain);
    // These reasons renew the texts only; the ring moves on player_exp_change.
    for (const reason of [ItemEvents.ITEM_COUNT_CHANGE, ModuleEvent.wordexpchange, ModuleEvent.player_property_change])
      this.listen(reason, () => this.callLater(this.updateAll));
    Common.hotSpotManager.registerHotspot('level_uplev_btn', this.__uplev, GuideStringTable.raise, 2, this, {
      autoCallback: this._toUpLev,
      autoCallbackTime: Logics.guideLogic.autoTime,
    });
    // If isTurning stayed true, gains after the next opening would be queued without anything to
    // start them.
    this.whileShown(() => {
      showcase.clear();
      Common.hotSpotManager.unregisterHotspot(this.__uplev);
      this.gains.length = 0;
      this.isTurning = false;
      this.showSpark(false);
    });
    // The page may have been left during the rest after a press, with the button still off.
    this.__uplev.mouseEnabled = true;
    this.level = Game.player.level;
    this.syncRing();
    this.keepDrawn(this.updateAll);
  }

  private updateAll(): void {
    // The call may have been put off, and the page may be closed by the time it runs.
    if (!this.isPopup) return;
    const { player } = Game;
    const [now, next] = [levels.row(player.level), levels.row(player.level + 1)];
    this.__fontFight.value = Math.floor(player.fightPower);
    this.__fontTLev.text = StringUtils.format(T.atLevel, player.level);
    for (const [i, label, add, arrow, column] of [
      [0, this.__label_attack, this.__txtAtkAdd, this.__imgAtkAdd, 'atk'],
      [1, this.__label_defense, this.__txtDefAdd, this.__imgDefAdd, 'def'],
      [2, this.__label_life, this.__txtLifeAdd, this.__imgLifeAdd, 'life'],
    ] as const) {
      label.text = `${TAB_LAB_PREFIX[i]}${digits(player[column])}`;
      // On the last level there is no next row, so the gain and its arrow are hidden.
      add.visible = arrow.visible = next !== undefined;
      add.text = `+${digits((next?.[column] ?? 0) - (now?.[column] ?? 0))}`;
    }
    this.showNeed();
  }

  /**
   * Having no need at all counts as full, as on a level that takes no more experience. The item,
   * its count and the guide button depend on the need naming an item, so a full level can still
   * show how many are held.
   */
  private showNeed(): void {
    const { level, exp } = Game.player;
    const need = ownNeed();
    const isFull = !need || need.isFull;
    this.__btnWarning.visible = Logics.dotLogic.waits(GameFunNumber.PROFILE_LEVEL);
    const progress = expProgress(level, exp);
    this.__txtExp.text = progress.isTop ? 'Đã đạt cấp tối đa' : `EXP ${progress.text}`;
    for (const part of [this.__render, this.__labelExp]) part.visible = isFull;
    if (isFull) this.__render.showItem(Item.fromTypeId(ItemResource.SPECIAL_EXP));
    this.__labelExp.text = `${T.expNow}: ${progress.exp}`;
    this.__uplev.label = isFull ? T.full : T.levelUp;
    const item = need?.item ? Item.fromTypeId(need.item) : undefined;
    // What is missing comes first.
    showLook(this.__btnGuide, isFull || this.__btnWarning.visible ? 'quiet' : 'gold');
    this.__item.visible = this.__btnGuide.visible = this.__itemCount.visible = item !== undefined;
    if (!need || !item) return void (this.__desc.text = '');
    this.__item.showItem(item);
    this.__itemCount.text = isFull ? String(need.held) : StringUtils.format(T.progress, need.held, need.missing);
    this.__itemCount.color = heldColor(need.held, need.missing);
    this.__desc.innerHTML = `${item.name}<br/>${MessageUtils.formatString(item.typeData.desc)}`;
  }

  /** Uses as many items as the level still takes, or all that there are. */
  private _toUpLev(): void {
    // The order of the two refusals matters: with none of the item held, the tip about missing
    // items comes even if the level is full.
    const need = ownNeed();
    const { itemLogic, messageLogic } = Logics;
    if (need?.item && !need.held) return messageLogic.showSystemTips(T.noExpItems);
    if (!need || need.isFull) return messageLogic.showSystemTips(T.expFull);
    itemLogic.batchUseItemAllCount(need.item, Math.min(need.missing, need.held));
    // The rest only turns off the button's mouse; the method has no guard of its own.
    this.__uplev.mouseEnabled = false;
    this.after(REST_MS, () => { this.__uplev.mouseEnabled = true; });
  }

  // ---- the ring

  private onGain(): void {
    const { level, exp } = Game.player;
    // The values are copied now, because the player may have moved on before the ring gets to this
    // gain.
    this.gains.push({ level, exp });
    if (!this.isTurning) this.turn();
    this.callLater(this.updateAll);
  }

  /** Shows one gain after the other. */
  private turn(): void {
    // Calls itself through the end of each tween until the queue is empty, then lets syncRing
    // settle any difference from the player's real state.
    const gain = this.gains.shift();
    this.isTurning = gain !== undefined;
    if (!gain) return this.syncRing();
    const end = (): void => this.turnTo(FULL * shareOf(gain.level, gain.exp), () => this.turn());
    if (gain.level <= this.level) return end();
    this.level = gain.level;
    this.celebrate();
    // A new level first fills the ring, then starts again from 0: at 180 degrees, reaching level 8
    // with 500 of 2000 goes to 360, back to 0 and on to 90. The reset must come before end(),
    // which measures its time from the present angle. A jump over several levels shows one full
    // turn.
    this.turnTo(FULL, () => {
      this.range = 0;
      end();
    });
  }

  private turnTo(range: number, done: () => void): void {
    // Keeps the speed even: 36 degrees take 1200 * 36 / 360 = 120 ms. The lower bound also covers
    // a target behind the present angle, where the result would be negative.
    const ms = Math.max(10, Math.min(TURN_MS, (TURN_MS * (range - this.angle)) / FULL));
    this.tween(this, { range }, ms, Ease.linear, done);
  }

  private syncRing(): void {
    // A tween still running would overwrite the angle set below.
    Tween.clearAll(this);
    this.level = Game.player.level;
    this.range = FULL * shareOf(this.level, Game.player.exp);
  }

  /** How much of the ring is filled, in degrees. */
  get range(): number { return this.angle; }
  set range(angle: number) {
    this.angle = angle;
    const ring = this.__imgProcess;
    ring.visible = angle > 0;
    const half = ring.width / 2;
    // The end stays short of 360 degrees, so that it never falls together with the beginning of
    // the pie.
    Graphics.of(ring.mask!).clear().drawPie(half, half, half, TOP, TOP + Math.min(angle, 359.9), '#ffffff');
    // What changed is the mask's drawing, so the ring itself is marked to be drawn anew.
    ring.invalidate(Changed.look);
    this.showSpark(angle > 0 && angle < FULL);
  }

  /** The light at the end of the filled part. */
  private showSpark(isOn: boolean): void {
    // Turning it off destroys the picture and forgets it; the next call with true makes a new one,
    // so repeated calls either way do no harm.
    if (!isOn) {
      this.spark?.destroy();
      this.spark = undefined;
      return;
    }
    if (!this.spark) {
      this.spark = this.addChild(new MovieAnimation('spark', 'playerlevel', SPARK.frames - 1));
      assign(this.spark, { interval: 100, pivotX: 40, pivotY: 35, mouseEnabled: false });
      this.spark.play(0, true);
    }
    const turned = (this.angle * Math.PI) / 180;
    // The angle must be above 0 here, or the index would be -1; the setter sees to that. At 144
    // degrees, 144 / 45 = 3.2 gives index 3 and a part of 0.2, so the drift is a fifth of [0, -5],
    // one pixel up. Exactly 45 still belongs to the first eighth, with a part of 1.
    const eighth = Math.min(7, Math.ceil(this.angle / 45) - 1);
    const part = this.angle / 45 - eighth;
    const [x, y, fromY = 0] = drift[eighth];
    this.spark.pos(SPARK.x + SPARK.radius * Math.sin(turned) + part * x, SPARK.y - SPARK.radius * Math.cos(turned) + fromY + part * (y - fromY));
    this.spark.rotation = 180 + this.angle;
  }

  private celebrate(): void {
    const { scene } = this;
    // The effect lives in the 3D scene; without one the level rises with the ring alone.
    if (!scene) return;
    const effect = new Effect();
    effect.reload(CELEBRATION);
    const { x, y } = scene.unprojectXZFromScreen(SPARK.x + 7, SPARK.y + 36);
    effect.position = { x, y, z: 2 };
    scene.addChild3D(effect.mesh);
    // The effect ends after two seconds or when the page is hidden, whichever comes first.
    const end = this.whileShown(() => effect.destroy());
    this.after(2000, end);
  }
}

/**
 * The filled share of a level, held between 0 and 1: 500 of 2000 gives 0.25. A level with no row
 * or no needed experience counts as full, which also avoids dividing by zero.
 */
const shareOf = (level: number, exp: number): number => {
  const need = levels.row(level)?.exp;
  return need ? Math.min(1, Math.max(0, exp / need)) : 1;
};
