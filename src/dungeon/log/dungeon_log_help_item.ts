import { playClick } from "#core/audio/click_sound";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { PlayerActor } from "#core/widgets/player_actor";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { awaitAnswer } from "#net/await_answer";
import { BasicPto } from "#player/basic_pto";
import { DungeonPto } from "../dungeon_pto";
import { layerRow, topLayer } from "../dungeon_rules";
import { healthOf, percentOf, withServer } from "../health";
import type { DungeonHelpEntry } from "../schema";

/** A rival against whom a teammate asks for help. */
@component("DungeonLogHelpItem")
export class DungeonLogHelpItem extends ListItem {
  @BindView(PlayerActor) playerActor!: PlayerActor;
  @BindView(Label) lblTitle!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblArea!: Label;
  @BindView(ProgressBar) hpBar!: ProgressBar;
  @BindView(Label) lblHp!: Label;
  @BindView(Button) btnHelp!: Button;
  @BindView() bgHelping!: Node;
  @BindView(Label) lblHelping!: Label;
  @BindView(Label) lblTime!: Label;

  private entry?: DungeonHelpEntry;

  updateData(entry: DungeonHelpEntry): void {
    this.entry = entry;
    const { findUid, fightName, helpCdEndTime } = entry;
    this.lblName.text = entry.findName;
    this.lblTitle.text = entry.targetName;
    this.playerActor.updateInfo(entry.targetAvatar);
    this.lblArea.text = `发现区域：${layerRow(topLayer())?.layerName ?? ""}`;
    this.hpBar.progress = healthOf(entry.targetHpPercent);
    this.lblHp.text = percentOf(this.hpBar.progress);

    const isOwn = findUid === BasicPto.playerInfo?.uid;
    this.btnHelp.node.active = !isOwn && !fightName;
    this.bgHelping.active = this.lblHelping.node.active = !isOwn && !!fightName;
    this.lblHelping.text = `${withServer(entry.fightServerName, fightName)}战斗中`;
    this.lblTime.node.active = this.btnHelp.node.active && helpCdEndTime > ServerClock.serverTime;
    countDown(this.lblTime, helpCdEndTime, { text: TimeUtils.CD2StrNum, onEnd: () => (this.lblTime.node.active = false) });
  }

  override onClickHandler(): void {
    playClick();
    if (!this.entry || !DungeonPto.checkActTime()) return;
    if (this.entry.helpCdEndTime > ServerClock.serverTime) return TipsManager.Instance.showTips("协助冷却中");
    if ((DungeonPto.helpTotalInfo?.helpTimes ?? 1) < 1) return TipsManager.Instance.showTips("协助次数不足");
    awaitAnswer(this.btnHelp, "rpc_client_dungeon_help");
    DungeonPto.rpc_server_dungeon_help(this.entry.findUid, this.entry.eventId);
  }
}
