export { ActivitiesInfoPanel } from './ActivitiesInfoPanel';
export { ActivitiesInfoPanel1 } from './ActivitiesInfoPanel1';
export { ActivityListView } from './ActivityListView';
export { OccasionView } from './OccasionView';
