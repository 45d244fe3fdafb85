import { AudioConfig } from "#core/audio/audio_config";
import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { ACT_Id } from "../act_id";
import { type WeeklyMenu, WeeklyMenuView } from "../weekly/weekly_menu_view";
import { WeeklyActPto } from "../weekly_act_pto";
import { DrawBoardView, type WeeklyDraw } from "./draw_board_view";

@component("WarSimulateMenuView")
export class WarSimulateMenuView extends WeeklyMenuView {
  protected readonly about: WeeklyMenu = {
    game: ACT_Id.WAR_SIMULATE,
    title: "沙盘演武",
    board: { iconTitle: "演 武", view: ViewConfig.WAR_SIMULATE_VIEW, bgImage: "ui/weekly_act/bg_drill_01" },
    listImage: "ui/weekly_act/bg_drill_02",
    rules: TextConfig.WAR_SIMULATE,
  };
}

/** The war simulation's board: a sand table in the commander's tent. No rule ends a round, so "btnNext" and its marks stay hidden. */
@component("WarSimulateView")
export class WarSimulateView extends DrawBoardView {
  @BindView(Button) btnNext!: Button;

  protected readonly game = ACT_Id.WAR_SIMULATE;
  protected readonly draw: WeeklyDraw = {
    menu: ViewConfig.WAR_SIMULATE_MENU,
    skipKey: LocalStorageConfig.WAR_SIM_SKIP_ANIMATION,
    effect: "tx_ui_spyw_qizi",
    sound: AudioConfig.SPYL,
    send: (type) => WeeklyActPto.rpc_server_war_simulate_simul(type),
    answer: "rpc_client_war_simulate_simul",
  };

  override onClickHandler(button: Button): void {
    super.onClickHandler(button);
    if (button === this.btnNext) WeeklyActPto.rpc_server_war_simulate_iterate();
  }
}
