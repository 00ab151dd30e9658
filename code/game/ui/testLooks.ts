/*
 * Turns a tree of sprites into short strings, so that a test can compare what is drawn as plain
 * text. The walk goes down through visible children, describes each and puts what a holder
 * contains in brackets behind the holder's own description. Hidden nodes are left out with all
 * they hold.
 */
import { Button } from '#engine/Button';
import { FontClip } from '#engine/FontClip';
import { Image } from '#engine/Image';
import { RichText } from '#engine/RichText';
import type { Sprite } from '#engine/Sprite';
import { Text } from '#engine/Text';

/**
 * Colour spans go first, since the second pass strips every tag left: a 5 in a span of #ff0000
 * reads "5 (#ff0000)".
 */
const plain = (markup: string): string =>
  markup.replaceAll(/<span style='color:(#\w+)'>(.*?)<\/span>/g, '$2 ($1)').replaceAll(/<[^>]*>/g, '');

const isWords = (node: Sprite): node is Text | RichText | FontClip => node instanceof Text || node instanceof RichText || node instanceof FontClip;

/** How a part looks: words or picture, place, size, and whatever is unusual about it. Nothing for what shows nothing. */
function looksOf(node: Sprite): string {
  const { anchorX, anchorY } = node;
  const hasWords = isWords(node);
  const words = node instanceof RichText ? plain(node.innerHTML) : node instanceof Text ? node.text : node instanceof FontClip ? node.value : '';
  if (hasWords ? !words : node instanceof Image && !node.skin) return '';
  // Facts that do not apply come out falsy and are filtered away below, so a plain picture tells
  // its skin, place and size.
  const facts = [
    node instanceof Button && `[${node.label}]`,
    hasWords ? `${words} ${node instanceof FontClip ? node.skin : 'color' in node ? String(node.color) : ''}` : node instanceof Image && node.skin,
    `at ${Math.round(node.x)},${Math.round(node.y)}`,
    !hasWords && `${Math.round(node.width)}x${Math.round(node.height)}`,
    (anchorX || anchorY) && `by its ${anchorY ? 'lower' : 'upper'} ${anchorX ? 'right' : 'left'}`,
    node.gray && 'gray',
    node.alpha < 1 && `alpha ${node.alpha}`,
    node.scaleX !== 1 && `scale ${node.scaleX.toFixed(2)}`,
    node.rotation !== 0 && `turned by ${Math.round(node.rotation)}`,
  ];
  return facts.filter(Boolean).join(' ');
}

/** All that a piece shows, from below to above. What holds other parts is told where it stands. */
export function drawnOn(piece: Sprite): string[] {
  return piece.children.flatMap((child) => {
    const node = child as Sprite;
    if (!node.visible) return [];
    const own = looksOf(node);
    const inner = isWords(node) ? [] : drawnOn(node);
    if (inner.length) return [`(${own}: ${inner.join(' | ')})`];
    // A bare container with nothing to show inside is dropped, though it has a place and size.
    return own && (isWords(node) || node instanceof Image || node instanceof Button) ? [own] : [];
  });
}
