import { CommonAwardDialog } from './CommonAwardDialog';

/** Items won on the ice. */
export class IceAwardDialog extends CommonAwardDialog {}
