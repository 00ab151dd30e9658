import type { Markup } from '../../tools/layouts/elements';

interface Parts {
  title?: string;
  close?: string;
  height?: number;
  children?: Markup;
}

/** A low reminder for the corner, where several may stand above each other: title, a small cross, and what it is about. */
export const Card = ({ title, close = '__closeBtn', height = 152, children }: Parts) => (
  <view size={[300, height]}>
    <image skin="tipPlain" size={[300, height]} />
    <image skin="caption" x={10} y={9} size={[236, 32]} />
    {title ? <text text={title} kind="heading" x={40} y={13} width={200} /> : null}
    {children}
    <button var={close} look="close" right={6} y={7} size={[32, 32]} />
  </view>
);
