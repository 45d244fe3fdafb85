/*
 * Shows the log of cheers with name, kind and time. Opening only sends a request; the board is
 * drawn when LEGION_BOSS_CHEERLOGS_UPDATE reports the answer. A LEGION_BOSS_UPDATE asks for the
 * log again, so the list follows while the dialog stays open.
 */
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { TimeUtils } from "#core/time/time_utils";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showBoard } from "#families/rank_board";
import { LegionBossPto } from "../legion_boss_pto";
import { BossDialog } from "./boss_dialog";
import { CheerKind, LegionBossCheerLogEntry } from "./schema";

@component("LegionBossCheerItem")
export class LegionBossCheerItem extends ListItem {
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(Label) lblCheer!: Label;

  updateData({ name, cheerTime, type }: LegionBossCheerLogEntry): void {
    this.lblName.text = name;
    this.lblTime.text = TimeUtils.toDateString3(cheerTime);
    // Just two texts exist: a type other than COIN reads as a cheer for ingots.
    this.lblCheer.text = type === CheerKind.COIN ? "金钱鼓舞" : "元宝鼓舞";
  }
}

/** Who has cheered, the latest first. */
@component("LegionBossCheerView")
export class LegionBossCheerView extends BossDialog {
  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.LEGION_BOSS_CHEERLOGS_UPDATE, this.draw, this);
    // Another member may have cheered.
    EventManager.Instance.on(EventConfig.LEGION_BOSS_UPDATE, () => LegionBossPto.rpc_server_legion_boss_cheer_log(), this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    LegionBossPto.rpc_server_legion_boss_cheer_log();
  }

  private draw(): void {
    // toReversed copies, so the stored log keeps its order. Reversing in place would flip the list
    // at every second draw. A log that has not arrived counts as empty.
    showBoard(LegionBossPto.cheerLogs?.toReversed() ?? [], {
      list: this.list,
      nodeEmpty: this.nodeEmpty,
      stays: true,
      render: (cell, entry) => cell.getComponent(LegionBossCheerItem)!.updateData(entry),
    });
  }
}
