/** What rises over the page when cultivation is gained. */
export const rows = { 34: { id: 34, name: 'Tu vi', color: 4, icon: '45', desc: 'Nền tảng để đột phá và chuyển sinh.' } };
