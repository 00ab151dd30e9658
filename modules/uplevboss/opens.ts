/*
 * Declares the holy lands' function and puts their hall among the pages of `FIGHTBOSS`.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = {
  functions: [F.UPLEVBOSS],
  pages: { [F.FIGHTBOSS]: [{ fun: F.UPLEVBOSS, name: 'Tăng Bậc Thánh Địa', page: 'uplevboss.UplevbossView', place: 6, isQuiet: true }] },
};
