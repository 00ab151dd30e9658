import { TabCell } from '#layout/parts';

/** One pack of beast cores; its screen names the picture. */
export default <TabCell inline binding="corekractive.CoreKrActiveTabRender" size={[162, 162]} keeps={false} skin="corekractive/btn_hxzg_1.png" dot="__warn" />;
