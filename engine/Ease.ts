/**
 * Turns the share of time gone, from 0 to 1, into the share of the way gone. `power` builds the
 * plain curves in three forms, and several "in" eases are their "out" partner turned round, as 1 -
 * out(1 - t). `easeByName` finds a curve by its key in `Ease`.
 */
export type EaseFunction = (t: number) => number;

/**
 * With this value `backIn` dips to about -0.1 near t = 0.42, and `backOut` passes 1 by as much.
 */
const OVERSHOOT = 1.70158;

function power(exponent: number): Record<'in' | 'out' | 'inOut', EaseFunction> {
  return {
    in: (t) => t ** exponent,
    out: (t) => 1 - (1 - t) ** exponent,
    // Two half-size curves that meet at 0.5: for exponent 3, t = 0.25 gives 0.0625 and t = 0.75
    // gives 0.9375.
    inOut: (t) => (t < 0.5 ? (2 * t) ** exponent / 2 : 1 - (2 - 2 * t) ** exponent / 2),
  };
}

const quad = power(2);
const cubic = power(3);
const quint = power(5);

/**
 * Four parabolas that meet at height 1. As `n` is `d` squared, the first reaches 1 just at t = 1 /
 * d; the others sink to 0.75, 0.9375 and 0.984375 between touches.
 */
function bounceOut(t: number): number {
  const n = 7.5625;
  const d = 2.75;
  if (t < 1 / d) return n * t * t;
  if (t < 2 / d) return n * (t - 1.5 / d) ** 2 + 0.75;
  if (t < 2.5 / d) return n * (t - 2.25 / d) ** 2 + 0.9375;
  return n * (t - 2.625 / d) ** 2 + 0.984375;
}

/** Swings round the end like a spring that comes to rest. */
const elasticOut = (t: number): number => (t === 0 || t === 1 ? t : 2 ** (-10 * t) * Math.sin(((t * 10 - 0.75) * 2 * Math.PI) / 3) + 1);

/** How a tween runs from 0 to 1. The back and elastic eases leave that range on purpose. */
export const Ease = {
  linear: (t: number) => t,
  quadIn: quad.in, quadOut: quad.out, quadInOut: quad.inOut,
  cubicIn: cubic.in, cubicOut: cubic.out, cubicInOut: cubic.inOut,
  strongIn: quint.in, strongOut: quint.out, strongInOut: quint.inOut,
  quintIn: quint.in, quintOut: quint.out, quintInOut: quint.inOut,
  sineIn: (t: number) => 1 - Math.cos((t * Math.PI) / 2),
  sineOut: (t: number) => Math.sin((t * Math.PI) / 2),
  sineInOut: (t: number) => (1 - Math.cos(Math.PI * t)) / 2,
  // The formula alone gives about 0.001 at t = 0, so the start is set by hand.
  expoIn: (t: number) => (t === 0 ? 0 : 2 ** (10 * t - 10)),
  expoOut: (t: number) => (t === 1 ? 1 : 1 - 2 ** (-10 * t)),
  expoInOut: (t: number) => (t === 0 || t === 1 ? t : t < 0.5 ? 2 ** (20 * t - 10) / 2 : 1 - 2 ** (10 - 20 * t) / 2),
  backIn: (t: number) => t * t * ((OVERSHOOT + 1) * t - OVERSHOOT),
  backOut: (t: number) => 1 + (t - 1) ** 2 * ((OVERSHOOT + 1) * (t - 1) + OVERSHOOT),
  backInOut: (t: number) => {
    // Each half is drawn at half height; the larger factor keeps the dip at about -0.1.
    const s = OVERSHOOT * 1.525;
    return t < 0.5
      ? ((2 * t) ** 2 * ((s + 1) * 2 * t - s)) / 2
      : ((2 * t - 2) ** 2 * ((s + 1) * (2 * t - 2) + s) + 2) / 2;
  },
  elasticIn: (t: number) => 1 - elasticOut(1 - t),
  elasticOut,
  bounceIn: (t: number) => 1 - bounceOut(1 - t),
  bounceOut,
  bounceInOut: (t: number) => (t < 0.5 ? (1 - bounceOut(1 - 2 * t)) / 2 : (1 + bounceOut(2 * t - 1)) / 2),
} satisfies Record<string, EaseFunction>;

/** Combat tables name eases by text; an unknown one is linear. */
export function easeByName(name: string): EaseFunction {
  // Own keys alone count, so an inherited name such as "toString" gives the linear ease too.
  return Object.hasOwn(Ease, name) ? Ease[name as keyof typeof Ease] : Ease.linear;
}
