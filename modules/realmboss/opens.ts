/*
 * Declares the realm land's function and its page under FIGHTBOSS.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.REALMBOSS],
  pages: { [F.FIGHTBOSS]: [{ fun: F.REALMBOSS, name: 'Vùng Đất Cảnh Giới', page: 'realmboss.RealmBossView', place: 3 }] },
};
