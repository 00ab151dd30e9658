/*
 * Lays out the gear and raising pages for a set of eighteen slots, and the making page, all before
 * the `blackKeep` scene.
 */
import { EDGED, GearPage, MakingPage, RaisePage } from '#layout/parts';

/**
 * Each key in `buttons` is a member name, its value the label.
 */
export const ValdorEquipView = (
  <GearPage scene="blackKeep" slots="__item1..18" skills="__skill1..3" buttons={{ __btnBoss: 'BOSS', __btnSyn: 'Chế Tạo', __btnUp: 'Nâng Cấp' }} />
);
/** Between its places stands what all of them give. */
export const ValdorEquipUpView = (
  <RaisePage scene="blackKeep" slots="__item1..18" texts="__lev1..18" skills={3}>
    <text var="__totals" kind="note" x={184} y={442} size={[184, 120]} align="center" wordWrap {...EDGED} />
  </RaisePage>
);
export const ValdorSynthesisView = <MakingPage scene="blackKeep" />;
