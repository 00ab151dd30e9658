/*
 * Checks text measuring, line breaking, shortening and markup parsing against fixed samples. The
 * first test holds the width table against the real font file drawn on a canvas, and the later
 * ones rely on that table. Some cases go through a rich text node and read its lines back, others
 * call the layout or the parser directly. Expected breaks follow from the letter widths, so
 * another font or other metrics can move them.
 */
import { join } from 'node:path';
import { GlobalFonts, createCanvas } from '@napi-rs/canvas';
import { describe, expect, test } from 'vitest';
import { RichText } from '../RichText';
import { Text } from '../Text';
import { textWidth } from './measure';
import { parseMarkup } from './parseMarkup';
import { cutLines, layOut, type TextBlock } from './TextBlock';
import type { TextStyle } from './TextStyle';

const base: TextStyle = { size: 16, weight: 400, color: '#ffffff', italic: false, underline: false };

test('texts are as wide as the font draws them', () => {
  GlobalFonts.registerFromPath(join(import.meta.dirname, '../dom/letters/700.woff2'), 'Measured');
  const pen = createCanvas(8, 8).getContext('2d');
  pen.font = '18px Measured';
  for (const text of ['AVATAR To 1.284.600', 'WAVE, Type: 63,4%', 'Xem chi tiết...']) {
    // Kerning is added pair by pair, so samples with pairs like AV and To show an error in the
    // table that single letters would hide.
    expect(Math.abs(textWidth(text, 18, 700) - pen.measureText(text).width), text).toBeLessThan(0.3);
  }
  // What nobody sees takes no room: names come with a guard behind signs of markup.
  expect(textWidth('<\u2060b>\u200b', 18, 700)).toBeCloseTo(textWidth('<', 18, 700) + textWidth('b>', 18, 700));
});

describe('breaking lines', () => {
  // Gives the lines as they were broken. Blanks at a line's end stay in its text though its width
  // leaves them out, hence expected pieces such as "Ẵ ở Hà Nội" after one that ends in a blank.
  const text = (content: string, width: number): string[] => {
    const rich = new RichText();
    rich.width = width;
    rich.innerHTML = content;
    return rich.text.split('\n');
  };

  test('between words, then inside a word that is too wide, never in a mark', () => {
    expect(text('Nguyễn Văn Ẵ ở Hà Nội', 110)).toEqual(['Nguyễn Văn ', 'Ẵ ở Hà Nội']);
    const letters = text('NGUYỄNNGUYỄN', 40);
    expect(letters.join('')).toBe('NGUYỄNNGUYỄN');
    for (const line of letters) expect(textWidth(line, 18, 400)).toBeLessThanOrEqual(40);
    // Even a room of 1 pixel takes one letter per line, or breaking would never get on; both marks
    // go with their "e".
    expect(text('e\u0302\u0303e\u0302\u0303', 1)).toEqual(['e\u0302\u0303', 'e\u0302\u0303']);
  });

  test('a sign in another style stays with its word', () => {
    // The second run begins with ":", so when it has no room the last word of the link's run is
    // taken to the next line before it.
    expect(text('<a href="event:Lan">Cố Tử Hàn</a>: Chào', 84)).toEqual(['Cố Tử ', 'Hàn: ', 'Chào']);
    // Here the run before ends in "(", so the bracket alone moves down to the number.
    expect(text('Đã có (<font color="#f00">1.200</font>)', 84)).toEqual(['Đã có ', '(1.200)']);
  });

  test('a short word is not left alone in the last line', () => {
    const width = textWidth('Hạn Mua Ngày:', 18, 400) + 1;
    // The room fits all but the "3", which first lands alone; then "Ngày: " is taken from the line
    // above.
    expect(text('Hạn Mua Ngày: 3', width)).toEqual(['Hạn Mua ', 'Ngày: 3']);
    // A written line break is kept: only a line that turned for want of room takes a word along.
    expect(text('Hạn Mua Ngày:<br/>3', width)).toEqual(['Hạn Mua Ngày:', '3']);
  });

  test('centred lines are about equally long, and a number stays with its word', () => {
    const centred = (content: string): string[] => {
      const { lines } = layOut([{ text: content, style: base }], { wrapWidth: 270, align: 'center' });
      return lines.map(({ runs }) => runs.map((run) => run.text).join(''));
    };
    expect(centred('Chưa có đặc quyền nào, hạ BOSS để tìm Lệnh')).toEqual(['Chưa có đặc quyền nào, ', 'hạ BOSS để tìm Lệnh']);
    // Halving starts between 135 and 270 and ends about 4 pixels apart. A room that would put the
    // "1" at the start of a line counts as too narrow.
    expect(centred('Cảnh giới Luyện Khí tầng 1 mới có thể trang bị')).toEqual(['Cảnh giới Luyện Khí tầng 1 ', 'mới có thể trang bị']);
  });

  test('an upright column holds whole words', () => {
    // At letter size 18 a room from 18 to below 27 counts as upright, so 20 leaves "Thần" whole
    // though it is wider.
    expect(text('Thần Dực', 20)).toEqual(['Thần ', 'Dực']);
  });

  test('no line is wider than asked, whatever its styles', () => {
    const rich = new RichText();
    rich.width = 150;
    rich.innerHTML = 'Công <font color="#f00" size="24">Ở Ẵ Kiếm</font> tăng <b>1.284.600</b> điểm cho <u>toàn đội</u>';
    expect(rich.contextWidth).toBeLessThanOrEqual(150);
    expect(rich.contextHeight).toBeGreaterThan(3 * 18);
  });
});

test('where letters shrink, a name that never fits ends in "…" within its room', () => {
  const name = [{ text: 'Nguyễn Thị ', style: base }, { text: 'Hoàng Phượng', style: { ...base, weight: 600 as const } }];
  // Without wrapping there is one line. The first run stays whole, and the second is cut to what
  // is left of the 120 once "…" has its place.
  const { lines: [line] } = cutLines(layOut(name, { wrapWidth: Infinity, boxWidth: 120 }));
  expect(line.runs.map(({ text }) => text).join('')).toMatch(/^Nguyễn Thị H.*…$/);
  expect(line.width).toBeLessThanOrEqual(120);
});

test('where words shrink, there is room for all lines, or the last one that has it ends in "…"', () => {
  const rich = new RichText();
  Object.assign(rich.style, { wordWrap: true, shrink: true });
  rich.size(640, 40);
  const shown = (times: number): [size: number, lines: number, isCut: boolean] => {
    rich.innerHTML = 'Hôm nay có người vượt năm trăm thì cả thành đều được quà. '.repeat(times);
    // The cast hides this field from the compiler: if it is renamed, only running the test shows
    // it.
    const { lines } = (rich as unknown as { laidOut: TextBlock }).laidOut;
    return [lines[0].runs[0].style.size, lines.length, rich.text.endsWith('…')];
  };
  expect([shown(1), shown(20)]).toEqual([[18, 1, false], [12, 2, true]]);
  const [size, lines, isCut] = shown(3);
  expect([size < 18, lines, isCut]).toEqual([true, 2, false]);
  expect(rich.contextHeight).toBeLessThanOrEqual(44);
});

test('a size is known at once and told when it changes, not when it stays', () => {
  const label = new Text('Cấp');
  let told = 0;
  label.on('resize', null, () => { told += 1; });
  const before = label.width;
  label.text = 'Cấp 286';
  expect(label.width).toBeGreaterThan(before);
  label.text = 'Cấp 286';
  // Counted right after the assignments, so the event has to come synchronously; the second, equal
  // text adds nothing.
  expect(told).toBe(1);
});

// Each row pairs markup with the text, colour and size of its runs. Unknown tags stay as text, a
// picture with a foreign address leaves no run, a colour that fails the pattern falls back to the
// one around it, and a closing tag with nothing open is dropped.
test.each([
  ['<span style=\'color: #0f0; fontSize:20\'>a</span>b', [['a', '#0f0', 20], ['b', '#ffffff', 16]]],
  ['<font color = "#f00" size=\'18\'>a<br/>b', [['a', '#f00', 18], ['\n', '#f00', 18], ['b', '#f00', 18]]],
  ['1 &lt; 2&nbsp;&#166;\r\n3\r\n4', [['1 < 2\u00a0¦\n3\n4', '#ffffff', 16]]],
  ['<script>x</script><img onerror=1>', [['<script>x</script>', '#ffffff', 16]]],
  [
    'a<img src="https://elsewhere.example/a.png"><img src="//elsewhere.example/a.png"><img src=\'&#1;//elsewhere.example/a.png\'>b',
    [
      ['a', '#ffffff', 16],
      ['b', '#ffffff', 16],
    ],
  ],
  ['<font color="red;background:url(x)">a</font></font>', [['a', '#ffffff', 16]]],
  ['Tên <Vô Danh> & bạn', [['Tên <Vô Danh> & bạn', '#ffffff', 16]]],
  ['<u>a</u><s>b</s><i>c</i>', [['a', '#ffffff', 16], ['b', '#ffffff', 16], ['c', '#ffffff', 16]]],
])('markup %s', (markup, runs) => {
  expect(parseMarkup(markup, base).map((run) => [run.text, run.style.color, run.style.size])).toEqual(runs);
});
