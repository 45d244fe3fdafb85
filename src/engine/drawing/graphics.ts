import { Graphics as PixiGraphics } from "pixi.js";
import { parseColor } from "../scene/color";
import { Component, component, nameOfComponent } from "../scene/component";

const radians = (degrees: number): number => (-degrees * Math.PI) / 180;

/**
 * Draws lines and areas by code, in the node's own space. Shapes are collected until `fill` or `stroke` draws them:
 * `g.rect(0, 0, 80, 40).fill("#000000", 120)`, `g.moveTo(0, 0).lineTo(9, 9).stroke("#ff0000", 5)`.
 */
@component("Graphics")
export class Graphics extends Component {
  private readonly drawing = new PixiGraphics();

  override onAttach(): void {
    if (this.node._skin) throw new Error(`"${this.node.name}" draws something already: put the ${nameOfComponent(this)} on a child node`);
    this.node._setSkin(this.drawing);
  }
  override onDetach(): void {
    if (!this.node.isValid) return;
    this.node._setSkin(null);
    this.drawing.destroy();
  }

  moveTo(x: number, y: number): this {
    this.drawing.moveTo(x, -y);
    return this;
  }
  lineTo(x: number, y: number): this {
    this.drawing.lineTo(x, -y);
    return this;
  }
  curveTo(controlX: number, controlY: number, x: number, y: number): this {
    this.drawing.quadraticCurveTo(controlX, -controlY, x, -y);
    return this;
  }
  /** Back to where the line began. */
  close(): this {
    this.drawing.closePath();
    return this;
  }
  /** (x, y) is the lower left corner. */
  rect(x: number, y: number, width: number, height: number, radius = 0): this {
    if (radius > 0) this.drawing.roundRect(x, -y - height, width, height, radius);
    else this.drawing.rect(x, -y - height, width, height);
    return this;
  }
  circle(x: number, y: number, radius: number): this {
    this.drawing.circle(x, -y, radius);
    return this;
  }
  ellipse(x: number, y: number, radiusX: number, radiusY: number): this {
    this.drawing.ellipse(x, -y, radiusX, radiusY);
    return this;
  }
  /** Angles in degrees, counter-clockwise from the right; from the greater to the smaller one it runs clockwise. */
  arc(x: number, y: number, radius: number, from: number, to: number): this {
    const start = radians(from);
    this.drawing.moveTo(x + Math.cos(start) * radius, -y + Math.sin(start) * radius);
    return this.arcOn(x, y, radius, from, to);
  }
  /** A slice of a circle, from its centre. */
  sector(x: number, y: number, radius: number, from: number, to: number): this {
    this.drawing.moveTo(x, -y);
    return this.arcOn(x, y, radius, from, to).close();
  }
  private arcOn(x: number, y: number, radius: number, from: number, to: number): this {
    this.drawing.arc(x, -y, radius, radians(from), radians(to), to > from);
    return this;
  }

  /** Fills what was drawn since the last fill or stroke; alpha 0 to 255. */
  fill(color = "#ffffff", alpha = 255): this {
    this.drawing.fill({ color: parseColor(color)?.value ?? 0xffffff, alpha: alpha / 255 });
    return this;
  }
  /** Draws its border; a stroke after a fill borders the same shape. */
  stroke(color = "#ffffff", width = 1, alpha = 255): this {
    this.drawing.stroke({ color: parseColor(color)?.value ?? 0xffffff, width, alpha: alpha / 255, join: "round", cap: "round" });
    return this;
  }
  clear(): this {
    this.drawing.clear();
    return this;
  }
}
