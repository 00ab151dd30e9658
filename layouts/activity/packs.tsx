import { SceneIn, Stamp } from '#layout/parts';

/** Packs side by side: four at most, of more three at a time; and who stands beside them. */
export const ActivityPacksView = (
  <content size={[990, 446]}>
    <group var="__boxBeside" x={2} size={[236, 388]} mark>
      <image skin="panel" size={[236, 388]} />
      <SceneIn name="beastGrove" feet={[118, 258]} room={[3, 3, 230, 382]} />
      <text var="__besideName" kind="heading" text="Tru Tiên Kiếm" x={10} y={16} size={[216, 26]} align="center" overflow="shrink" />
      <list var="__besideSkills" cell={[40, 40]} columns={5} rows={1} gap={4} x={10} y={272} shows="activity.PackSkillRender" />
      <group var="__boxPower" y={322} size={[236, 56]} mark>
        <text kind="dim" text="Lực chiến" width={236} align="center" fontSize={13} />
        <digits var="__besidePower" look="power" value="" x={8} y={16} size={[220, 40]} />
      </group>
    </group>
    <group var="__boxTold" size={[486, 388]} mark>
      <image skin="panel" size={[486, 388]} alpha={0.86} />
      <text var="__toldName" kind="heading" text="Đặc quyền đi kèm" x={20} y={26} size={[446, 28]} align="center" fontSize={20} overflow="shrink" />
      <text var="__told" x={40} y={70} size={[406, 290]} align="center" valign="middle" wordWrap fontSize={18} leading={6} />
    </group>
    <list var="__tabs" size={[990, 44]} cell={[236, 44]} shows="activity.ActivityPartTabRender" gap={8} mark />
    <list var="__list" x={2} size={[986, 388]} cell={[236, 388]} columns={4} rows={1} gap={14} shows="activity.ActivityPackRender" scroll="hidden" />
    <button var="__btnLeft" look="arrow" x={20} y={172} pivotX={44} scaleX={-1} mark />
    <button var="__btnRight" look="arrow" x={926} y={172} mark />
    <button var="__btnStep" dot="__stepDot" look="gold" label="Gói bốn cấp" center="x" y={394} size={[300, 50]} mark />
  </content>
);

/** A skill of who stands beside them. */
export const PackSkillRender = <cell size={[40, 40]}><skill var="__skill" size={[40, 40]} /></cell>;

/** One of them: its best thing stands large. */
export const ActivityPackRender = (
  <cell size={[236, 388]}>
    <image skin="panel" size={[236, 388]} alpha={0.86} />
    <image var="__imgGround" size={[236, 388]} />
    <image var="__imgLight" skin="mood/prize.png" x={8} y={-12} size={[220, 220]} alpha={0.55} />
    <image var="__imgThing" mark />
    <text var="__name" kind="heading" x={10} y={12} size={[216, 26]} align="center" overflow="shrink" />
    <image var="__imgTitle" mark />
    <image var="__imgTag" x={6} y={6} size={[52, 22]} />
    <item var="__best" x={58} y={40} size={[120, 120]} />
    <list var="__items" items columns={3} rows={1} gap={8} x={14} y={170} />
    <text var="__note" kind="dim" x={12} y={268} size={[212, 54]} align="center" valign="bottom" wordWrap fontSize={14} leading={2} />
    <button var="__btn" look="gold" label="10K Xu" labelSize={16} dot="__imgwarning" center="x" y={328} size={[208, 48]} />
    <Stamp name="__imgDone" kind="done" center="x" y={322} />
  </cell>
);
