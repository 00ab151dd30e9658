import { Attrs } from '#layout/parts';

/** Attributes of a chosen look, and what its next step adds. */
export default (
  <plain size={[300, 102]}>
    <Attrs width={300} values="__labAtk __labDef __labLife" gains="__labAtkAdd __labDefAdd __labLifeAdd" arrows="__imgAddTip1..3" />
  </plain>
);
