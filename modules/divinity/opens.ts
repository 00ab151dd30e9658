/*
 * Adds a mount tab and a weapon tab to the window of revelation gear, each with a page for levels
 * and one for looks. A tab shows only while that gear is open and its own function is too.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Logics } from '#game/Logics';
import type { FeatureOpens } from '#game/module/FeatureOpens';
import type { HubPage } from '#game/module/hub';

/** They come with revelation gear. */
const tab = (name: string, fun: number, stars: number, part: 'Mount' | 'Weapon'): HubPage => ({
  name, fun, when: () => Logics.commonLogic.isShenQiMaskOpen && Logics.distributeLogic.isFunctionOpen(fun),
  pages: [{ name: 'Cấp', fun, page: `divinity.${part}LevelView` }, { name: 'Hóa Hình', fun: stars, page: `divinity.${part}SkinView` }],
});

export const opens: FeatureOpens = {
  functions: [F.DIVINITYONE],
  pages: { [F.SHENQIEQUIPFORESHOW]: [tab('Phi Kỵ', F.DIVINITYONE, F.DIVINITYONE_STAR, 'Mount'), tab('Thần Vũ', F.DIVINITYTWO, F.DIVINITYTWO_STAR, 'Weapon')] },
};
