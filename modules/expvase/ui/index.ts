/*
 * Shows the bottle and lets its contents rise to the number of kills. Each change of the module's
 * state runs fill, which sets the texts and starts a tween of level; the level setter moves mask
 * and wave, while flow drifts the wave without end. Level and drift both place the wave, so they
 * share the half width of the surface.
 */
import { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { RunningLight } from '#game/ui/RunningLight';
import { CommonTips } from '#game/ui/tips/CommonTips';
import { digits } from '#game/utils/StringsCommonUtils';
import { StringUtils } from '#game/utils/StringUtils';
import { ExpVaseViewUI } from '#layouts/expvase/ExpVaseViewUI';
import { Claim, FULL } from '../bottle';
import { ExpVaseEName, expVaseModule as module } from '../ExpVaseModule';
import { ExpVaseStringTable as T } from '../ExpVaseStringTable';

const [HELD, MISSING] = ['#6bff1b', '#a4a4a4'];
const [WIDTH, HEIGHT] = [220, 300];
/** The bottle's belly within its picture, and between which heights it fills. */
const BELLY = { x: 110, y: 178, radius: 88, top: 108, bottom: 264 };
/** One wave of its surface is as long as the belly is wide. */
const WAVE = { length: 2 * BELLY.radius, height: 16 };
const WAVE_MS = 2600;
const POURS_MS = 600;

/** The bottle fills before one's eyes. */
export class ExpVaseView extends ExpVaseViewUI {
  private readonly window = new Sprite();
  /** Round the button that opens a full bottle for KNB. */
  private readonly light = new RunningLight(this.__btn2Award);
  /**
   * Written through the level setter alone, so that mask and wave move along with it.
   */
  private filled = 0;
  private drifted = 0;
  /** Half of the surface. */
  private across = 0;

  protected override onEnable(): void {
    super.onEnable();
    module.toQueryInfo();
    Common.tipsManager.register(this.__btnTip, CommonTips, T.TIP);
    this.whileShown(() => Common.tipsManager.unregister(this.__btnTip));
    this.__fill.mask = this.window;
    this.onClick(this.__btnAward, () => module.claim(Claim.plain));
    this.onClick(this.__btn2Award, () => module.claim(Claim.double));
    this.onClick(this.__card, () => DialogUtils.show(GameFunNumber.VIP_CARD));
    this.listen(ExpVaseEName.ExpBottleInfoChange, this.fill);
    // The bottle starts empty, so the first fill pours from 0.
    this.level = 0;
    this.flow();
    this.keepDrawn(this.fill);
    this.whileShown(() => this.light.show(false));
  }

  /** How full it stands there, up to 1. */
  get level(): number { return this.filled; }
  /**
   * At a share of 0.5 the surface lies at 264 - 156 * 0.5 = 186, and the mask reaches from there
   * to the bottom of the picture. Half its width follows from the circle: the root of 88² - 8²,
   * about 87.6.
   */
  set level(share: number) {
    this.filled = share;
    const top = BELLY.bottom - (BELLY.bottom - BELLY.top) * share;
    this.window.pos(0, top).size(WIDTH, HEIGHT - top);
    this.__wave.y = this.__fill.y + top - WAVE.height / 2;
    this.across = Math.sqrt(Math.max(0, BELLY.radius ** 2 - (top - BELLY.y) ** 2));
    // Set again to itself, so that the wave is cut to the new width at once.
    this.drift = this.drifted;
    this.__fill.visible = share > 0;
    this.__wave.visible = share > 0;
  }

  /** How far the waves have gone, up to one. */
  get drift(): number { return this.drifted; }
  /**
   * At 0.25 the cut begins at 176 * 0.75 = 132. The wave is moved left by as much as the cut moves
   * right, so its edges stay at the glass while the pattern slides. Parts 0 and 1 both give x = 0,
   * which lets the loop restart without a jump.
   */
  set drift(part: number) {
    this.drifted = part;
    const x = (WAVE.length * (1 - part)) % WAVE.length;
    this.__wave.x = this.__fill.x + BELLY.x - this.across - x;
    this.__wave.clipRect = { x, y: 0, width: 2 * this.across, height: WAVE.height };
  }

  /** The surface is never still. */
  private flow(): void {
    this.drift = 0;
    this.tween(this, { drift: 1 }, WAVE_MS, null, () => this.flow());
  }

  private fill(): void {
    const { killNum, max, sum } = module.expBottleInfo;
    const { vipCardLogic } = Logics;
    this.__exp.text = StringUtils.format(T.exp, digits(module.getExp()));
    // Claims used out of the day's total: with 3 of 5 left it reads 2/5.
    this.__labTimes.text = `${max - sum}/${max}`;
    // Missing kills are named first; only a full bottle tells whether a claim is left.
    this.__desc.text = killNum < FULL ? StringUtils.format(T.needs, FULL - killNum) : sum ? T.ready : T.none;
    this.__card.text = T.card;
    this.__card.color = vipCardLogic.hasCard(2) ? HELD : MISSING;
    this.__card2lab.text = T.card3;
    this.__card2lab.color = vipCardLogic.hasCard(3) ? HELD : MISSING;
    this.__bubble.visible = module.dots.has('full');
    this.__bubble2.visible = module.dots.has('double');
    // The light ignores the price, unlike the bubble for the double claim.
    this.light.show(killNum >= FULL && sum > 0);
    // Seven kills pour up to 0.7, and more than FULL never rises above 1.
    this.tween(this, { level: Math.min(1, killNum / FULL) }, POURS_MS);
  }
}
