/*
 * Draws one stage on the map: its building, its title, whether it is cleared, and a bouncing
 * marker with rewards if it is the next to fight. Houses are reused for other stages, so each
 * update sets every part again, and the marker can also be switched alone while the map moves.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { tween, type Tween } from "#engine/motion/tween";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { PvePto } from "./pve_pto";
import { showHouse, stageText } from "./stage_looks";

/** A stage on the map; a tap shows its enemies. */
@component("PassHouse")
export class PassHouse extends ListItem {
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(Label) titleLabel!: Label;
  @BindView(Button) btnClick!: Button;
  /** Marks the stage to fight next, with its rewards. */
  @BindView() now!: Node;
  @BindView(List) override list!: List;
  @BindView() boss!: Node;
  @BindView() pass!: Node;
  @BindView() cleared!: Node;

  private _passId = 0;
  private bounce?: Tween<Node>;

  updateData(passId: number, isNow = false): void {
    // Has to be stored before updateNow, which looks up the rewards with it.
    this._passId = passId;
    this.updateNow(isNow);
    const { type } = PvePto.getPassTable(passId)!;
    // Types 101 to 200 show the pass node; all others, such as 100 or 201, show the boss node
    // instead.
    this.pass.active = type > 100 && type <= 200;
    this.boss.active = !this.pass.active;
    this.cleared.active = passId <= PvePto.pvePassId;
    showHouse(this.img, passId);
    this.titleLabel.text = stageText(passId, " - ");
  }

  updateBtn(pressable = true): void {
    this.btnClick.interactable = pressable;
  }

  updateNow(shown: boolean): void {
    this.now.active = shown;
    // Stopped in either case, so that a hidden marker doesn't go on moving and a shown one starts
    // afresh.
    this.bounce?.stop();
    // Empties the rewards, but leaves a list alone that is already empty.
    if (!shown) return void (this.list.count &&= 0);
    // Its marker reaches over the neighbours.
    this.node.siblingIndex = this.node.parent!.children.length - 1;
    showRewards(this.list, PvePto.getPassTable(this._passId)!.rewards["3"] ?? {});
    // Built on first use and then kept, so a reused house restarts the same endless movement
    // instead of adding a second one.
    this.bounce ??= tween(this.now).to(0.5, { y: -30 }, { easing: "sineInOut" }).to(0.5, { y: 0 }, { easing: "sineInOut" }).repeatForever();
    this.bounce.start();
  }

  override onClickHandler(): void {
    void ViewManager.Instance.showView(ViewConfig.PASS_CHALLENGE, this._passId);
    playClick();
  }
}
