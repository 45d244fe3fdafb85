import { UrlConfig } from "#core/catalogues/url_config";
import type { RewardEntry } from "#core/data/records";
import { SpineExtends } from "#core/resources/spine_extends";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Animation } from "#engine/motion/animation";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { ItemPto } from "#items/item_pto";
import { layerRow } from "./layers";

const BREAKS = ["animation", "animation1", "animation2"];

/** A cell of the dig's field. */
@component("ActPjzjItem")
export class ActPjzjItem extends ListItem {
  @BindView(SpineExtends) spine!: SpineExtends;
  @BindView(SpineExtends) spineBreak!: SpineExtends;
  @BindView() imgBig!: Node;
  @BindView() imgChoose!: Node;
  @BindView(Animation) nodeReward!: Animation;
  @BindView(SpriteExtends) imgIcon!: SpriteExtends;

  layer = 0;
  ring = 0;
  idx = 0;
  private art = "";

  updateData(layer: number, ring: number, idx: number): void {
    Object.assign(this, { layer, ring, idx });
    const { matrix, bigRewardIndex } = layerRow(layer);
    this.art = `ui/act_pjzj/spine/thorn_${matrix / 2 - ring + 1}`;
    this.spine.loadSpine(this.art, "wait");
    this.unscheduleAll();
    this.imgBig.active = bigRewardIndex[ring]?.gridIndex === idx;
    this.imgChoose.active = this.spineBreak.node.active = this.nodeReward.node.active = false;
  }

  playChoose(on: boolean): void {
    this.imgChoose.active = on;
  }

  playDie(): void {
    this.imgBig.active = false;
    this.spine.loadSpine(this.art, "die", false);
    this.scheduleOnce(() => {
      this.spineBreak.node.active = true;
      this.spineBreak.play(BREAKS[this.ring - 1]!);
    }, 0.23);
  }

  playAct([first]: readonly RewardEntry[]): void {
    const item = first && ItemPto.getTable(first.id);
    if (!item) return;
    this.imgIcon.loadSpriteFrame(UrlConfig.getItemIcon(item.icon));
    this.nodeReward.node.active = true;
    this.nodeReward.play("newAnimation");
  }
}
