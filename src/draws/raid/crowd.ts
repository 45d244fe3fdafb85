import type { Node } from "#engine/scene/node";
import { random } from "#engine/time/time";

/** So many stand without hiding each other's faces and names. */
const MOST = 9;
/** So many places are drawn for a figure. */
const DRAWS = 40;

/** From a figure to the next one in its area, on each axis. */
const stride = (): number => (30 + 70 * random()) * (random() > 0.5 ? 1 : -1);
const within = (value: number, size: number): number => Math.max(-size / 2, Math.min(size / 2, value));

/** The figures of the raid's room in their standing areas. */
export class Crowd {
  private readonly latest = new Map<Node, Node>();
  private readonly areas: readonly Node[];

  constructor(areas: readonly Node[]) {
    this.areas = areas;
  }

  get size(): number {
    return this.areas.reduce((sum, { children }) => sum + children.length, 0);
  }

  get hasRoom(): boolean {
    return this.size < MOST;
  }

  clear(): void {
    for (const figure of this.areas.flatMap(({ children }) => children)) {
      figure.parent = null;
      figure.destroy();
    }
    this.latest.clear();
  }

  /** On the roomiest of some places of chance, so that faces and names can be read, and before those who stand further back. */
  add(figure: Node): void {
    const { area, x, y } = Array.from({ length: DRAWS }, () => this.drawPlace()).reduce((a, b) => (b.room > a.room ? b : a));
    const behind = area.children.filter((other) => other.y >= y).length;
    figure.setPosition(x, y);
    area.addChild(figure);
    figure.siblingIndex = behind;
    this.latest.set(area, figure);
  }

  private drawPlace() {
    const area = this.areas[Math.floor(random() * this.areas.length)]!;
    const from = this.latest.get(area) ?? { x: 0, y: 0 };
    const [x, y] = [within(from.x + stride(), area.width), within(from.y + stride(), area.height)];
    return { area, x, y, room: Math.min(...area.children.map((other) => Math.hypot(other.x - x, other.y - y))) };
  }
}
