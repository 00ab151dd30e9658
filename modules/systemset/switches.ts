/*
 * Describes the player's settings as data, so that pages can list them without knowing each one.
 * Values are read from and written to Logics.systemSetLogic at each call; nothing is stored here.
 * The page objects add one button's action over a whole group.
 */
import { Logics } from '#game/Logics';
import type { SystemSetLogic } from '#game/settings/SystemSetLogic';

/**
 * The keys of SystemSetLogic whose values fit Type, so a misspelt field or method in the lists
 * fails to compile.
 */
type Named<Type> = { [Key in keyof SystemSetLogic]: SystemSetLogic[Key] extends Type ? Key : never }[keyof SystemSetLogic];

/** One of the player's settings: a box, ticked while something is left out, or a choice of several values. */
export interface Setting {
  name: string;
  /** Names of the values. */
  choices?: readonly string[];
  /**
   * For a box 0 or 1, for a choice the index into choices.
   */
  get(): number;
  set(value: number): void;
}

/**
 * whenTicked is the field's value that shows as a tick. Music stores true for playing, so it
 * passes false: ticking calls soundManager(false), and the box then reads 1.
 */
function box(name: string, field: Named<boolean>, apply: Named<(on: boolean) => void>, whenTicked = true): Setting {
  return {
    name,
    get: () => Number(Logics.systemSetLogic[field] === whenTicked),
    set: (isTicked) => (Logics.systemSetLogic[apply] as (on: boolean) => void)(Boolean(isTicked) === whenTicked),
  };
}

export const hiding: readonly Setting[] = [
  box('Ẩn người chơi khác', 'needHidePeople', 'hideManager'),
  box('Ẩn hiệu ứng kỹ năng', 'needHideSkillEff', 'skillManager'),
  box('Ẩn quái vật', 'needHideMonster', 'hideMonterManager'),
  box('Ẩn người cùng Tiên Minh', 'needHideSameXianmeng', 'hideSameXianmeng'),
  box('Ẩn người cùng máy chủ', 'needHideCountery', 'hideCountery'),
  box('Ẩn sủng vật người khác', 'needHideOtherPet', 'hideOtherPet'),
  box('Ẩn người Tiên Minh khác', 'needHideOtherXianmeng', 'hideOtherXianmeng'),
];

export const sounds: readonly Setting[] = [
  box('Tắt nhạc nền', 'needGameSound', 'soundManager', false),
  box('Tắt âm thanh hiệu ứng', 'needFightSound', 'soundEffManager', false),
];

const pictures: readonly Setting[] = [
  box('Tắt bóng dưới chân', 'needShowShadow', 'shadowManager', false),
  {
    name: 'Chất lượng hình ảnh', choices: ['Thấp', 'Vừa', 'Cao'],
    // Stored qualities run from 1 to 3, the choices from 0 to 2. An unset quality of 0 counts as 3
    // and shows the last choice.
    get: () => (Logics.systemSetLogic.viewQuality || 3) - 1,
    set: (choice) => Logics.systemSetLogic.qualityManger(choice + 1),
  },
];

/** A page of settings, and what one button does to many of them: all at once, and back when all are so. */
export interface SettingsPage {
  settings: readonly Setting[];
  isAll(): boolean;
  setAll(isAll: boolean): void;
  labels: readonly [all: string, none: string];
}

export const picturePage: SettingsPage = {
  settings: [...hiding, ...pictures], labels: ['Ẩn tất cả', 'Hiện tất cả'],
  // Only the hiding boxes count; shadow and quality are left out.
  isAll: () => hiding.every((box) => box.get()),
  setAll: (hide) => Logics.systemSetLogic.hidedAllView(hide),
};
export const soundPage: SettingsPage = {
  settings: sounds, labels: ['Bật tất cả', 'Tắt tất cả'],
  // Here all means that everything sounds, thus that no box is ticked.
  isAll: () => !sounds.some((box) => box.get()),
  setAll: (on) => Logics.systemSetLogic.switchAllSound(on),
};
