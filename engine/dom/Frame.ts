import type { Point } from '../Sprite';
import { stage } from '../Stage';
import { TextInput } from '../TextInput';

/** Phones see the same part of the game whatever their screen: the stage has this size and is scaled as a whole. */
const PHONE = { width: 1440, height: 720 };

/** How the game lies on the page: its size and scale, turned on a phone held upright, moved up by the on-screen keyboard. */
export class Frame {
  private pageWidth = 0;
  private pageHeight = 0;
  private turned = false;
  private _lift = 0;

  /** `element` holds the whole game, `layer` the interface. */
  constructor(private readonly element: HTMLElement, private readonly layer: HTMLElement) {
    this.fit();
    addEventListener('resize', () => this.fit());
    // Sizes that were ignored while typing count once the keyboard is gone.
    addEventListener('focusout', () => setTimeout(() => this.fit(), 300));
  }

  /** Height of the page, whether the on-screen keyboard covers some of it or not. */
  get height(): number { return this.pageHeight; }

  /** Page pixels that the game is moved up by. */
  get lift(): number { return this._lift; }
  set lift(value: number) {
    this._lift = value;
    this.place();
  }

  /** The stage's point under a point of the page, or what was there when the game was moved up so far. */
  toStage(pageX: number, pageY: number, lift = this._lift): Point {
    const y = pageY + lift;
    const scale = stage.pageScale;
    return this.turned ? { x: y / scale, y: (this.pageWidth - pageX) / scale } : { x: pageX / scale, y: y / scale };
  }

  private fit(): void {
    const { clientWidth: width, clientHeight: height } = document.documentElement;
    if (!width || !height || (width === this.pageWidth && height === this.pageHeight)) return;
    // The on-screen keyboard makes the page lower; the game view stays as it is below it.
    if (TextInput.focused && stage.onMobile && width === this.pageWidth && height < this.pageHeight) return;
    this.pageWidth = width;
    this.pageHeight = height;
    this.turned = stage.onMobile && height > width;
    const [across, down] = this.turned ? [height, width] : [width, height];
    stage.pageScale = stage.onMobile ? Math.min(across / PHONE.width, down / PHONE.height) : 1;
    this.layer.style.transform = stage.pageScale === 1 ? '' : `scale(${stage.pageScale})`;
    this.element.style.width = `${across}px`;
    this.element.style.height = `${down}px`;
    this.place();
    stage.size(across / stage.pageScale, down / stage.pageScale);
  }

  private place(): void {
    const lift = this._lift ? `translateY(${-this._lift}px) ` : '';
    const turn = this.turned ? `translateX(${this.pageWidth}px) rotate(90deg)` : '';
    this.element.style.transform = lift + turn;
  }
}
