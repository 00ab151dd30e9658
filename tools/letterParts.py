"""Puts a font's accented letters together from their letter and their accents: each outline is written once, not in a hundred letters. For `letters.ts`."""
import sys
from array import array
from unicodedata import normalize

from fontTools.pens.ttGlyphPen import TTGlyphPen
from fontTools.ttLib import TTFont
from fontTools.ttLib.tables._g_l_y_f import Glyph, GlyphCoordinates
from fontTools.ttLib.tables.ttProgram import Program

# By so much, of 1000 to a letter's height, rounding has moved the points of outlines that are the same.
ROUNDED = 3

path = sys.argv[1]
font = TTFont(path)
glyphs, letters, names = font['glyf'], font.getBestCmap(), font.getGlyphOrder()


def outlines(name):
    points, ends, on_line = glyphs[name].getCoordinates(glyphs)
    starts = [0] + [end + 1 for end in ends]
    return [[(x, y, on & 1) for (x, y), on in zip(points[a:b], on_line[a:b])] for a, b in zip(starts, starts[1:])]


def moved(outline, other):
    """How far the outline lies from the other; nothing where they differ."""
    if [point[2] for point in outline] != [point[2] for point in other]:
        return None
    ways = [[a[axis] - b[axis] for a, b in zip(outline, other)] for axis in (0, 1)]
    return None if any(max(way) - min(way) > 2 * ROUNDED for way in ways) else tuple(round((max(way) + min(way)) / 2) for way in ways)


accents = []


def accent(outline):
    """A glyph of this outline alone, and where it lies."""
    for name, known in accents:
        if at := moved(outline, known):
            return name, *at
    glyph = Glyph()
    glyph.numberOfContours, glyph.endPtsOfContours = 1, [len(outline) - 1]
    glyph.coordinates = GlyphCoordinates([(x, y) for x, y, _ in outline])
    glyph.flags, glyph.program = array('B', [on for _, _, on in outline]), Program()
    glyph.program.fromBytecode(b'')
    name = f'accent{len(accents)}'
    accents.append((name, outline))
    glyphs[name] = glyph
    font['hmtx'][name] = (0, min(x for x, _, _ in outline))
    return name, 0, 0


def parts(letter):
    """Glyphs of which a letter consists, and where they lie."""
    name, marked = letters[ord(letter)], normalize('NFD', letter)
    for count in range(len(marked) - 1, 0, -1):
        plain = normalize('NFC', marked[:count])
        if len(plain) != 1 or ord(plain) not in letters:
            continue
        rest, ways = whole[name][:], []
        for outline in whole[letters[ord(plain)]]:
            for one in rest:
                way = moved(one, outline)
                if way and all(abs(a - b) <= ROUNDED for a, b in zip(way, (ways or [way])[0])):
                    ways.append(way)
                    rest.remove(one)
                    break
        if len(ways) == len(whole[letters[ord(plain)]]):
            return [(part, x + ways[0][0], y + ways[0][1]) for part, x, y in parts(plain)] + [accent(outline) for outline in rest]
    return [(name, 0, 0)]


whole = {name: outlines(name) for name in names if glyphs[name].numberOfContours > 0}
composed = {letters[code]: parts(chr(code)) for code in letters if letters[code] in whole}
for name, of in composed.items():
    if len(of) > 1:
        pen = TTGlyphPen(glyphs)
        for part, x, y in of:
            pen.addComponent(part, (1, 0, 0, 1, x, y))
        glyphs[name] = pen.glyph()
font.save(path)
