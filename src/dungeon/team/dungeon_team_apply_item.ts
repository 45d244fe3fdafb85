import { openPlayerCard } from "#arenas/rank/player_row";
import { playClick } from "#core/audio/click_sound";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { awaitAnswer } from "#net/await_answer";
import { RequestOp } from "../dungeon_const";
import { DungeonPto } from "../dungeon_pto";
import type { DungeonApplyEntry } from "../schema";

/** One request to join the player's team. */
@component("DungeonTeamApplyItem")
export class DungeonTeamApplyItem extends ListItem {
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblForce!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView(Button) btnAgree!: Button;
  @BindView(Button) btnRefuse!: Button;

  private entry?: DungeonApplyEntry;

  override onLoad(): void {
    super.onLoad();
    this.headImg.node.on(TouchEvent.END, this.onClickHead, this);
  }

  updateData(entry: DungeonApplyEntry): void {
    this.entry = entry;
    this.lblName.text = entry.name;
    this.lblForce.text = Tools.getNumberSimplify(entry.force);
    this.lblLv.text = `Lv.${entry.lv}`;
    this.headImg.loadHeadSpriteFrame(entry.avatar);
    this.imgFrame.loadAvatarFrame(entry.avaFrame || 0);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (!this.entry) return;
    for (const either of [this.btnAgree, this.btnRefuse]) awaitAnswer(either, "rpc_client_dungeon_team_request_list_op");
    DungeonPto.rpc_server_dungeon_team_request_list_op(this.entry.uid, button === this.btnAgree ? RequestOp.ACCEPT : RequestOp.REFUSE);
  }

  private onClickHead(): void {
    if (this.entry) openPlayerCard(this.entry);
  }
}
