export { DaramTaskPanel } from './DaramTaskPanel';
export { NPCDialog } from './NPCDialog';
export { SituationAsidePanel } from './SituationAsidePanel';
export { SleeperScene } from './SleeperScene';
export { TaskPanel } from './TaskPanel';
export { SpecialTimerBar, TimerBar } from './TimerBar';
export { FabaoOpenDialg, FirstTaskPanel, MainTaskEndDialog, MainUpLevDialog } from './milestones';
export { RealmtaskView } from './RealmtaskView';
