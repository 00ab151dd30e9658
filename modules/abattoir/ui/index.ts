export { AbattarLeaveDIalog } from './AbattarLeaveDIalog';
export { AbattoirRuleDialog } from './AbattoirRuleDialog';
export { AbattoirTraceView } from './AbattoirTraceView';
export { AbattoirView } from './AbattoirView';
