import { Caption, Items, PlacePanel, Scene } from '../parts';

/** How high somebody flew today; beside it stands what he met. */
export const FlySwordTaskView = (
  <view size={[996, 579]}>
    <Scene name="cloudSea" size={[996, 579]} />
    <PlacePanel name="cloudSea" x={8} y={8} size={[250, 563]} feet={[0.5, 0.6]} isDark />
    <text var="__labHeight" kind="title" x={18} y={130} width={230} align="center" />
    <text var="__labMost" kind="dim" x={18} y={172} width={230} align="center" />
    <text var="__labNext" x={24} y={280} width={218} align="center" wordWrap />
    <text var="__labRule" kind="note" x={24} y={360} width={218} wordWrap />
    <button var="__btnFly" look="gold" label="Lên kiếm" size={[180, 52]} x={43} y={498} />
  </view>
);

/** An event in the air: what lay on the way there, and what happens now. */
export const FlySwordAwardDialog = (
  <dialog size={[560, 520]} autoDestroyAtClosed>
    <frame title="Ngự Kiếm" size={[560, 520]} />
    <text var="__txtMeter" kind="name" x={30} y={56} width={500} align="center" />
    <Items name="__list1" columns={6} x={52} y={92} />
    <image skin="lineCenter" center="x" y={172} size={[480, 3]} />
    <text var="__txtEvent" kind="heading" x={30} y={190} width={500} align="center" />
    <text var="__txtDesc" x={40} y={222} width={480} align="center" wordWrap />
    <Caption text="Phần thưởng" x={40} y={302} width={220} />
    <text var="__txtAward2" kind="dim" x={270} y={308} width={250} align="right" />
    <Items name="__list2" columns={6} x={52} y={346} />
    <button var="__btnGo" look="gold" label="Khiêu Chiến" size={[200, 54]} center="x" bottom={28} />
  </dialog>
);
