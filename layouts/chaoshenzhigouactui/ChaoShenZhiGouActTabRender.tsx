import { TabCell } from '#layout/parts';

/** One tier of the direct purchases. */
export default <TabCell inline binding="chaoshenzhigouact.ChaoShenZhiGouActTabRender" size={[128, 48]} select="" label="Quà Ưu Đãi" dot="__imgwarning" />;
