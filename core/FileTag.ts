/** File endings and the pieces that paths are put together from. */
export const FileTag = {
  d: '.', m: ':', x: '/', unpack: 'unpack/', res: 'res/', meishu: 'meishu/', ui: 'ui', l: '_', lh: 'lh', atlas: 'atlas',
  jpg: 'jpg', png: 'png', json: 'json', edat: 'edat', cdat: 'cdat', lm: 'lm', lmat: 'lmat', lani: 'lani', scene: 'scene',
  sound: 'mp3', wav: 'wav', Zip: 'zip', min: 'min', script: 'js', ktx: 'ktx',
} as const;
