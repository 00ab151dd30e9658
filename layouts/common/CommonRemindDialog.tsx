import { AskDialog } from '../parts';

/** A question whose two buttons say what they do. */
export default <AskDialog text="__content" ok="__okBtn" cancel="__cancelBtn" autoDestroyAtClosed />;
