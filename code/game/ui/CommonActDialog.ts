import { DialogBase } from './DialogBase';

/** Base of the activity hubs: one tab for each open activity. */
export class CommonActDialog<Data = unknown> extends DialogBase<Data> {}
