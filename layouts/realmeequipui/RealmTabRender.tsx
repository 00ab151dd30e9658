import { TabCell } from '#layout/parts';

/** The gear of one realm. */
export default <TabCell inline binding="realmequip.RealmEquipTabRender" size={[44, 140]} keeps={false} skin="realmequip/btn_jj_yq2.png" dot="__tisp" />;
