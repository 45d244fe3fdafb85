import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { ServerClock } from "#core/time/server_clock";
import { TimeType } from "#core/time/time_texts";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { GrowthDialog } from "../growth_dialog";
import { MagicBoxPto } from "./magic_box_pto";

/** Shortens the forge's upgrade with speed-up items. */
@component("BoxTimeUseView")
export class BoxTimeUseView extends GrowthDialog {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) lblNum!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(Button) btnMinus!: Button;
  @BindView(Button) btnPlus!: Button;
  @BindView(Button) btnSure!: Button;

  private owned = 0;
  private count = 0;
  private most = 0;

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const { speedUpItemId } = MagicBoxPto.boxOtherTabel!;
    this.owned = ItemPto.getItemCounts(speedUpItemId);
    this.item.updateData(speedUpItemId, this.owned);
    this.most = Math.min(this.owned, this.needed);
    this.choose(this.most);
  }

  /** The number stays, unless a request without an answer has used some up. */
  override refill(): void {
    const { owned, count } = this;
    super.refill();
    if (this.owned === owned) this.choose(count);
  }

  /** The items that would end the upgrade now. */
  private get needed(): number {
    const left = (MagicBoxPto.boxGrade?.endTime ?? 0) - ServerClock.serverTime;
    return Math.max(0, Math.ceil(left / MagicBoxPto.boxOtherTabel!.speedUpTime));
  }

  private choose(count: number): void {
    this.count = Math.min(this.most, Math.max(1, count));
    this.lblNum.text = `${this.count}/${this.most}`;
    this.lblTime.text = `可加速时间:${Tools.getTimeDesc(this.count * MagicBoxPto.boxOtherTabel!.speedUpTime, TimeType.TIME_2)}`;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button !== this.btnSure) return this.choose(this.count + (button === this.btnPlus ? 1 : -1));
    // Time has passed since the choice. The level window closes itself when the server's record ends the upgrade.
    const count = Math.min(this.count, this.needed);
    if (!count) return;
    this.closeOnYes(button, "rpc_client_mbox_upgrade_accelerate");
    MagicBoxPto.boxTimeClear(count);
  }
}
