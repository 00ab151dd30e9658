/**
 * Holds the title, scene and words of three doors, which the window below turns into three equal
 * groups side by side. A row's position sets both its place and its numbered names: the third
 * starts at 24 + 324 * 2 = 672 and gets __door3, __lab3 and __btn3. Reordering the rows therefore
 * moves those names to other doors, and a fourth would start at 996 and run out of the 1010 wide
 * window.
 */
const doors = [
  ['Thần Tầng', 'heavenGate', 'Cả giới cùng đánh thức mười vị thần.'],
  ['Linh Giới', 'waterfall', 'Năm vùng núi biển, năm chúa vùng.'],
  ['Trận Chiến Phe', 'desertGate', 'Hai phe, một ngọn gió.'],
] as const;

/** Three doors of the mountain sea. */
export default (
  <dialog size={[1010, 560]} autoDestroyAtClosed>
    <frame title="Sơn Hải Giới" />
    {doors.map(([name, scene, words], i) => (
      <group var={`__door${i + 1}`} x={24 + 324 * i} y={52} size={[314, 486]}>
        <image skin="panel" size={[314, 486]} />
        <image skin={`scene/${scene}.jpg`} x={7} y={7} size={[300, 174]} />
        <text text={name} kind="title" fontSize={24} x={10} y={204} width={294} align="center" />
        <image skin="lineCenter" center="x" y={244} size={[240, 3]} />
        <text text={words} kind="dim" x={30} y={262} size={[254, 60]} align="center" wordWrap leading={4} />
        <text var={`__lab${i + 1}`} x={10} y={352} width={294} align="center" stroke={1} fontSize={18} />
        <button var={`__btn${i + 1}`} look="gold" label="Đến cửa" dot={`__tisp${i + 1}`} center="x" bottom={28} size={[170, 50]} />
      </group>
    ))}
  </dialog>
);
