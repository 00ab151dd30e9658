import { TabCell } from '#layout/parts';

/** One activity of the treasure world. */
export default (
  <TabCell
    inline binding="linlangact.LinLangTabRender" size={[180, 80]} look="edgeTab" select="" keeps={false} label="Linh Lung" dot="__imgwarning"
    loads={[1, 2, 3, 4].map((number) => `linlangact/btn_llsj_yq${number}.png`)}
  />
);
