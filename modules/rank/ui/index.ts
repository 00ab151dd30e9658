export { RankListRender } from '#game/ui/rank/RankListRender';
export { RankView as RankBaseView } from '#game/ui/rank/RankView';
export { RankDialog } from './RankDialog';
export { RankProfileDialog } from './RankProfileDialog';
export { RankProfilePropertyView } from './RankProfilePropertyView';
