import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { hub } from '#game/module/hub';

const quiet = (): boolean => false;

/** The boss hall: a tab for each family whose function is open. The holy land waits without lighting the icon. */
export const bossHall = hub(F.FIGHTBOSS, [
  { fun: F.WILDBOSS, name: 'BOSS Dã Ngoại', page: 'wildboss.WildBossView' },
  { fun: F.SWORDARMORBOSS, name: 'Thần Điện Kiếm Giáp', page: 'swordarmorboss.SwordArmorBossView' },
  { fun: F.REALMBOSS, name: 'Vùng Đất Cảnh Giới', page: 'realmboss.RealmBossView' },
  { fun: F.ARTIFACTBOSS, name: 'BOSS Hiếm', page: 'artifactboss.ArtifactBossDialog' },
  { fun: F.VALDBOSS, name: 'BOSS Valdor', page: 'valdboss.ValdBossView' },
  { fun: F.UPLEVBOSS, name: 'Tăng Bậc Thánh Địa', page: 'uplevboss.UplevbossView', dot: quiet },
  { fun: F.KERUNBOSS, name: 'BOSS Kerun', page: 'kerunboss.KRBossView' },
]);
