export { TemporalMineDialog, TemporalMineRender } from './TemporalMineDialog';
export { TemporalMineLogDialog, TemporalMineLogRender } from './TemporalMineLogDialog';
export { TemporalMineLootDialog, TemporalMineLootRender } from './TemporalMineLootDialog';
export { TemporalMineQualityDialog, TemporalMineQualityRender } from './TemporalMineQualityDialog';
export { TemporalMineResultDialog } from './TemporalMineResultDialog';
