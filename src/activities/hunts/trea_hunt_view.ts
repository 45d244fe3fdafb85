import { AudioConfig } from "#core/audio/audio_config";
import { LocalStorageConfig } from "#core/catalogues/local_storage_config";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { ACT_Id } from "../act_id";
import { type WeeklyMenu, WeeklyMenuView } from "../weekly/weekly_menu_view";
import { WeeklyActPto } from "../weekly_act_pto";
import { DrawBoardView, type WeeklyDraw } from "./draw_board_view";

@component("TreaHuntMenuView")
export class TreaHuntMenuView extends WeeklyMenuView {
  protected readonly about: WeeklyMenu = {
    game: ACT_Id.TREA_HUNT,
    title: "洛阳探宝",
    board: { iconTitle: "寻 宝", view: ViewConfig.TREWA_HUNT_VIEW },
    rules: TextConfig.TREA_HUNT,
  };
}

/** The treasure hunt's board: digging among the ruins of the old capital. */
@component("TreaHuntView")
export class TreaHuntView extends DrawBoardView {
  protected readonly game = ACT_Id.TREA_HUNT;
  protected readonly draw: WeeklyDraw = {
    menu: ViewConfig.TREA_HUNT_MENU,
    skipKey: LocalStorageConfig.TREA_HUNT_SKIP_ANIMATION,
    effect: "tx_ui_lyxb_bao",
    sound: AudioConfig.LYXB,
    send: (type) => WeeklyActPto.rpc_server_trea_hunting_hunt(type),
    answer: "rpc_client_trea_hunting_hunt",
  };

  gotoShop(): void {
    JumpViewUtils.gotoResHeiShi();
  }
}
