import { Caption, Dot, EDGED, OVER_SCENE, Scene } from '../parts';

/** Gear to collect, with a reward for each piece, for the whole set, and a skill for the rare ones. */
export const HeavenGiftEquipView = (
  <view size={[996, 579]}>
    <Scene name="armoury" size={[996, 579]} />
    <image skin="panel" x={8} y={8} size={[620, 446]} alpha={OVER_SCENE} />
    <image skin="panel" x={8} y={462} size={[620, 109]} alpha={OVER_SCENE} />
    <Caption text="Thần Trang" x={20} y={18} width={300} />
    <text var="__labTime" kind="note" x={330} y={26} width={284} align="right" {...EDGED} />
    <list var="__list" x={34} y={60} size={[592, 386]} cell={[100, 122]} shows="equipfirstdrop.HeavenGiftEquipRender" columns={4} rows={3} gap={[56, 8]} />
    <item var="__icon" x={40} y={476} size={[80, 80]} />
    <text var="__labSet" kind="value" x={140} y={488} width={290} />
    <text kind="note" text="Món đầu tiên của mỗi loại rơi từ BOSS" x={140} y={518} width={296} {...EDGED} />
    <button var="__btnSet" label="Nhận" look="gold" dot="__warnSet" size={[160, 54]} x={440} y={486} />
    <image var="__overSet" skin="common/img_ggqp_ylq.png" words="Đã nhận" size={[120, 44]} x={460} y={492} mark />

    <image skin="panel" x={636} y={8} size={[352, 563]} alpha={OVER_SCENE} />
    <Caption text="Thần Thông" x={648} y={18} width={328} />
    <skill var="__skill" x={772} y={70} size={[80, 80]} />
    <text var="__skillName" kind="name" x={648} y={160} width={328} align="center" />
    <list
      var="__listSkill"
      x={656}
      y={190}
      size={[312, 254]}
      cell={[100, 122]}
      shows="equipfirstdrop.HeavenGiftEquipRender"
      columns={3}
      rows={2}
      gap={[6, 8]}
    />
    <text var="__labSkill" kind="value" x={648} y={462} width={328} align="center" />
    <button var="__btnSkill" label="Nhận" look="gold" dot="__warnSkill" size={[160, 54]} x={732} y={494} />
    <image var="__overSkill" skin="common/img_ggqp_ylq.png" words="Đã nhận" size={[120, 44]} x={752} y={500} mark />
  </view>
);

/** A piece, and what it brings once it was found. */
export const HeavenGiftEquipRender = (
  <cell size={[100, 122]}>
    <item var="__item" x={12} y={0} size={[76, 76]} />
    <cost var="__reward" x={16} y={80} size={[86, 24]} />
    <text var="__state" kind="note" y={102} width={100} align="center" {...EDGED} />
    <Dot name="__warn" x={76} y={-6} />
  </cell>
);
