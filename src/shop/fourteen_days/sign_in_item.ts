import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { awaitAnswer } from "#net/await_answer";
import { CheckinPto } from "#shop/fourteen_days/checkin_pto";

/** The last day of a page has the great prize. */
export const PAGE_DAYS = 7;

/** One of the fourteen days. */
@component("SignInItem")
export class SignInItem extends ListItem {
  @BindView(SpriteExtends) bg!: SpriteExtends;
  @BindView(ItemBase) item!: ItemBase;
  @BindView() red!: Node;
  @BindView(Label) dayLabel!: Label;
  @BindView(Button) btnSign!: Button;
  @BindView() getNode!: Node;
  @BindView(SpriteExtends) iconImg!: SpriteExtends;
  /** Says that the prize is a choice. */
  @BindView() three!: Node;
  @BindView() effNode!: Node;

  private day = 0;
  private reward?: RewardEntry;

  updateData(index: number, day: number): void {
    const taken = !!CheckinPto.getArr?.includes(day);
    const due = !taken && CheckinPto.canGet >= day;
    const isGreat = index === PAGE_DAYS - 1;
    const [lit, plain] = isGreat ? ["frame_14Login_04", "frame_14Login_02"] : ["frame_14Login_03", "frame_14Login_01"];
    this.day = day;
    [this.reward] = rewardsToArray(TableManager.Instance.getTable(TableConfig.INFO_SIGN_IN, day)?.reward);
    this.dayLabel.text = `第${day}天`;
    this.getNode.active = taken;
    this.red.active = this.effNode.active = due;
    this.btnSign.node.active = isGreat ? !taken : due;
    this.bg.loadSpriteFrame(due ? lit : plain, UrlConfig.SIGN_ATALS);
    this.three.active = isGreat && day > PAGE_DAYS;
    if (isGreat) this.iconImg.loadSpriteFrame(day > PAGE_DAYS ? "icon_14Login_02" : "icon_14Login_01", UrlConfig.SIGN_ATALS);
    else if (this.reward) this.item.updateData(this.reward.id, this.reward.amount, true, taken);
  }

  override onClickHandler(): void {
    playClick();
    if (this.red.active) {
      awaitAnswer(this.btnSign, "rpc_client_check_in_info");
      return CheckinPto.rpc_server_day_check_in();
    }
    if (!this.reward) return;
    const choices = this.day > PAGE_DAYS && TableManager.Instance.getTable(TableConfig.INFO_ITEM_CHOOSE, this.reward.id)?.choose_item_list;
    if (choices) void ViewManager.Instance.showView(ViewConfig.SIGN_IN_SELECT_VIEW, choices);
    else JumpViewUtils.clickItemShowView(this.reward.id, this.reward.amount, this.node);
  }
}
