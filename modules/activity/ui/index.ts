export { ActivitiesInfoPanel } from './ActivitiesInfoPanel';
export { ActivitiesInfoPanel1 } from './ActivitiesInfoPanel1';
export { ActivityListView } from './ActivityListView';
export { ActivityPackRender, ActivityPacksView } from './ActivityPacksView';
export { OccasionView } from './OccasionView';
