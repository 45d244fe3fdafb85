import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { ACT_Id } from "../act_id";
import { type WeeklyMenu, WeeklyMenuView } from "../weekly/weekly_menu_view";

@component("GuyHuntMenuView")
export class GuyHuntMenuView extends WeeklyMenuView {
  protected readonly about: WeeklyMenu = {
    game: ACT_Id.GUY_HUNT,
    title: "名士寻访",
    board: { iconTitle: "寻 访", view: ViewConfig.GUY_HUNT },
    rules: TextConfig.GUY_HUNT,
  };
}
