import { Notice } from '#layout/parts';

/** A piece of timed gear has come: it can be worn once its time has run down. */
export default <Notice caption="Trang bị mới" size={[300, 250]} item="__item1" text="__lblName" time="__labTime" label="Trang bị" />;
