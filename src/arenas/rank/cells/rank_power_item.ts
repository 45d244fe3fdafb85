import { playClick } from "#core/audio/click_sound";
import { Tools } from "#core/data/tools";
import { ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { RankEntry } from "../schema";
import { OwnRankCell } from "./player_rank_cell";

/** A player by power, with the way to the friends. */
@component("RankPowerItem")
export class RankPowerItem extends OwnRankCell {
  @BindView(Label) lblPower!: Label;
  @BindView(Button) btnWechat!: Button;

  protected override showValue({ force = [0, 0] }: RankEntry): void {
    this.lblPower.text = Tools.getNumberSimplify(force);
  }

  override onClickHandler(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.FRIEND);
  }
}
