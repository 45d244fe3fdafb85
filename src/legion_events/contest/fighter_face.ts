/*
 * Draws a player's face and shortened force into bound nodes, as a common ground for panels that
 * add their own figures below.
 */
import type { Int64Pair } from "#core/data/records";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Label } from "#engine/text/label";
import { type Face, showFace } from "./looks";

/** Base of the panels that show one player: head, frame, name and force. */
export class FighterFace extends BaseComponent {
  @BindView(SpriteExtends) imgAvatar!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblForce!: Label;

  /**
   * Asks for no more than a face and a force, so a full player entry fits as well as an object
   * made up on the spot.
   */
  protected showFighter(player: Face & { force: Int64Pair }): void {
    showFace(this, player);
    this.lblForce.text = getNumberSimplify(player.force);
  }
}
