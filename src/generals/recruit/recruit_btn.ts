/*
 * Shows a button for one draw or ten and leaves the meaning of a click to its owner. The owner
 * hands in a callback and then sets count, price and red dot through separate calls, so each can
 * be refreshed alone. The price is passed on to the DrawFace on the same node.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { RewardEntry } from "#core/data/records";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { DrawFace } from "#families/draw_face";

const RED_KEY = "RecruitView";

/** The button of one draw or of ten, under its price. */
@component("RecruitBtn")
export class RecruitBtn extends BaseComponent {
  @BindView(Button) btnRecurit!: Button;
  @BindView(Label) lblText!: Label;
  @BindView(SpriteExtends) imgCards!: SpriteExtends;
  @BindView() red!: Node;

  private callback?: () => void;
  private redKey = "";

  /**
   * The arguments are fixed here and a click adds none. Binding again replaces the former
   * callback.
   */
  bindCallBack<A extends unknown[]>(callback: (...args: A) => void, target: unknown, ...args: A): void {
    this.callback = () => callback.apply(target, args);
  }

  updateData(count: number): void {
    // Any count other than 1 is shown as ten.
    const name = count === 1 ? "btn1" : "btn10";
    // Guides take the first node of this name, and it must be the button.
    if (this.node.name === name) this.node.name = `draw${count}`;
    this.btnRecurit.node.name = name;
    this.lblText.text = count === 1 ? "点将一次" : "点将十次";
    this.imgCards.loadSpriteFrame(count === 1 ? "btn_ck_dj01" : "btn_ck_dj02", UrlConfig.DRAW_CARD_ATLAS);
  }

  /** The price's colour follows the player's tokens by itself. */
  updatePrice(cost: RewardEntry, free = false): void {
    this.getComponent(DrawFace)!.show({ cost, free: free ? "本次免费" : "" });
  }

  /**
   * Without a path the present binding stays. A new path first drops the callback of the old one,
   * so a reused button never follows two dots; the same path only refreshes.
   */
  bindRed(path?: string): void {
    if (!path) return;
    if (path === this.redKey) return this.updateRed();
    if (this.redKey) this.deleteCb(this.redKey, RED_KEY);
    this.redKey = path;
    this.setRedCb(path, RED_KEY, () => this.updateRed());
  }

  updateRed(): void {
    this.red.active = RedDotManager.Instance.isRedDot(this.redKey);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    this.callback?.();
  }
}
