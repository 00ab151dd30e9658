import type { Rectangle } from '#engine/Sprite';
import { npcs, wordsOf } from '#game/actors/actorTables';
import { NPCNormal } from '#game/actors/NPCNormal';
import { PlateSpeech } from '#game/actors/names/PlateSpeech';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { isInSight, isWhole } from '#game/mainscreen/screenSpace';
import { readingMs } from '#game/utils/readingMs';

/** So near, in nodes, people greet the player; each does it again only after so long. */
const NEAR = 10;
const AGAIN_MS = 90_000;
const SPEAK_MS = 5000;
/** The speaker's words stand so far above his feet, over his name. */
const OVER_FEET = 150;

/** When each has spoken last, by actor. */
const spoken = new WeakMap<NPCNormal, number>();
let speaker: NPCNormal | null = null;
let quietAt = 0;

function say(npc: NPCNormal): void {
  const line = wordsOf(npcs.row(npc.typeId) ?? {}, (task) => Logics.taskLogic.isTaskFinished(task));
  if (!line) return;
  const now = performance.now();
  spoken.set(npc, now);
  speaker = npc;
  const ms = Math.max(SPEAK_MS, readingMs(line));
  quietAt = now + ms;
  npc.actor2dName?.say(line, ms);
}

/** Where the speaker's words stand, in the world's pixels. */
function placeOfWords({ position }: NPCNormal): Rectangle {
  const { width, height } = PlateSpeech.room;
  const { x, y } = Common.mapCamera.projectToScreen(position, feet);
  return { x: x - width / 2, y: y - OVER_FEET - height, width, height };
}
const feet = { x: 0, y: 0 };

/** The player walks on, and would see half of the words at the edge of the screen: they end, and are said when he comes back. */
function hush(): void {
  if (!speaker || !Common.world || isWhole(placeOfWords(speaker))) return;
  speaker.actor2dName?.say('', 0);
  spoken.delete(speaker);
  speaker = null;
  quietAt = 0;
}

/** The player has come by: the nearest who has not greeted him yet does, and one speaks at a time. */
export function greet(): void {
  const { player } = Logics.storyLogic;
  const now = performance.now();
  if (now < quietAt) hush();
  if (!player || now < quietAt || !Common.world || Logics.situationsLogic.isInSituation) return;
  let nearest: NPCNormal | null = null;
  let least = NEAR;
  for (const actor of Logics.storyLogic.getAllActor().values()) {
    if (!(actor instanceof NPCNormal) || now - (spoken.get(actor) ?? -AGAIN_MS) < AGAIN_MS) continue;
    const far = Math.hypot(actor.nodeX - player.nodeX, actor.nodeY - player.nodeY);
    if (far > least || !isInSight(placeOfWords(actor))) continue;
    nearest = actor;
    least = far;
  }
  if (nearest) say(nearest);
}
