import { frames } from '#engine/frames';
import { Common } from '#game/Common';
import { ActName, type Plate } from './ActName';
import type { PlatePart } from './PlatePart';
import { PlateSpeech } from './PlateSpeech';
import { PlateText } from './PlateText';

/** Several changes close together are painted once. */
const REDRAW_MS = 34;

/** The plate over an actor's head: its name. Other kinds of plate add their lines to it. */
export class ActorName implements Plate {
  protected _renderTimer = -1;
  protected _fontSize = 14;
  protected _labelColor = '#30ff35';
  /** Lines of text besides the name. */
  protected _line = 0;
  protected _nameLabel: PlateText | null = null;
  protected _actorName = '';
  private _chunname = '';
  private speech: PlateSpeech | null = null;
  private speechEnds = -1;
  /** What the lines take from the top. */
  validHeight = 0;
  destroyed = false;
  readonly parts: PlatePart[] = [];

  constructor(readonly act3d: ActName, readonly id = 0) {
    act3d.plate = this;
  }

  get actorName(): string { return this._actorName; }
  set actorName(value: string) {
    if (this.destroyed) return;
    this._actorName = value;
    if (!this._nameLabel) {
      this._nameLabel = new PlateText(this._labelColor, this._fontSize);
      this.addPart(this._nameLabel);
    }
    this._nameLabel.text = value;
    this.layoutLater();
  }

  /** Other words for the name, as some callers have it. */
  get name(): string { return this._actorName; }
  set name(value: string) { this.actorName = value; }

  get isSpeaking(): boolean { return this.speech !== null; }

  /** Says something, in a bubble over the plate. */
  say(words: string, ms: number): void {
    if (this.destroyed) return;
    Common.timMgr.clearTask(this.speechEnds);
    this.drop(this.speech);
    this.speech = words ? this.addPart(new PlateSpeech(words)) : null;
    this.speechEnds = words ? Common.timMgr.setTimeout(this, () => this.say('', 0), ms) : -1;
    if (this.speech) {
      const top = Math.min(...this.parts.filter((part) => part !== this.speech && part.visible).map(({ y }) => y));
      this.speech.x = Math.round((ActName.FIXSIZE - this.speech.width) / 2);
      this.speech.y = (Number.isFinite(top) ? top : 0) - this.speech.height - 2;
    }
    this.layoutLater();
  }

  get labelColor(): string { return this._labelColor; }
  set labelColor(value: string) {
    this._labelColor = value;
    if (this._nameLabel) this._nameLabel.color = value;
    this.layoutLater();
  }

  get fontSize(): number { return this._fontSize; }
  set fontSize(value: number) {
    this._fontSize = value;
    if (this._nameLabel) this._nameLabel.fontSize = value;
  }

  /** The plain name, kept to be put back after a decorated one. */
  get chunName(): string { return this._chunname; }
  set chunName(value: string) { this._chunname = value; }

  get NameColumn(): number { return this._line + 1; }

  /** Lays the lines out. Run once at the end of the frame, however many of them changed. */
  reckonHeigth(): void {
    const label = this._nameLabel;
    if (!label) return;
    label.x = (ActName.FIXSIZE - label.width) >> 1;
    label.y = 5;
    this.validHeight = label.height + 20;
    if (this._renderTimer === -1) this._renderTimer = Common.timMgr.setTimeout(this, this.redraw, REDRAW_MS);
  }

  private redraw(): void {
    this._renderTimer = -1;
    if (this.act3d.active) this.act3d.renderNode();
  }

  readonly layoutLater = (): void => {
    if (!this.destroyed) frames.callLater(this, this.reckonHeigth);
  };

  protected addPart<T extends PlatePart>(part: T): T {
    if (!this.parts.includes(part)) this.parts.push(part);
    return part;
  }

  /** To the front of the others. */
  protected raise(part: PlatePart | null): void {
    const at = part ? this.parts.indexOf(part) : -1;
    if (at >= 0) this.parts.push(...this.parts.splice(at, 1));
  }

  /** Takes a part off for good. Answers null, for the member that held it. */
  protected drop(part: PlatePart | null): null {
    const at = part ? this.parts.indexOf(part) : -1;
    if (at >= 0) this.parts.splice(at, 1);
    part?.destroy();
    return null;
  }

  /** The plate has come into view, or left it. */
  onEnable(): void {}
  onDisable(): void {}

  destroy(): void {
    if (this.destroyed) return;
    this.destroyed = true;
    Common.timMgr.clearTask(this._renderTimer);
    Common.timMgr.clearTask(this.speechEnds);
    this._renderTimer = -1;
    frames.clear(this, this.reckonHeigth);
    for (const part of this.parts.splice(0)) part.destroy();
    this._nameLabel = null;
  }
}
