import { Events } from '#engine/Events';
import { ScrollPanel } from '#engine/ScrollPanel';
import { arrangeSoon } from '#game/mainscreen/screenPlan';
import type { TaskLine } from '#game/task/trackerLines';
import type { TaskLineRender } from './TaskLineRender';
import { lineRenders } from './lineRenders';
import { RealmTaskCondRender, SLOT } from './RealmTaskCondRender';

/** Room for the signs at the left. */
const LEFT = 55;
const GAP = 3;

/** The lines of the tracker, one below the other. A line keeps its view as long as it is of the same kind. */
export class TaskLineContent extends ScrollPanel {
  private renders: TaskLineRender[] = [];

  constructor() {
    super();
    this.vScrollBarSkin = '';
    this.mouseThrough = true;
  }

  updateInfos(lines: readonly TaskLine[]): void {
    const known = lines.filter(({ type }) => lineRenders(type));
    // A line that has moved takes back what it has told before it tells it again from its new place.
    this.renders.forEach((render, i) => { if (render.dataSource.type !== known[i]?.type) render.destroy(); });
    this.renders = known.map((line, i) => {
      let render = this.renders[i];
      if (!render || render.destroyed) {
        render = this.addChild(new (lineRenders(line.type)!)());
        render.on(Events.resize, this, this.arrangeRenders);
      }
      render.dataSource = line;
      render.refresh();
      return render;
    });
    this.arrangeRenders();
  }

  /** So much of the room as ends between two lines, or between two tasks of a realm, which has up to four. */
  wholeLines(room: number): number {
    const cut = this.renders.find(({ y, height }) => y + height > room);
    if (!cut || cut.y > room) return room;
    return cut.y + (cut instanceof RealmTaskCondRender ? SLOT * Math.floor((room - cut.y) / SLOT) : 0);
  }

  private arrangeRenders(): void {
    let y = 0;
    for (const render of this.renders) {
      render.pos(LEFT, y);
      y += render.height + GAP;
    }
    arrangeSoon();
  }
}
