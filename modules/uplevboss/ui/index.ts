export { BoxAwardDialog, JuanOpenDialog } from './scrolls';
export { UplevBossBuyItemDialog, UplevbossExitDialog } from './tickets';
export { UplevbossView } from './UplevbossView';
