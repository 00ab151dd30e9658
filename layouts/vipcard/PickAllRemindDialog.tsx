import { AskDialog } from '../parts';

/** The trial of a privilege card has run out. */
export default <AskDialog text="__str1" ok="__okBtn" okLabel="Kích Hoạt" cancel="__cancelBtn" cancelLabel="Để sau" autoDestroyAtClosed />;
