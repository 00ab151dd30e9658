import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import type { TextInput } from '#engine/TextInput';

/** The controls by which a dialog lets the player choose an amount. */
export interface AmountControls {
  __txtNumber: TextInput;
  __btnAdd: Sprite;
  __btnLess: Sprite;
  __btnMax: Sprite;
}

/** Keeps a chosen amount between 1 and the most that is possible, and the field in step with it. */
export class AmountPicker {
  private _amount = 1;
  private _most = 1;

  constructor(
    private readonly controls: AmountControls,
    /** Runs after each change by the player. */
    private readonly changed: () => void = () => {},
    /** Runs when more is asked for than there may be. */
    private readonly atMost: () => void = () => {},
  ) {}

  get amount(): number { return this._amount; }
  set amount(value: number) {
    this._amount = this.held(value);
    this.controls.__txtNumber.text = this._amount;
  }

  /** At least 1, so that the field never shows nothing. */
  get most(): number { return Math.max(1, this._most); }
  set most(value: number) {
    this._most = Math.floor(value) || 0;
    // The balance may change while he types: what he has typed so far stays, and is held to the most when he has finished.
    if (this.controls.__txtNumber.focus) this._amount = Math.min(this._amount, this.most);
    else this.amount = this._amount;
  }

  /** So many the button for the most chooses, where he may choose more than he can pay. */
  payable = Infinity;

  /** Nothing at all is possible, although the field shows 1. */
  get isNone(): boolean { return this._most < 1; }

  /** Listens to the controls. Gives back what ends it. */
  open(): () => void {
    const { __txtNumber, __btnAdd, __btnLess, __btnMax } = this.controls;
    __txtNumber.on(Events.input, this, this.follow);
    __txtNumber.on(Events.blur, this, this.read);
    __txtNumber.on(Events.enter, this, this.read);
    __btnAdd.on(Events.click, this, this.add);
    __btnLess.on(Events.click, this, this.less);
    __btnMax.on(Events.click, this, this.toMost);
    return () => {
      for (const control of [__txtNumber, __btnAdd, __btnLess, __btnMax]) control.offAllCaller(this);
    };
  }

  /** What the amount costs is told while he types: the button beside it pays at once. The field itself stays as he writes it. */
  private follow(): void {
    this._amount = this.held(Number(this.controls.__txtNumber.text));
    this.changed();
  }

  private read(): void {
    this.choose(Number(this.controls.__txtNumber.text));
  }

  private add(): void {
    if (this._amount >= this.most) this.atMost();
    else this.choose(this._amount + 1);
  }

  private less(): void {
    this.choose(this._amount - 1);
  }

  private toMost(): void {
    this.choose(Math.min(this.most, this.payable));
  }

  private held(value: number): number {
    return Math.max(1, Math.min(Math.floor(value) || 1, this.most));
  }

  private choose(amount: number): void {
    this.amount = amount;
    this.changed();
  }
}
