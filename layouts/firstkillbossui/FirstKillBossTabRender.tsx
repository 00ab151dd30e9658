import { TabCell } from '#layout/parts';

/** One family of bosses. */
export default <TabCell inline binding="firstkillboss.FirstKillBossTabRender" size={[100, 40]} select="" label="Quà Ưu Đãi" dot="__imgwarning" />;
