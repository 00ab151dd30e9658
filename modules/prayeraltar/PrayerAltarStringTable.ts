/**
 * Words, colours and images for the prayer altars. The three lists leave place 0 blank, so a
 * number from 1 to 3 picks its entry directly.
 */
export const PrayerAltarStringTable = {
  fortune: 'Phúc duyên +%1%',
  payForIncense: 'Thiếu %2: dùng %1 KNB',
  needsItem: 'Cần có %1 mới cầu nguyện được ở đây',
  incenseCost: 'Thiếu %2: cần %1 KNB',
  fortuneColoured: "<font color='%1'>Phúc duyên +%2%</font>",
  prayed: 'Bạn đã cầu nguyện %1 lần',
  color: ['', '#6bff1b', '#58d3f2', '#fc9010'],
  effectUrl: ['', 'prayeraltar/img_gcqd_fx1', 'prayeraltar/img_gcqd_fx2', 'prayeraltar/img_gcqd_fx3'],
  stampUrl: ['', 'prayeraltar/img_gcqd_yz1', 'prayeraltar/img_gcqd_yz2', 'prayeraltar/img_gcqd_yz3'],
};
