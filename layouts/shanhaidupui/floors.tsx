import { Caption, EDGED, Items, Scene, Stamp, TracePanel } from '../parts';

/** The god floors: the one that is chosen, who sleeps there, and what he brings. */
export const ShanHaiDupDialog = (
  <dialog size={[1010, 622]} autoDestroyAtClosed>
    <frame title="Thần Tầng" />
    <area x={7} y={36} size={[996, 579]}>
      <Scene name="heavenGate" size={[996, 579]} />
      <image skin="panel" x={8} y={12} size={[218, 555]} alpha={0.8} />
      <list var="__listFloor" x={20} y={26} size={[198, 527]} cell={[190, 84]} shows="fightboss.BossLayerRender" columns={1} gap={6} scroll="hidden" />
      <text var="__labName" kind="name" x={280} y={20} width={370} align="center" />
      <image skin="bar" x={280} y={54} size={[310, 26]} />
      <bar var="__life" fill="red" x={288} y={60} size={[294, 14]} />
      <text var="__labLife" kind="value" x={598} y={56} width={80} {...EDGED} />
      <text var="__labShield" kind="time" fontSize={16} x={240} y={90} width={450} align="center" {...EDGED} />
      <text var="__labBreaker" x={240} y={114} width={450} align="center" {...EDGED} />
      <image skin="panel" x={704} y={12} size={[284, 555]} alpha={0.8} />
      <Caption text="Nổi bật" x={716} y={24} width={258} />
      <Items name="__listShow" columns={3} x={730} y={64} scroll />
      <Caption text="Quà vượt tầng" x={716} y={144} width={258} />
      <Items name="__listKill" columns={3} x={730} y={184} scroll />
      <button var="__btnClaim" look="gold" label="Nhận" dot="__tispClaim" x={776} y={262} size={[140, 42]} />
      <Stamp name="__imgHasGet" x={786} y={254} />
      <Caption text="Quà khiêu chiến" x={716} y={326} width={258} />
      <Items name="__listEnter" columns={3} x={730} y={366} />
      <button
        var="__btnChange"
        look="jade"
        label="Đổi lượt lấy quà"
        dot="__tispChange"
        labelSize={16}
        x={846}
        y={465}
        size={[172, 42]}
        pivotX={86}
        pivotY={21}
        mark
      />
      <button var="__btnRule" label="?" look="quiet" size={[34, 34]} x={654} y={20} />
      <text var="__labLeft" kind="value" x={240} bottom={35} width={176} overflow="shrink" {...EDGED} />
      <button var="__btnRank" label="Xếp hạng" size={[104, 48]} x={420} bottom={22} labelSize={16} />
      <button var="__btnEnter" look="gold" label="Vào" size={[164, 52]} x={530} bottom={20} />
    </area>
  </dialog>
);

/** The race of the servers, beside the floors. */
export const ShanHaiDupSisterDialog = (
  <dialog size={[400, 500]} autoDestroyAtClosed>
    <frame title="Đua Thần Tầng" />
    <list var="__list" x={18} y={52} size={[364, 364]} cell={[364, 84]} shows="shanhaidupui.ShaHaiServerRender" columns={1} gap={8} />
    <text var="__labMine" kind="value" x={24} bottom={26} width={352} align="center" overflow="shrink" />
  </dialog>
);

/** A server, or the best player of all. */
export const ShaHaiServerRender = (
  <cell size={[364, 84]}>
    <image var="__imgBar" skin="row" size={[364, 84]} />
    <text var="__labTitle" kind="heading" x={16} y={10} width={250} />
    <text var="__labName" kind="value" x={16} y={34} width={250} overflow="shrink" />
    <text var="__labDamage" kind="note" x={16} y={58} width={250} />
    <item var="__item" right={14} center="y" />
  </cell>
);

/** On a god's map: what is left of him, of his shield and of the time. */
export const ShanHaiDupTraceView = (
  <TracePanel
    size={[290, 184]}
    titleText="__labName"
    lines="__labLife __labTime __labShield"
    members={{ __labShield: { wordWrap: true, leading: 2, height: 44 } }}
  />
);
