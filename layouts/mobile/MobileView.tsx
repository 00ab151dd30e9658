/** The login of phones: first the account, then the server. */
export default (
  <plain size={[750, 805]}>
    <image var="bg" skin="window" size={[750, 805]} />
    <label center="x" y={48} width={600} height={60} align="center" fontSize={44} bold color="#f8e7b6" stroke={3} text="Tiên Lộ" />
    <group var="content" x={75} y={150} width={600} height={600} />
  </plain>
);
