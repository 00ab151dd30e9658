/*
 * Lays out the skill screens: a dialog, a page of eighteen icons with details beside them, two
 * cells for tips, and one large skill lent for a while. SkillDialog brings only the frame and an
 * empty `__content` of 966 by 546, which is exactly the size of SkillView, so the two sizes belong
 * together. The layouts hold no logic: parts that depend on the player's state, such as `__imgMax`
 * and `__boxItem1`, start hidden and wait to be revealed. In MainSpeSkillView `__labelTime` and
 * `__labGMDesc` lie on the same spot, so showing both would print one text over the other.
 */
import { EDGED, HubDialog, SceneIn } from '#layout/parts';

/** The skills of the player's profession. */
export const SkillDialog = (
  <HubDialog size={[1010, 622]} title="Kỹ Năng" shows="common.HubTabRender">
    <group var="__content" x={25} y={60} size={[966, 546]} mouseThrough />
  </HubDialog>
);

/**
 * Six columns, 114 apart, and three rows, 162 apart. Index 0 gives x 26, y 30 and name 1; index 17
 * gives column 5 and row 2, so x 596, y 354 and name 18. Names count from 1, and `__skill19` is
 * already the large icon in the side panel, so a longer grid would collide with it. The labels are
 * 112 wide and start 14 left of their 84 wide icon, which centres them and leaves 2 between
 * neighbours. `__selected` sits 13 left of and above the first icon; that same offset centres it
 * on the others.
 */
const icons = Array.from({ length: 18 }, (_, i) => ({ x: 26 + 114 * (i % 6), y: 30 + 162 * Math.floor(i / 6), name: i + 1 }));

/** Eighteen skills, and beside them what the chosen one does and costs. */
export const SkillView = (
  <view size={[966, 546]}>
    <image skin="panel" x={0} y={0} size={[706, 538]} />
    <SceneIn name="cloudSea" feet={[353, 445]} room={[3, 3, 700, 532]} />
    <image var="__selected" skin="chosenSlot" x={13} y={17} size={[110, 110]} />
    {icons.map(({ x, y, name }) => <skill var={`__skill${name}`} x={x} y={y} size={[84, 84]} />)}
    {icons.map(({ x, y, name }) => (
      <text var={`__name${name}`} kind="note" x={x - 14} y={y + 94} size={[112, 40]} align="center" wordWrap leading={0} {...EDGED} />
    ))}
    {icons.map(({ x, y, name }) => <image var={`__skillWarning${name}`} skin="dot" x={x + 64} y={y - 2} size={[16, 16]} visible={false} />)}
    <image skin="panel" x={716} y={0} size={[250, 538]} />
    <skill var="__skill19" x={732} y={18} size={[72, 72]} />
    <text var="__txtSkillName" kind="heading" x={812} y={18} size={[148, 26]} overflow="shrink" />
    <text var="__txtSkillLev" kind="value" x={812} y={46} width={144} />
    <text var="__txtSkillTime" kind="note" x={812} y={70} width={144} />
    <button var="__btnMove" look="jade" label="Đổi nút" labelSize={16} x={872} y={42} size={[84, 34]} visible={false} />
    <image skin="line" x={726} y={102} size={[230, 3]} />
    <panel var="__panelDes" x={727} y={114} size={[234, 240]} scroll>
      <text var="__desc" size={[219, 240]} fontSize={15} wordWrap leading={4} />
    </panel>
    <image skin="line" x={726} y={362} size={[230, 3]} />
    <group var="__boxItem" x={820} y={372} size={[64, 90]}>
      <item var="__item" />
      <text var="__txtNums" kind="value" x={-20} y={66} size={[104, 22]} align="center" />
    </group>
    <group var="__boxItem1" x={863} y={372} size={[64, 90]} visible={false}>
      <item var="__item1" />
      <text var="__txtNums1" kind="value" x={-20} y={66} size={[104, 22]} align="center" />
    </group>
    <button var="__learnLevelBtn" look="gold" dot="__imgWarning" x={756} y={474} size={[170, 50]} />
    <image var="__imgMax" skin="skill/img_jn_mj.png" words="Đã đạt cấp cao nhất" x={732} y={420} size={[220, 40]} visible={false} />
    <button var="__btnHeavenPowerGift" skin="skill/btn_jn_tsl.png" emblem="present" states={3} x={916} y={380} size={[44, 44]} visible={false} />
  </view>
);

/** What a skill does, beside its icon. */
export const SkillTipsItem = (
  <cell size={[378, 116]}>
    <image var="__bg" skin="tipFrame" size={[378, 116]} />
    <skill var="__skill" x={16} y={14} size={[72, 72]} />
    <text var="__skillName" kind="name" x={98} y={16} />
    <text var="__skillType" kind="note" x={200} y={19} width={90} />
    <text var="__cd" kind="note" x={98} y={66} width={180} />
    <text var="__curLevel" kind="value" x={98} y={43} />
    <text var="__maxLevel" kind="dim" x={170} y={43} width={120} />
    <image var="__tagnames" x={286} y={14} size={[76, 24]} />
    <image var="__imgType" x={322} y={46} size={[40, 40]} />
    <button var="__btn" look="gold" size={[150, 46]} visible={false} />
  </cell>
);

/** One paragraph of such a tip. */
export const SkillTipsInfoItem = (
  <cell size={[350, 130]}>
    <image skin="line" size={[346, 3]} />
    <text var="__title" kind="heading" fontSize={16} x={4} y={8} width={250} />
    <text var="__divDesc" x={4} y={34} width={340} wordWrap leading={5} />
    <image var="__img1" skin="common/img_ggwz_zl.png" words="Lực chiến" x={4} y={66} size={[84, 24]} />
    <digits var="__fontFight" look="power" value="0" x={92} y={64} scaleX={0.6} scaleY={0.6} />
    <button var="__btn" look="jade" label="Nơi nhận" labelSize={15} x={246} y={94} size={[96, 32]} />
  </cell>
);

/** One skill with a large button of its own, lent for a while. */
export const MainSpeSkillView = (
  <view size={[252, 170]} mouseThrough>
    <button var="__box" skin="mainscreen/speskill/btn_speskill_box.png" emblem="open-treasure-chest" states={3} x={4} y={48} size={[72, 72]} visible={false} />
    <group var="__spSkilContent" x={108} y={14} size={[108, 108]} mouseThrough>
      <image var="__imgReady" skin="chosenSlot" x={-8} y={-8} size={[124, 124]} />
      <skill var="__skill" size={[108, 108]} />
    </group>
    <text var="__skillname" kind="heading" fontSize={18} x={72} y={124} width={180} align="center" stroke={3} strokeColor="#0b0e14" />
    <text var="__labelTime" kind="time" x={72} y={148} width={180} align="center" stroke={3} strokeColor="#0b0e14" />
    <text var="__labGMDesc" kind="note" text="GM 2 tự thi triển" x={72} y={148} width={180} align="center" visible={false} />
  </view>
);
