import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { rewardsToArray } from "#core/data/map_tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { DevelopmentAwardItem } from "#main/preview/development_award_item";
import { awaitAnswer } from "#net/await_answer";
import { DefenceWarPto } from "#pve/pavilion/defence_war_pto";
import { PvePto } from "#pve/campaign/pve_pto";
import { filledHalves, isClaimable, LOCKED } from "../reward_track";
import { GiftGrowPto } from "./gift_grow_pto";
import { FundType, type GrowthFundReward } from "./schema";

/** The progress line runs from the middle of a row to that of the next, half in each. */
const HALF = 82;

function thresholdText(type: FundType, level: number): string {
  if (type === FundType.DEFENCE) {
    const wave = DefenceWarPto.InfoLayer(level);
    return wave ? `${wave.cid}-${wave.layerIdx}` : "";
  }
  if (type === FundType.CAMPAIGN) {
    const stage = PvePto.getPassTable(level);
    return stage ? `${stage.cid}-${stage.lid}` : "";
  }
  return `Lv${level}`;
}

/** A step of a fund: its threshold on the progress line, the free reward and the paid ones. */
@component("DevelopmentItem")
export class DevelopmentItem extends ListItem {
  @BindView(SpriteExtends) lvImg!: SpriteExtends;
  @BindView(Label) lblLv!: Label;
  @BindView(DevelopmentAwardItem) freeItem!: DevelopmentAwardItem;
  @BindView(List) payList!: List;
  @BindView(Button) btnGet!: Button;
  @BindView() upLine!: Node;
  @BindView() upFill!: Node;
  @BindView() downLine!: Node;
  @BindView() downFill!: Node;

  private step!: GrowthFundReward;

  updateData(step: GrowthFundReward, type: FundType, index: number): void {
    const row = GiftGrowPto.getGiftTabel(step.rewardId);
    if (!row) return;
    this.step = step;
    this.lblLv.text = thresholdText(type, row.level);
    this.lblLv.color = step.freeDrawed ? "#FEFFB5" : "#ffffff";
    this.lvImg.loadSpriteFrame(step.freeDrawed ? "bg_gift_04" : "bg_gift_05", UrlConfig.GIFT_PACK_ATLAS);
    this.freeItem.updateData(rewardsToArray(row.reward)[0]!, step.freeDrawed);
    const paid = rewardsToArray(row.paied_reward);
    const state = GiftGrowPto.isBuy(type) ? step.payDrawed : LOCKED;
    this.payList.onRender = (cell, i) => cell.getComponent(DevelopmentAwardItem)!.updateData(paid[i]!, state);
    this.payList.count = paid.length;
    this.btnGet.node.active = isClaimable(step);

    const steps = GiftGrowPto.getGiftInfos(type) ?? [];
    const { upper, lower } = filledHalves(steps, index, GiftGrowPto.curLevel(type), (id) => GiftGrowPto.getGiftTabel(id)?.level);
    this.upLine.active = index > 0;
    this.upFill.height = HALF * upper;
    this.downLine.active = index < steps.length - 1;
    this.downFill.height = HALF * lower;
  }

  override onClickHandler(): void {
    playClick();
    awaitAnswer(this.btnGet, "rpc_client_gift_grow_info");
    GiftGrowPto.rpc_server_gift_grow_draw(this.step.rewardId, this.step.freeDrawed === 1 ? 0 : 1);
  }
}
