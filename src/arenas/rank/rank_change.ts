import type { Node } from "#engine/scene/node";
import type { Label } from "#engine/text/label";

/** The parts of the piece `RankChange`; whoever binds them passes itself. */
interface Parts {
  lblChange: Label;
  tapNo: Node;
  tagDown: Node;
  tagUp: Node;
}

/** The places that a player has lost (above 0) or won. */
export function showRankChange({ lblChange, tapNo, tagDown, tagUp }: Parts, change: number): void {
  tapNo.active = change === 0;
  tagDown.active = change > 0;
  tagUp.active = change < 0;
  lblChange.text = change ? `${Math.abs(change)}` : "";
  lblChange.color = change > 0 ? "#FC4F3D" : "#8DFB51";
}
