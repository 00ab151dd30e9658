import { Notice } from '#layout/parts';

/** A corner reminder with one or two ways to answer. */
export default <Notice size={[300, 190]} caption="Nhắc nhở" text="__contentText" go="__okBtn" extra="__cancelBtn" />;
