export { DaHuangTowerRankRender, DaHuangTowerRender, DaHuangTowerView } from './DaHuangTowerView';
export { DaHuangTowerExitView, DaHuangTowerNextView, DaHuangTowerSkillsView, DaHuangTowerTracePannel } from './onRoad';
export { DHTowerGetZLDialog, DHTowerLossAwardDialog, DHTowerPassRender, DHTowerZhanLingDialog } from './pass';
