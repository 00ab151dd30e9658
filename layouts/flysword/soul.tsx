import { Attrs, Caption, Dot, EDGED, OVER_SCENE, Scene } from '../parts';

/** The soul of the swords: its three parts, and what they give together. */
export const FlySwordSoulView = (
  <view size={[996, 579]}>
    <Scene name="swordPeak" size={[996, 579]} />
    <text var="__labBig" kind="title" x={20} y={16} width={640} align="center" {...EDGED} />
    <list var="__parts" x={20} y={64} size={[640, 490]} cell={[206, 490]} shows="flysword.SoulPartRender" columns={3} gap={11} />
    <image var="__sheet" skin="panel" x={676} y={8} size={[312, 430]} alpha={OVER_SCENE} />
    <group var="__gives" x={690} y={16} size={[284, 176]}>
      <text kind="heading" text="Lực chiến" y={21} />
      <digits var="__fightpower" value="" x={80} y={8} size={[204, 50]} />
      <Attrs values="__labAtk __labDef __labLife" gains="__labatkaddpercent __labdefaddpercent __lablifeaddpercent" y={68} width={284} />
    </group>
    <group var="__about" x={690} y={206} size={[284, 220]}>
      <Caption text="Kỹ năng" width={284} />
      <skill var="__skill" x={6} y={46} size={[56, 56]} />
      <Dot name="__warnSkill" x={48} y={42} />
      <text var="__labSkill" kind="value" x={76} y={46} size={[200, 56]} valign="middle" wordWrap />
      <text var="__desc1" kind="dim" x={6} y={116} width={272} wordWrap />
    </group>
    <button var="__btnActive" look="gold" label="Đại Tiến Hóa" dot="__warnActive" x={732} y={500} size={[200, 54]} />
  </view>
);

/** A part: its level, how far it is until the next great evolution, and what the next level costs. */
export const SoulPartRender = (
  <cell size={[206, 490]}>
    <image var="__sheet" skin="panel" size={[206, 490]} alpha={0.7} />
    <image skin="caption" x={8} y={10} size={[190, 34]} />
    <text var="__labName" kind="heading" x={10} y={15} width={186} align="center" />
    <image skin="drum" center="x" y={62} size={[150, 150]} alpha={0.25} />
    <image var="__imgpart" skin="flyswordsoul/img_part1.png" center="x" y={82} size={[110, 110]} />
    <text var="__labLv" kind="name" y={218} width={206} align="center" />
    <bar var="__slider" fill="jade" x={24} y={252} size={[158, 16]} />
    <text var="__labAdd" kind="good" y={280} width={206} align="center" />
    <item var="__item" center="x" y={314} />
    <text var="__labNum" x={10} y={386} width={186} align="center" wordWrap />
    <button var="__btnUp" label="Tăng Cấp" x={33} y={424} size={[140, 46]} dot="__warn" />
  </cell>
);
