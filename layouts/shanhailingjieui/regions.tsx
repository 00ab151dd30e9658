import { Caption, Items } from '../parts';

/** The five regions of the mountain sea, and the player's tries. */
export const ShanHaiLingJieDialog = (
  <dialog size={[1010, 622]} autoDestroyAtClosed>
    <frame title="Sơn Hải Linh Giới" />
    <area x={7} y={40} size={[996, 570]}>
      <list var="__list" x={23} y={18} size={[950, 254]} cell={[306, 254]} shows="godislandui.GodIslandRender" columns={3} gap={16} />
      <list var="__listMore" x={23} y={286} size={[628, 254]} cell={[306, 254]} shows="godislandui.GodIslandRender" columns={2} gap={16} />
      <group x={667} y={286} size={[306, 254]}>
        <image skin="panel" size={[306, 254]} />
        <Caption text="Luật Sơn Hải" x={14} y={12} width={270} />
        <text
          text="Mở từ 8:00 đến 1:00 hôm sau, chỉ dành cho người của Tiên Minh. Mỗi ngày 10 lượt, hạ được BOSS mới tính. Hết lượt thì phải rời vùng."
          x={18}
          y={56}
          size={[272, 130]}
          wordWrap
          leading={5}
        />
        <text var="__labLeft" kind="value" x={18} bottom={20} width={272} />
      </group>
    </area>
  </dialog>
);

/** A region: the greatest of its bosses, what it may leave the player, and what blows there. */
export const ShanHaiLingJieDialog1 = (
  <dialog size={[760, 612]} autoDestroyAtClosed>
    <frame title="Sơn Hải" var="__frame" />
    <image skin="panel" x={14} y={46} size={[732, 200]} />
    <image var="__imgPlace" skin="scene/cliff.jpg" x={402} y={50} size={[338, 192]} />
    <image var="__imgHead" skin="gui/monsterhead/1.png" x={30} y={62} size={[72, 72]} />
    <text var="__labBoss" kind="name" x={114} y={66} width={220} overflow="shrink" />
    <text var="__labTime" x={114} y={100} width={220} stroke={1} />
    <text var="__labLive" x={30} y={152} width={300} stroke={1} />
    <text var="__labLeft" x={30} y={180} width={300} stroke={1} />
    <text var="__labEquip" kind="value" x={30} y={208} width={300} overflow="shrink" />
    <Caption text="Vật phẩm rơi" x={20} y={256} width={260} />
    <text var="__labDesc" kind="note" x={290} y={263} width={450} align="right" overflow="shrink" />
    <Items name="__listaward" columns={10} rows={2} gap={8} x={22} y={296} />
    <group var="__boxBuff" x={14} y={448} size={[732, 56]}>
      <image skin="stripe" size={[732, 56]} />
      <text var="__labBuff" x={14} y={6} size={[560, 44]} valign="middle" wordWrap leading={3} fontSize={15} />
      <button var="__btnGo" label="Trang bị Sơn Hải" labelSize={15} right={10} y={9} size={[140, 38]} />
    </group>
    <button var="__btnEnter" look="gold" label="Vào" dot="__tisp" center="x" bottom={24} size={[190, 54]} />
  </dialog>
);
