import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { ServerClock } from "#core/time/server_clock";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeUtils } from "#core/time/time_utils";
import { UrlConfig } from "#core/catalogues/url_config";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { Sprite } from "#engine/drawing/sprite";
import type { ServerEntry, UserServerEntry } from "../schema";

/** A row of the server dialog. */
export interface ServerRow {
  /** 1: among the player's own, 0: in its group. */
  type: 0 | 1;
  /** Absent for a role whose host is not open. */
  info?: ServerEntry;
  /** The account's role there. */
  extraData?: UserServerEntry;
}

/** Seconds for which a host counts as new. */
const NEW_FOR = 2 * TimeUtils.ONE_DAY_SEC;

function stateOf({ state }: ServerEntry): [text: string, icon: string] {
  if (state <= 0) return ["即将开服", "icon_dl_ym"];
  return state === 1 ? ["流畅", "icon_dl_xf"] : ["爆满", "icon_dl_bm"];
}

/** A host in the server dialog, with the player's role on it. */
@component("SelectItem")
export class SelectItem extends ListItem {
  @BindView(Sprite) spBg!: Sprite;
  @BindView() imgSelect!: Node;
  @BindView(Label) lblName!: Label;
  @BindView(Label) playerName!: Label;
  @BindView(SpriteExtends) spServerStatus!: SpriteExtends;
  @BindView(Label) lblServerStatus!: Label;
  @BindView() spNewServer!: Node;

  setServerInfo({ info, extraData }: ServerRow, selected: boolean): void {
    this.imgSelect.active = selected;
    this.lblName.text = info?.hostName ?? "";
    this.playerName.text = extraData?.name ?? "暂无角色";
    const [text, icon] = info ? stateOf(info) : ["", ""];
    this.lblServerStatus.text = text;
    this.spServerStatus.loadSpriteFrame(icon, UrlConfig.SING_IN_ATALS);
    const { serverTime } = ServerClock;
    this.spNewServer.active = !!info && info.state > 0 && serverTime > 0 && serverTime - info.ts < NEW_FOR;
    this.spBg.gray = !!info && info.state <= 0 && !selected;
  }
}
