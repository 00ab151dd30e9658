/** The rules of a feature as its help shows them: each under its title. */
export const rulesText = (rules: readonly (readonly [title: string, words: string])[]): string =>
  rules.map(([title, words]) => `<font color='#ffd86b'>${title}</font><br/>${words}`).join('<br/>');
