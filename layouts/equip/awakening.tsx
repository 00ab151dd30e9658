import { Card, ResultDialog } from '#layout/parts';

/** A worn piece, the material, and what comes of them. */
export const RealmEquipActivationDialog = (
  <dialog size={[520, 400]} autoDestroyAtClosed>
    <frame title="Thức Tỉnh" />
    <image skin="drum" center="x" y={44} size={[260, 260]} alpha={0.1} />
    <item var="__item1" x={72} y={72} />
    <label text="+" kind="title" x={160} y={86} width={40} align="center" />
    <item var="__item2" x={228} y={72} />
    <clip skin="arrow" x={316} y={82} />
    <item var="__showItem" x={384} y={72} />
    <text var="__txtAttr" kind="value" y={168} width={520} align="center" />
    <text var="__txtSpeAttr" kind="good" x={40} y={200} width={440} align="center" />
    <digits var="__fontBless" look="power" value="+" x={130} y={238} size={[260, 50]} />
    <button var="__btnStartOnce" look="gold" label="Thức tỉnh" size={[190, 54]} center="x" bottom={24} />
  </dialog>
);

/** It is done. */
export const ActivationFinishView = <ResultDialog mood="rise" size={[460, 330]} words="Đã Thức Tỉnh" item="__item" name="__name" text="__text" ok="__btnok" />;

/** Enough of a material has come. Pressed anywhere it leads on. */
export const RemindRealmEquipActivationView = (
  <Card title="Có thể thức tỉnh">
    <item var="__item1" x={22} y={56} />
    <digits var="__fontFight" look="power" value="+" x={98} y={46} size={[190, 36]} />
    <button label="Thức tỉnh" look="gold" x={94} y={88} size={[110, 46]} />
    <text var="__labTime" kind="note" x={206} y={92} size={[90, 40]} wordWrap align="center" />
  </Card>
);
