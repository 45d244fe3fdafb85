import type { Rect, Vec2 } from "./geometry";

/** A 2D transform in the game's space (y up, angles counter-clockwise). */
export class Matrix {
  constructor(
    readonly a: number,
    readonly b: number,
    readonly c: number,
    readonly d: number,
    readonly tx: number,
    readonly ty: number,
  ) {}

  static from(x: number, y: number, degrees: number, scaleX: number, scaleY: number): Matrix {
    if (!degrees) return new Matrix(scaleX, 0, 0, scaleY, x, y);
    const r = (degrees * Math.PI) / 180;
    const cos = Math.cos(r);
    const sin = Math.sin(r);
    return new Matrix(cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, x, y);
  }

  /** This transform after the other one. */
  times(o: Matrix): Matrix {
    return new Matrix(
      this.a * o.a + this.c * o.b,
      this.b * o.a + this.d * o.b,
      this.a * o.c + this.c * o.d,
      this.b * o.c + this.d * o.d,
      this.a * o.tx + this.c * o.ty + this.tx,
      this.b * o.tx + this.d * o.ty + this.ty,
    );
  }

  /** Without any area: nothing can be seen or touched in it. */
  get flat(): boolean {
    return this.a * this.d === this.b * this.c;
  }

  /** The way back; a flat transform (scale 0) has none and leads everything to its origin. */
  inverted(): Matrix {
    const det = this.a * this.d - this.b * this.c;
    if (!det) return new Matrix(0, 0, 0, 0, 0, 0);
    const { a, b, c, d, tx, ty } = this;
    return new Matrix(d / det, -b / det, -c / det, a / det, (c * ty - d * tx) / det, (b * tx - a * ty) / det);
  }

  apply(p: Vec2): Vec2 {
    return { x: this.a * p.x + this.c * p.y + this.tx, y: this.b * p.x + this.d * p.y + this.ty };
  }

  applyRect(r: Rect): Rect {
    const xs: number[] = [];
    const ys: number[] = [];
    for (const x of [r.x, r.x + r.width])
      for (const y of [r.y, r.y + r.height]) {
        const p = this.apply({ x, y });
        xs.push(p.x);
        ys.push(p.y);
      }
    const x = Math.min(...xs);
    const y = Math.min(...ys);
    return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
  }
}
