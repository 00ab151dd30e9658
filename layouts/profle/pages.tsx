import { Caption, Dot, TextRow, WornFigure } from '#layout/parts';

/** The player himself: what he wears, how strong he is, and the ways to what grows with him. */
export const ProfilePropertyView = (
  <view size={[996, 579]}>
    <WornFigure />

    <image skin="panel" x={602} y={8} size={[386, 92]} />
    <image var="__imgHead" skin="userInfo/img_zjm_txq_tx2.png" x={618} y={22} size={[64, 64]} />
    <text var="__txtName" kind="name" x={698} y={22} width={270} />
    <text var="__txtLevel" kind="dim" x={698} y={54} width={270} />

    <image skin="panel" x={602} y={108} size={[386, 463]} />
    <Caption text="Thuộc tính cơ bản" x={612} y={118} width={366} />
    <column x={612} y={156} gap={0}>
      {['attack', 'defense', 'life'].map((name, i) => (
        <area size={[366, 30]}>
          {i % 2 ? null : <image skin="stripe" size={[366, 30]} />}
          <text var={`__label_${name}`} kind="value" x={14} y={5} width={330} />
        </area>
      ))}
    </column>
    <Caption text="Thuộc tính đặc biệt" x={612} y={254} width={366} />
    <list var="__list" x={612} y={292} size={[366, 90]} columns={2} rows={3} gap={0} cell={[183, 30]} shows="profle.ProfileTextRender" />
    <list var="__listicon" x={616} y={394} size={[232, 52]} columns={4} rows={1} gap={8} cell={[52, 52]} shows="profle.ProfileIconRender" />
    <item var="__bloodItem" x={850} y={388} />
    <item var="__itemMiniKerun" x={918} y={388} visible={false} />
    <button var="__BtnMiniKerun" look="plain" skin="profle/btn_js_xys.png" emblem="fox" states={3} x={922} y={392} size={[56, 56]} />
    <Dot name="__miniKerunWarning" x={966} y={382} />
    <image skin="line" x={616} y={462} size={[358, 3]} />
    <text text="EXP" kind="dim" x={618} y={476} />
    <image skin="bar" x={656} y={473} size={[322, 28]} />
    <bar var="__progExp" fill="gold" x={662} y={480} size={[310, 14]} />
    <text var="__txtExp" kind="note" x={660} y={476} size={[314, 22]} align="center" valign="middle" stroke={3} strokeColor="#0b0e14" />
    <button var="__btnPack" label="Ba Lô" x={616} y={508} size={[112, 48]} />
    <button var="__chileView" label="Chi Tiết" x={738} y={508} size={[112, 48]} />
    <button var="__btnLevel" look="gold" label="Thăng Cấp" dot="__levelWarning" pale x={860} y={508} size={[116, 48]} />
  </view>
);

/** A way from the attribute page: titles, avatars, bodhi, armory. */
export const ProfileIconRender = (
  <cell size={[52, 52]}>
    <clip var="__icon" skin="" clipY={3} size={[52, 52]} />
    <Dot name="__btnwarn" x={34} y={-6} />
  </cell>
);

/** An attribute's name and value. */
export const ProfileTextRender = <TextRow size={[183, 30]} text="__txt" wraps={false} />;

/** Every attribute there is. */
export const ProfileAttrDialog = (
  <dialog size={[430, 600]} autoDestroyAtClosed>
    <frame title="Thuộc Tính" look="small" />
    <column x={28} y={60} gap={4}>
      <text var="__name __bang __lev __pk" width={374} />
    </column>
    <image skin="panel" x={20} y={172} size={[390, 410]} />
    <list var="__list" x={30} y={184} size={[370, 386]} columns={1} gap={0} scroll cell={[350, 30]} shows="profle.ProfileTextRender" />
  </dialog>
);
