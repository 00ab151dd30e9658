/*
 * Puts the awards and options in a left panel, the altars over a scene in the middle, and the
 * winners at the right. One pass over the altar table builds a bonus text, a picture, a cost, a
 * button with its dot and a card text for each, numbered from 1 by position.
 */
import { Caption, SceneIn, Winners } from '#layout/parts';

/**
 * Here x is the middle of an altar, and each piece subtracts about half its own width from it. The
 * second one, 485, is also where the scene has its feet. Reordering the entries moves the numbered
 * members and pictures with them.
 */
const ALTARS = [{ x: 365, emblem: 'vine-flower' }, { x: 485, emblem: 'campfire' }, { x: 605, emblem: 'sun-radiations' }] as const;
/**
 * Width of the bonus and card texts. The altars are 120 apart, so 116 leaves a gap of 4: 307 to
 * 423, then 427.
 */
const WIDTH = 116;

/** Three altars before a statue: what is burnt there flies up to it. */
export const PrayerAltarView = (
  <content size={[996, 579]}>
    <image skin="panel" x={8} y={8} size={[272, 563]} />
    <Caption name="__txtName" x={20} y={18} width={248} />
    <text var="__time" kind="time" x={20} y={70} width={248} align="center" />
    <text kind="note" text="Có thể nhận" x={28} y={112} width={230} />
    <list var="__listAward" items columns={3} gap={12} x={32} y={142} size={[224, 220]} />
    <row gap={10} x={28} y={376} width={232}>
      <button var="__bagbtn" label="Kho" dot="__bagbubble" size={[110, 38]} />
      <button var="__probability" label="Tỷ lệ" size={[110, 38]} />
    </row>
    <check var="__tenBox" label="Cầu nguyện 10 lần" x={32} y={440} />
    <check var="__iscont" label="Bỏ qua hiệu ứng" x={32} y={484} />
    <image skin="panel" x={288} y={8} size={[404, 563]} />
    <SceneIn name="altar" feet={[485, 282]} room={[291, 11, 398, 557]} />
    <image skin="drum" x={375} y={268} size={[220, 60]} alpha={0.8} />
    {ALTARS.map(({ x, emblem }, i) => [
      <text var={`__labBonus${i + 1}`} kind="note" fontSize={12} x={x - WIDTH / 2} y={342} width={WIDTH} align="center" />,
      <image skin={`prayeraltar/img_gcqd_lh${i + 1}.png`} emblem={emblem} x={x - 38} y={366} size={[76, 76]} />,
      <cost var={`__cost${i + 1}`} x={x - 50} y={450} size={[108, 24]} />,
      <button
        var={`__btn${i + 1}`}
        label="Thắp hương"
        dot={`__tisp${i + 1}`}
        x={x - 56}
        y={480}
        size={[112, 42]}
        labelSize={16}
      />,
      <text var={`__labCard${i + 1}`} kind="note" x={x - WIDTH / 2} y={525} width={WIDTH} align="center" mouseEnabled />,
    ])}
    <text var="__labKnb" kind="note" x={292} y={546} width={388} align="center" />
    <Winners mine="__listMine" none="__noWinner" x={700} y={8} size={[288, 563]} />
  </content>
);
