import { numbers } from '#game/data/numbers';

/** The monsters that guilds hold, where they are asked about, how long the end stands, and the gate that leads there and on. */
export const FactionVieConst = {
  bind: numbers.fixedHours.monster + 130,
  statue: numbers.fixedHours.monster + 131,
  npcid: 106,
  time: 15,
  posxstart1: 10, posxend1: 30, posystart1: 160, posyend1: 175,
} as const;
