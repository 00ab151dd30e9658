/** The login of phones: first the account, then the server. Sizes are those of a phone, which shows them at less than half. */
export default (
  <plain size={[750, 805]}>
    <image skin="window" size={[750, 805]} />
    <image skin="drum" center="x" y={330} size={[460, 460]} alpha={0.1} />
    <label center="x" y={52} width={600} height={84} align="center" fontSize={60} bold color="#f8e7b6" stroke={3} strokeColor="#2a1a08" text="Tiên Lộ" />
    <image skin="lineCenter" center="x" y={150} size={[460, 3]} />
    <group var="content" x={45} y={170} width={660} height={600} />
  </plain>
);
