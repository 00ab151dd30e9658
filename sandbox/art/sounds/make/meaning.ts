// What the name of a sound asks for.
import { hash } from './random';
import { type EffectName, effects } from './tables/effects';
import { type ThemeName, themes } from './tables/themes';

export type Kind = 'music' | 'effect';
/** `seed` tells it from others of its kind. */
export type Meaning = { theme: ThemeName; seed: string } | { effect: EffectName; seed: string };

const MUSIC = 'music bgm song theme nhac yinyue';
const SCENE = 'map scene';
const elements: readonly EffectName[] = ['fire', 'ice', 'thunder', 'water', 'earth'];
const effectNames = Object.keys(effects) as EffectName[];
const themeNames = Object.keys(themes) as ThemeName[];

/** `kind` settles names that do not say what they are. */
export function understand(name: string, kind?: Kind): Meaning {
  const path = name.normalize('NFD').replace(/[\u0300-\u036f]/g, '').replace(/[đĐ]/g, 'd').replace(/\.\w{2,4}([?#].*)?$/, '');
  const seed = path.toLowerCase();
  const anyTheme = themeNames[hash(seed) % themeNames.length];
  const all = wordsOf(path);
  if (kind === 'music' || (kind !== 'effect' && says(all, MUSIC)))
    return { theme: themeNames.find((theme) => says(all, `${theme} ${themes[theme].words}`)) ?? anyTheme, seed };
  // The file's own name counts first, its folders only if that says nothing.
  const cut = path.lastIndexOf('/') + 1;
  for (const own of [wordsOf(path.slice(cut)), wordsOf(path.slice(0, cut))]) {
    const effect = effectNames.find((one) => says(own, effects[one].words) || effects[one].also?.every((word) => own.includes(word)));
    const place = kind === 'effect' ? undefined : themeNames.find((theme) => says(own, themes[theme].words));
    // Beside a place an element tells only what is there.
    if (effect && !(place && elements.includes(effect))) return { effect, seed };
    if (place) return { theme: place, seed };
    if (kind !== 'effect' && says(own, SCENE)) return { theme: anyTheme, seed };
  }
  return { effect: 'soft', seed };
}

const wordsOf = (text: string): string[] => text.replace(/([a-z])([A-Z])/g, '$1 $2').toLowerCase().split(/[^a-z]+/).filter(Boolean);

/** Short words must stand alone, longer ones may be part of a word. */
function says(words: readonly string[], list: string): boolean {
  return list.split(' ').some((key) => key && words.some((word) => word === key || (key.length > 3 && word.includes(key))));
}
