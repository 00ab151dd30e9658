import { Text } from './Text';

/** Layouts call one-style texts by both names. */
export class Label extends Text {}
