/*
 * Lays out the screens for gear of sixteen slots: one to view it, one to raise its stars and one
 * to join pieces. The first two share scene and slot names.
 */
import { GearPage, RaisePage, RecipePage } from '#layout/parts';

/**
 * The badge, its count and the store button are placed by hand at the lower left.
 */
export const OverLordEquipView = (
  <GearPage scene="warCamp" slots="__item1..16" skills="__skill1..3" buttons={{ __btnBoss: 'Đại Hoang', __btnSyn: 'Ghép', __btnUp: 'Tăng Sao' }}>
    <item var="__huizhang" x={38} y={419} />
    <text var="__badgenum" kind="value" x={104} y={440} width={120} />
    <button var="__btnpack" label="Kho Bá Vương" dot="__baokuwarning" x={32} y={506} size={[160, 44]} />
  </GearPage>
);
export const OverlordEquipStarView = <RaisePage scene="warCamp" slots="__item1..16" texts="__lev1..16" runLabel="Tăng Sao" stars group skills={1} />;
export const OverlordSysnView = (
  <RecipePage none="Không có trang bị nào để ghép">
    <button var="__btnExit" label="Quay lại" size={[120, 44]} x={290} y={508} />
    <button var="__btnpack" label="Kho" size={[120, 44]} x={850} y={508} />
  </RecipePage>
);
