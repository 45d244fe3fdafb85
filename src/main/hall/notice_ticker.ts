import { GlobalSchedule } from "#core/time/global_schedule";
import type { Node } from "#engine/scene/node";
import { NodePool } from "#engine/scene/node_pool";
import { clone } from "#engine/scene/prefab";
import { RichText } from "#engine/text/rich_text";
import type { Announcement } from "../schema";

/** Half of the area's width, the room between two lines, and how far they go in a second. */
const EDGE = 375;
const GAP = 40;
const SPEED = 100;

/** Lets lines scroll through an area, one behind the other, until the list is empty. */
export class NoticeTicker {
  private readonly pool: NodePool;
  private readonly labels: Node[] = [];
  private running = false;

  /** Lines are taken out of the list when they have left. */
  constructor(
    private readonly area: Node,
    template: Node,
    private readonly lines: () => Announcement[],
  ) {
    this.pool = new NodePool(() => clone(template));
    template.active = false;
  }

  start(): void {
    if (this.running || !this.lines().length) return;
    this.running = true;
    this.area.active = true;
    this.step(0);
    GlobalSchedule.Instance.schedule(this.step);
  }

  private readonly step = (seconds: number): void => {
    const lines = this.lines();
    const last = this.labels.at(-1);
    if (!lines.length) return this.stop();
    const next = lines[this.labels.length];
    if (next && (!last || EDGE - last.x >= last.width + GAP)) this.add(next);
    for (const label of [...this.labels]) {
      label.x -= SPEED * seconds;
      if (label.x > -EDGE - label.width) continue;
      lines.splice(this.labels.indexOf(label), 1);
      this.labels.splice(this.labels.indexOf(label), 1);
      this.pool.put(label);
    }
  };

  private add({ content }: Announcement): void {
    const label = this.pool.get()!;
    label.active = true;
    label.getComponent(RichText)!.text = content;
    label.setPosition(EDGE, 0);
    this.area.addChild(label);
    this.labels.push(label);
  }

  private stop(): void {
    this.running = false;
    this.area.active = false;
    GlobalSchedule.Instance.unschedule(this.step);
  }

  destroy(): void {
    this.stop();
    this.pool.clear();
  }
}
