import { Graphics } from "#engine/drawing/graphics";
import { Component, component } from "#engine/scene/component";
import { GRID_HEIGHT, GRID_WIDTH, MAP_COL, MAP_HEIGHT, MAP_ROW, MAP_WIDTH } from "../grid";

/** The map of a battle as a whole. Its two helps are for whoever tunes a screen; a battle needs neither. */
@component("BattleFightLayer")
export class BattleFightLayer extends Component {
  /** Draws the borders of all tiles. */
  drawGrid(): void {
    const pen = (this.getComponent(Graphics) ?? this.node.addComponent(Graphics)).clear();
    const [left, bottom] = [-this.node.anchorX * MAP_WIDTH, -this.node.anchorY * MAP_HEIGHT];
    for (let row = 0; row <= MAP_ROW; row++)
      pen.moveTo(left, bottom + row * GRID_HEIGHT).lineTo(left + MAP_WIDTH, bottom + row * GRID_HEIGHT);
    for (let col = 0; col <= MAP_COL; col++)
      pen.moveTo(left + col * GRID_WIDTH, bottom).lineTo(left + col * GRID_WIDTH, bottom + MAP_HEIGHT);
    pen.stroke("#2c2c2c", 2);
  }

  /** Centres the map between two margins of its parent. */
  centreBetween(bottom: number, top: number): void {
    this.node.y = (bottom - top) / 2 + (this.node.anchorY - 0.5) * MAP_HEIGHT;
  }
}
