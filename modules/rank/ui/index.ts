export { RankListRender } from '#game/ui/rank/RankListRender';
export { RankFabaoView, RankKerunView, RankWaiGuanUpView } from './collectionPages';
export { RankDialog } from './RankDialog';
export { RankBaseView, RankDemonSoulView, RankWaiGuanEquipView } from './rankPages';
export { RankProfileDialog } from './RankProfileDialog';
export { RankProfilePropertyView } from './RankProfilePropertyView';
export { RankMiFaDialog, RankMiniKerunDialog, RankSkinDialog } from './theirWindows';
