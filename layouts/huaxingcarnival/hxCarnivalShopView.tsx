import { Caption, EDGED, SceneIn } from '#layout/parts';

/** What the carnival gives for its seals; beside it the look of this turn. */
export default (
  <content size={[990, 580]}>
    <image skin="panel" size={[300, 580]} />
    <SceneIn name="silkRoom" feet={[150, 380]} room={[3, 3, 294, 574]} />
    <Caption name="__name" text="Thanh Vân Hạc" x={12} y={12} width={276} />
    <group var="__imgFightPower" x={20} y={500} size={[260, 50]}>
      <text kind="dim" text="Lực chiến" width={260} align="center" {...EDGED} />
      <digits var="__fightPower" look="power" y={18} size={[260, 44]} value={128400} />
    </group>
  </content>
);
