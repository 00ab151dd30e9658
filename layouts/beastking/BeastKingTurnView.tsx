/*
 * Builds three equal panels from one loop, each with a ring of prizes around a beast, a cost and a
 * button. Part names are numbered from 1 by the loop, so their order is what ties a button to its
 * cost and prizes.
 */
import { Caption } from '#layout/parts';

const PLACES = 5;
const WIDTH = 322;
/**
 * Measured from a panel's left edge; drum (31 + 130, 42 + 130) and beast (113 + 48, 124 + 48)
 * share this centre, so move all three together.
 */
const MIDDLE = { x: 161, y: 172, radius: 98 };

/** Three draws side by side, each with better prizes and a higher price than the one before. */
export default (
  <content size={[990, 446]}>
    {[0, 1, 2].map((draw) => {
      // Gives 0, 334 and 668; the last panel ends at 990, the full width.
      const left = draw * (WIDTH + 12);
      return [
        <image skin="panel" x={left} size={[WIDTH, 396]} />,
        <Caption text={['Sơ Tuyển', 'Tranh Tài', 'Xưng Vương'][draw]} x={left + 12} y={10} width={WIDTH - 24} />,
        <image skin="drum" x={left + 31} y={42} size={[260, 260]} alpha={0.18} />,
        <image skin={`beastking/img_beast_${draw + 1}.png`} x={left + 113} y={124} size={[96, 96]} />,
        ...Array.from({ length: PLACES }, (_, i) => {
          const turn = (2 * Math.PI * i) / PLACES;
          // Place 0 is at the top, (129, 42) in the first panel, and the rest follow clockwise.
          // Names run on across panels: the third holds __item11 to __item15.
          return (
            <item
              var={`__item${draw * PLACES + i + 1}`}
              x={Math.round(left + MIDDLE.x + MIDDLE.radius * Math.sin(turn) - 32)}
              y={Math.round(MIDDLE.y - MIDDLE.radius * Math.cos(turn) - 32)}
            />
          );
        }),
        <image var={`__light${draw + 1}`} skin="chosenSlot" size={[84, 84]} mark />,
        <cost var={`__cost${draw + 1}`} x={left + 120} y={306} />,
        <button var={`__btn${draw + 1}`} look="gold" label="Rút" dot={`__dot${draw + 1}`} x={left + 81} y={336} size={[160, 50]} />,
      ];
    })}
    <check var="__skip" label="Bỏ qua hiệu ứng" x={12} y={410} />
    <text var="__lab" kind="value" x={300} y={412} width={390} align="center" />
    <button var="__probability" label="Tỷ lệ" x={870} y={402} size={[120, 40]} labelSize={16} />
  </content>
);
