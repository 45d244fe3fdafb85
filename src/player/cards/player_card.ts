import type { SpineExtends } from "#core/resources/spine_extends";
import type { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { UrlConfig } from "#core/catalogues/url_config";
import type { Label } from "#engine/text/label";
import type { Node } from "#engine/scene/node";
import { BasicPto } from "../basic_pto";
import { rankText } from "../lord/rank_texts";
import type { ViewedPlayer } from "./schema";

/** What every card of a player binds. */
export interface CardView {
  headImg: SpriteExtends;
  imgFrame: SpriteExtends;
  legionIcon: SpriteExtends;
  proNum: Label;
  playerName: Label;
  severName: Label;
  uidStr: Label;
  legion: Label;
  legionNum: Label;
  legionLv: Label;
  /** Stands in the place of the legion's texts. */
  noLegion: Node;
}

/** Fills what the own card and those of others have in common. */
export function showCard(view: CardView, player: ViewedPlayer): void {
  view.proNum.text = rankText(player.grade, player.lordLv);
  view.playerName.text = player.name;
  view.severName.text = `区服：${player.serverName}`;
  view.uidStr.text = `ID: ${player.uid}`;
  const { legionId, legionName, legionMemCnt, legionLv, legionIcon } = player;
  const room = TableManager.Instance.getTable(TableConfig.INFO_LEGION_LV, legionLv)?.memberAmount ?? legionMemCnt;
  view.legion.text = legionId && legionName;
  view.legionNum.text = legionId && `成员：${legionMemCnt}/${room}`;
  view.legionLv.text = legionId && `等级：${legionLv}`;
  view.noLegion.active = !legionId;
  view.legionIcon.loadSpriteFrame(legionId && UrlConfig.getLegionIcon(legionIcon));
  view.headImg.loadHeadSpriteFrame(player.avatar);
  view.imgFrame.loadAvatarFrame(player.avatarFrame);
}

/** Shows an avatar's moving figure, or its picture when it has none. */
export function showPortrait(avatar: string, image: SpriteExtends, figure: SpineExtends): void {
  const spine = BasicPto.getPlayerSpine(avatar);
  figure.node.active = !!spine;
  image.loadSpriteFrame(spine ? "" : `${UrlConfig.GENERAL_BIG_IMG}/${BasicPto.getPlayerBody(avatar)}`);
  if (spine) figure.loadSpine(`${UrlConfig.GENERAL_SPINE}/${spine}/${spine}`);
}
