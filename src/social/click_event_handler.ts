import { VIEW_LAYER, ViewConfig } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { DungeonPto } from "#dungeon/dungeon_pto";
import type { Touch } from "#engine/input/touch";
import { Component, component } from "#engine/scene/component";
import { RichText } from "#engine/text/rich_text";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { PlayerType } from "#player/cards/player_type";
import type { LinkArgs } from "./chat/chat_text";

/** The mode in which a link's value is a key of the link arguments. */
const LOOKUP = 2;
const FROM_CHAT = 1;

/** Follows the links of the rich text on its node: `<color=#24609e click="onClicked" param="jumpTips:4">`. */
@component("ClickEventHandler")
export class ClickEventHandler extends Component {
  private args?: LinkArgs;

  override onLoad(): void {
    this.getComponent(RichText)!.handlers.onClicked = (touch, param) => this.onClicked(touch, param);
  }

  updateArgs(args?: LinkArgs): void {
    this.args = args;
  }

  /** `param` is "kind:value", or "kind:key,2". */
  onClicked(touch: Pick<Touch, "location">, param: string): void {
    console.log("onClicked", param);
    const [link = "", mode] = param.split(",");
    const [kind, written = ""] = link.split(":");
    const value = Number(mode) === LOOKUP && this.args ? this.args[written] : written;
    if (value === undefined || value === null) return;
    switch (kind) {
      case "uid":
        void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid: value, type: PlayerType.RANK });
        break;
      case "itemId":
        JumpViewUtils.clickItemShowView(Number(value), 1, this.node);
        break;
      case "jumpView":
        JumpViewUtils.gotoView(Number(value));
        break;
      case "jumpTips":
        JumpViewUtils.clickTextView(Number(value), ViewManager.Instance.getLayer(VIEW_LAYER.TIPS).toLocal(touch.location));
        break;
      case "dungeonInvite": {
        const { teamId } = value as { teamId?: number };
        if (teamId) DungeonPto.rpc_server_dungeon_team_request(teamId, FROM_CHAT);
        break;
      }
    }
  }
}
