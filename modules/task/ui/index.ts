export { DaramTaskPanel } from './DaramTaskPanel';
export { NPCDialog } from './NPCDialog';
export { SituationAsidePanel } from './SituationAsidePanel';
export { TaskPanel } from './TaskPanel';
export { SpecialTimerBar, TimerBar } from './TimerBar';
