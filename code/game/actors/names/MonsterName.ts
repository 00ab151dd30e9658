/*
 * Keeps the plate of a monster: a name coloured by comparing the player's fight power with what
 * the monster needs, rows of pictures and digits above it, and a countdown to a boss's return.
 * Callers switch the rows on one by one; each change asks for a new layout, and `reckonHeigth`
 * then places all parts together and paints. Events of the player's power and of boss times are
 * heard only while the plate is in view. The countdown's timer likewise stops when the plate
 * leaves view and starts again from a newly asked time.
 */
import { assign } from '#engine/assign';
import { configboss, monstertype } from '#game/actors/actorTables';
import { bossReturn } from '#game/boss/bossReturn';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { MonsterSort } from '#game/story/MonsterSort';
import { TimeUtils } from '#game/utils/TimeUtils';
import { ActName } from './ActName';
import { ActorName } from './ActorName';
import { PlateDigits } from './PlateDigits';
import { PlateImage } from './PlateImage';
import { PlateText } from './PlateText';

/**
 * These numbers also end the names of the pictures that `setInfo` and `showImgLevel` load, so
 * changing one changes the picture.
 */
export const Info_Type = { TYPE_LSMBOSS: 1, TYPE_XIANSHUBOSS: 2, TYPE_XIANZHANBOSS: 3 } as const;

const Condition_Color = { GREEN: '#6bff1b', ORANGE: '#fc9010', RED: '#ff3d3d' } as const;

const W = ActName.FIXSIZE;
const GAP = 2;
const [DIGIT_WIDTH, DIGITS_HEIGHT] = [17, 26];
/** So much higher a name stands for each row over it. */
const LIFT = 30;
/** Sorts of bosses whose needed fight power the boss logic knows. */
const bossSorts: ReadonlySet<number> = new Set([101, 102, 103, 104, 107, 108, 109]);

/** The colour that tells whether the player is strong enough. */
export function strengthColor(own: number, needed: number): string {
  // With a power of 1000, a need of 1000 is green, 1500 still orange and 1501 red. With a power of
  // 0, any need above 0 is red.
  if (own >= needed) return Condition_Color.GREEN;
  return needed <= own * 1.5 ? Condition_Color.ORANGE : Condition_Color.RED;
}

/** The plate of a monster: its name in the colour of its strength, a boss's numbers, and when it comes back. */
export class MonsterName extends ActorName {
  /**
   * -1 while no countdown runs; `showTime` starts one only then, so there are never two.
   */
  private _timer = -1;
  private _monsterid = 0;
  /**
   * 0 means not known: the next `showTime` asks `bossReturn` again.
   */
  private _endTime = 0;
  private _infoType = 0;
  private _infoTag: PlateImage | null = null;
  private _infoFontClip: PlateDigits | null = null;
  private _daHuangTag: PlateImage | null = null;
  private _daHuangClip: PlateDigits | null = null;
  private _daHuangLast: PlateImage | null = null;
  private _timetext: PlateText | null = null;
  private _imgTag: PlateImage | null = null;
  private _imgLevel: PlateImage | null = null;

  constructor(holder: ActName, id: number, private readonly _typeId: number) {
    super(holder, id);
  }

  /**
   * Repeated because overriding the setter alone would leave the property without a getter.
   */
  override get actorName(): string { return super.actorName; }
  override set actorName(value: string) {
    super.actorName = value;
    this._onFightPowerChange();
  }

  private _onFightPowerChange(): void {
    const row = monstertype.row(this._typeId);
    // A monster without a row, or a tombstone, keeps the colour it has. A row without `fightpower`
    // needs 0 and so turns out green.
    if (!row || row.sort === MonsterSort.tombstone) return;
    const needed = bossSorts.has(row.sort) ? Logics.fightBossLogic.getBossFightbPower(this._typeId) : (row.fightpower ?? 0);
    const color = row.sort === MonsterSort.harmless ? Condition_Color.GREEN : strengthColor(Game.player?.fightPower ?? 0, needed);
    // Told of every change of the player's: a plate is painted anew only when its own colour changes.
    if (color !== this._labelColor) this.labelColor = color;
  }

  /** The number that a boss of some kinds carries. */
  setInfo(monsterId: number, type: number): void {
    const value = this.infoValue(monsterId, type);
    // Pictures are chosen only when a known type differs from the last one; the number below is
    // renewed on every call. An unknown type gives `undefined`, which makes no parts and hides
    // those already there, as a value of 0 does.
    if (type !== this._infoType && value !== undefined) {
      this._infoType = type;
      this._infoTag ??= this.addPart(new PlateImage(this.layoutLater));
      this._infoTag.setTexture(`img_bossInfo_${type}`);
      this._infoFontClip ??= this.addPart(new PlateDigits(this.layoutLater));
      this._infoFontClip.setSkin(`common/img_bossInfoNum_${type}.png`);
    }
    if (this._infoTag && this._infoFontClip) {
      this._infoFontClip.value = value ?? 0;
      this._infoTag.visible = this._infoFontClip.visible = (value ?? 0) > 0;
    }
    this.layoutLater();
  }

  /** Nothing for types that have no such number. */
  private infoValue(monsterId: number, type: number): number | undefined {
    switch (type) {
      case Info_Type.TYPE_LSMBOSS: return monstertype.row(monsterId)?.param1 ?? 0;
      case Info_Type.TYPE_XIANSHUBOSS: return configboss.row(monsterId)?.number ?? 0;
      case Info_Type.TYPE_XIANZHANBOSS: return configboss.row(monsterId)?.funtag ?? 0;
      default: return undefined;
    }
  }

  showDaHuang(monsterId: number): void {
    const value = monstertype.row(monsterId)?.param1 ?? 0;
    // A value of 0 makes no parts at first, and later only hides them, so they can be shown again
    // without being made anew.
    if (value && !this._daHuangClip) {
      this._daHuangTag = this.addPart(new PlateImage(this.layoutLater, 'img_zjm_tlz1'));
      this._daHuangClip = this.addPart(new PlateDigits(this.layoutLater));
      this._daHuangClip.setSkin('common/img_zjm_tlz_n1.png');
      this._daHuangLast = this.addPart(new PlateImage(this.layoutLater, 'img_zjm_tlz_bt'));
    }
    if (this._daHuangTag && this._daHuangClip && this._daHuangLast) {
      if (value) this._daHuangClip.value = value;
      this._daHuangTag.visible = this._daHuangClip.visible = this._daHuangLast.visible = value !== 0;
    }
    this.layoutLater();
  }

  /** Counts down to when a boss comes back. Without an id, for the boss shown before. */
  showTime(monsterId = 0): void {
    if (this.destroyed) return;
    this._timetext ??= this.addPart(new PlateText('#ff3d3d', this._fontSize));
    // Asks for the time again only for another boss or when none is known; repeated calls for the
    // same boss just refresh the text.
    if ((monsterId !== 0 && monsterId !== this._monsterid) || !this._endTime) {
      if (monsterId) this._monsterid = monsterId;
      this._endTime = bossReturn(this._monsterid);
      if (this._endTime && this._timer === -1) this._timer = Common.timMgr.setInterval(this, this.tick, 1000);
    }
    this.tick();
  }

  private tick(): void {
    if (!this._timetext) return;
    const left = Math.floor(this._endTime - Common.timMgr.serverTime);
    // Once the time has passed, or if none was found, the text is empty. The interval itself goes
    // on until the plate leaves view.
    const text = this._monsterid && left > 0 ? StringTable.FUHUORESTTIME + TimeUtils.timeMSTostring2(left) : '';
    // Stops here when nothing changed, so that a tick does not cause a needless layout and
    // repaint.
    if (text === this._timetext.text) return;
    this._timetext.text = text;
    this.layoutLater();
  }

  showTitle(): void {
    this._imgTag ??= this.addPart(new PlateImage(this.layoutLater, 'img_yw_wx'));
    this.layoutLater();
  }

  showImgLevel(): void {
    this._imgLevel ??= this.addPart(new PlateImage(this.layoutLater));
    // The picture depends on the type that `setInfo` stored, so `setInfo` has to come first.
    this._imgLevel.setTexture(`img_bossInfoLevel_${this._infoType}`);
    this.layoutLater();
  }

  override onEnable(): void {
    Common.evtMgr.listen(ModuleEvent.player_property_change, this, this._onFightPowerChange);
    Common.evtMgr.listen(ModuleEvent.bossTimeRefresh, this, this.onBossTime);
    // The time may have changed while nobody listened; clearing it makes `showTime` ask again and
    // restart the timer that `onDisable` stopped.
    this._endTime = 0;
    if (this._monsterid) this.showTime();
  }

  override onDisable(): void {
    Common.evtMgr.cancel(ModuleEvent.player_property_change, this, this._onFightPowerChange);
    Common.evtMgr.cancel(ModuleEvent.bossTimeRefresh, this, this.onBossTime);
    // Whose return it counts down to stays: it goes on when the plate comes back into view.
    this.stopTimer();
    this._endTime = 0;
  }

  private onBossTime(): void {
    // Without this `showTime` would keep counting to the old time.
    this._endTime = 0;
    if (this._monsterid) this.showTime();
  }

  private stopTimer(): void {
    Common.timMgr.clearTask(this._timer);
    this._timer = -1;
  }

  /**
   * Replaces the base layout entirely and paints at once instead of through its redraw timer. With
   * a name alone, `below` is 2 and the name stands at 2. With a number whose tag is 20 high, the
   * row takes 26 + 2, `below` is 30 and the name is lifted to 0, or to -30 with a level picture as
   * well.
   */
  override reckonHeigth(): void {
    const { _nameLabel: name, _infoTag: tag, _infoFontClip: number, _daHuangTag: sign, _daHuangClip: digits, _daHuangLast: word } = this;
    const info = tag?.visible && number ? ([tag, number] as const) : undefined;
    const needs = sign?.visible && digits && word ? ([sign, digits, word] as const) : undefined;
    let height = 0;
    if (info) height += Math.max(info[0].height, DIGITS_HEIGHT) + GAP;
    if (needs) height += needs[0].height + GAP;
    // Taken before the name's height is added: the rows are placed relative to where the name
    // would start.
    const below = height + GAP;
    if (info) this.placeInfo(...info, name ? below : undefined);
    if (name) {
      height += name.height + GAP;
      name.x = (W - name.width) >> 1;
      const lifts = info ? (this._imgLevel ? 2 : 1) : 0;
      name.y = below - LIFT * lifts;
      if (needs) placeInRow(needs, name.x, below - LIFT);
      if (this._timetext) assign(this._timetext, { x: (W - this._timetext.width) >> 1, y: below - 20 });
      if (this._imgTag) assign(this._imgTag, { x: name.x - 50, y: below - 25 - (info ? LIFT : 0) });
    }
    this.validHeight = height;
    this.act3d.renderNode();
  }

  /** A boss's number and what it counts: over the name, and higher still with the boss's level beside them. `below`: where the name would stand without them. */
  private placeInfo(tag: PlateImage, number: PlateDigits, below?: number): void {
    // Centres tag and number as one row, reckoning 17 for each character. A tag 60 wide with '120'
    // gives (256 - 60 - 56 - 10) >> 1 = 65, and the digits begin from 135.
    const x = (W - tag.width - (DIGIT_WIDTH * number.value.length + 5) - 10) >> 1;
    const behind = x + tag.width + 10;
    if (below === undefined) {
      assign(tag, { x, y: 5 });
      assign(number, { x: behind, y: 2 });
    } else if (this._imgLevel) {
      assign(tag, { x: x - 20, y: below - 88 });
      assign(number, { x: behind - 30, y: below - 90 });
      assign(this._imgLevel, { x: behind + 10, y: below - 90.5 });
    } else {
      assign(tag, { x, y: below - 55 });
      assign(number, { x: behind - 10, y: below - 56 });
    }
  }

  override destroy(): void {
    if (this.destroyed) return;
    // The base class knows nothing of the listeners and the countdown, so they are ended here;
    // otherwise they would go on calling a destroyed plate.
    this.onDisable();
    super.destroy();
  }
}

/** What strength a boss asks for: a sign, its number and a word behind that. */
function placeInRow([sign, digits, word]: readonly [PlateImage, PlateDigits, PlateImage], x: number, y: number): void {
  assign(sign, { x, y });
  assign(digits, { x: x + 30, y });
  // The digits' width is 0 until their sheet has arrived; its arrival asks for a new layout, which
  // moves the word to its place.
  assign(word, { x: x + 30 + digits.width, y });
}
