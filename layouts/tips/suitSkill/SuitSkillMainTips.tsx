/** One skill of a set. Its screen brings the ground and stretches the tip to the end of the description. */
export default (
  <plain size={[378, 250]} inline>
    <image var="__imgBg" sizeGrid="78,0,54,0" size={[378, 250]} />
    <skill var="__skill" as="beastSkill" x={12} y={47} />
    <text var="__divName" as="richLabel" text="Cảnh Giới" color="#fc9010" x={108} y={85} width={194} />
    <text var="__divDesc" as="richLabel" x={29} y={144} width={330} wordWrap />
    <text var="__divTitle" as="richLabel" text="[Kỹ Năng Bộ]" fontSize={19} color="#f0d596" x={11} y={23} width={109} />
  </plain>
);
