import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { SkeletonEvent } from "#engine/motion/skeleton";
import type { ActionEffect } from "../effects/action_effect";
import { BindView } from "../views/bind_view";
import { EffectManager, EffectType } from "../effects/effect_manager";
import { ListItem } from "../widgets/list_item";
import { SpineExtends } from "../resources/spine_extends";
import { Tools } from "../data/tools";

/** The player's power with its change; `TipsManager` shows it. */
@component("ForceItemTip")
export class ForceItemTip extends ListItem {
  @BindView(Label) warNum!: Label;
  @BindView(Label) addNum!: Label;
  /** The banner behind the numbers: its animation decides how long they stay. */
  @BindView(SpineExtends) zlbx1!: SpineExtends;
  /** All that is seen. */
  @BindView() war!: Node;
  @BindView() action!: Node;

  private burst?: ActionEffect;

  override onLoad(): void {
    super.onLoad();
    this.zlbx1.events.on(SkeletonEvent.COMPLETE, this.hide, this);
  }

  updateData(value: number, delta: number): void {
    this.war.active = true;
    this.warNum.text = Tools.getNumberSimplify(value);
    const change = Tools.getNumberSimplify(delta);
    const grown = delta >= 0;
    this.addNum.text = grown ? `+${change}` : change;
    this.addNum.color = grown ? "#90ff5f" : "#fe4e37";
    // The tip may be used again before its last effect has ended.
    this.burst?.destroy();
    this.burst = grown ? EffectManager.Instance.showEft("tx_ui_zhanli", 1, null, EffectType.ACTION, this.action) : undefined;
    // From its beginning, not from the pose of the last time.
    this.zlbx1.stop();
    this.zlbx1.play("zlbx1");
  }

  private hide(): void {
    this.war.active = false;
  }
}
