import type { Node } from "#engine/scene/node";
import { random } from "#engine/time/time";

/** What a figure covers with its name. */
const FIGURE = { width: 150, height: 120 };

interface Place {
  area: Node;
  x: number;
  y: number;
}

/** As many places as have room in an area, each a little off its row and column. */
function placesIn(area: Node): Place[] {
  const [columns, rows] = [Math.floor(area.width / FIGURE.width), Math.floor(area.height / FIGURE.height)];
  const [width, height] = [area.width / columns, area.height / rows];
  const along = (index: number, size: number, whole: number, needed: number): number =>
    (index + 0.5) * size - whole / 2 + (random() - 0.5) * (size - needed);
  return Array.from({ length: columns * rows }, (_, i) => ({
    area,
    x: along(i % columns, width, area.width, FIGURE.width),
    y: along(Math.floor(i / columns), height, area.height, FIGURE.height),
  }));
}

/** The figures of the raid's room. Nobody hides another's face or name. */
export class Crowd {
  private free: Place[] = [];
  private readonly areas: readonly Node[];

  constructor(areas: readonly Node[]) {
    this.areas = areas;
    this.clear();
  }

  get size(): number {
    return this.areas.reduce((sum, { children }) => sum + children.length, 0);
  }

  get hasRoom(): boolean {
    return this.free.length > 0;
  }

  clear(): void {
    for (const figure of this.areas.flatMap(({ children }) => children)) {
      figure.parent = null;
      figure.destroy();
    }
    this.free = this.areas.flatMap(placesIn);
  }

  /** On a free place of chance. */
  add(figure: Node): void {
    const [{ area, x, y }] = this.free.splice(Math.floor(random() * this.free.length), 1) as [Place];
    figure.setPosition(x, y);
    area.addChild(figure);
  }
}
