import { rewardsToArray } from "#core/data/map_tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { showRewards } from "#families/rewards";
import { BasicPto } from "#player/basic_pto";
import { DungeonPto } from "../dungeon_pto";
import type { DungeonLogRecord } from "../schema";
import { lineOf, LogKind, type LogLine } from "./log_lines";

/** An entry of the team's log or of the personal one. */
@component("DungeonLogPersonItem")
export class DungeonLogPersonItem extends ListItem {
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(RichText) lblDesc!: RichText;
  @BindView() nodeReward!: Node;
  @BindView(List) listItem!: List;

  updateData(record: DungeonLogRecord, kind: LogKind): void {
    const players = kind === LogKind.TEAM ? DungeonPto.dungeonPlayers : DungeonPto.personPlayers;
    // The cell may have shown another entry before.
    const { text, uid, rewards }: LogLine = lineOf(record, kind, players) ?? { text: "" };
    const own = BasicPto.playerInfo!;
    const { avatar = "0", avaFrame = "0" } =
      uid === undefined ? { avatar: own.avatar, avaFrame: own.avatarFrame } : { ...players.get(uid) };
    this.lblDesc.text = `<color=#7f5e49>${text}</color>`;
    this.headImg.loadHeadSpriteFrame(avatar);
    this.imgFrame.loadAvatarFrame(avaFrame);
    const entries = rewardsToArray(rewards);
    this.nodeReward.active = entries.length > 0;
    showRewards(this.listItem, entries);
  }
}
