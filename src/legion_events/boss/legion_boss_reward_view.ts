/*
 * Shows the rewards waiting for the player and the log of the legion's fights. Opening and each
 * LEGION_BOSS_UPDATE go through fill, which draws the rewards from bossInfo at once but has to
 * request the log; LEGION_BOSS_LOGS_UPDATE then draws its lines. Claiming sends one request for
 * everything gathered.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { parseObject } from "#core/data/json";
import type { Int64Pair } from "#core/data/records";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { getNumberSimplify } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { RichText } from "#engine/text/rich_text";
import { fillRichText } from "#families/log_face";
import { showBoard } from "#families/rank_board";
import { showRewards } from "#families/rewards";
import { awaitAnswer } from "#net/await_answer";
import { LegionBossPto } from "../legion_boss_pto";
import { BossDialog } from "./boss_dialog";
import { LEGION_BOSS_LOG_TYPE, LegionBossLogEntry } from "./schema";

/**
 * The JSON held in an entry's args. Each key may be absent, in which case updateData puts an empty
 * text or 0 in its place.
 */
interface LogArgs {
  n?: string;
  d?: number | Int64Pair;
  r?: number;
  i?: number;
}

/**
 * Gives undefined for a type without a row in the table. drawLog also uses it as its filter, so
 * entries with no text take up no line.
 */
const templateOf = ({ type }: LegionBossLogEntry): string | undefined =>
  TableManager.Instance.getTable(TableConfig.INFO_LEGION_BOSS_LOG, type)?.text;

/** One line of the boss's log, as high as its text. */
@component("LegionBossRewardDescItem")
export class LegionBossRewardDescItem extends ListItem {
  @BindView(RichText) lblDesc!: RichText;

  updateData(entry: LegionBossLogEntry): void {
    const { n = "", d = 0, r = 0, i = 0 } = parseObject<LogArgs>(entry.args) ?? {};
    // The order matters, as values carry no names: a HURT_BOX entry passes three, other types pass
    // two, ending in a boss's name or an empty text.
    const values =
      entry.type === LEGION_BOSS_LOG_TYPE.HURT_BOX ? [n, getNumberSimplify(d), r] : [n, LegionBossPto.getLegionBoss(i)?.name ?? ""];
    this.lblDesc.text = `<color=#423f3e>${fillRichText(templateOf(entry) ?? "", values)}</color>`;
    // Must follow the text, whose node supplies the height.
    this.node.height = this.lblDesc.node.height;
  }
}

/** What the legion's fights have brought the player, and the log of those fights. */
@component("LegionBossRewardView")
export class LegionBossRewardView extends BossDialog {
  @BindView(List) listItem!: List;
  @BindView(List) list!: List;
  @BindView() emptyReward!: Node;
  @BindView() emptyLog!: Node;
  @BindView(Button) btnFight!: Button;
  @BindView(Button) btnReward!: Button;

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.LEGION_BOSS_LOGS_UPDATE, this.drawLog, this);
    EventManager.Instance.on(EventConfig.LEGION_BOSS_UPDATE, this.fill, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.fill();
  }

  /** Another member's fight brings rewards and a line of the log. */
  private fill(): void {
    LegionBossPto.rpc_server_legion_boss_log();
    this.drawRewards();
  }

  private drawRewards(): void {
    const rewards = LegionBossPto.bossInfo?.reward ?? [];
    this.listItem.node.active = rewards.length > 0;
    // In this dialog btnFight is the claim button; it is grey while there is nothing to claim.
    this.emptyReward.active = this.btnFight.gray = !rewards.length;
    showRewards(this.listItem, rewards);
    centre(this.listItem);
  }

  private drawLog(): void {
    // Who reads older lines stays with them.
    const atEnd = this.list.scrollY >= this.list.maxScrollY - 1;
    // atEnd is measured before this call because new lines move the end. With a maxScrollY of 900,
    // a scrollY of 899 still counts as the end and 898 does not.
    const lines = showBoard(LegionBossPto.logs?.filter(templateOf) ?? [], {
      list: this.list,
      nodeEmpty: this.emptyLog,
      stays: true,
      render: (cell, entry) => cell.getComponent(LegionBossRewardDescItem)!.updateData(entry),
    });
    // Runs through scheduleOnce, after drawLog has finished. An empty board is skipped, since its
    // last index would be −1.
    if (atEnd && lines.length) this.scheduleOnce(() => this.list.scrollTo(lines.length - 1));
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnReward) return void ViewManager.Instance.showView(ViewConfig.LEGION_BOSS_REWARD_PRE);
    // With no rewards the click only sounds; no request goes out.
    if (!LegionBossPto.bossInfo?.reward.length) return;
    awaitAnswer(button, "rpc_client_legion_boss_reward");
    LegionBossPto.rpc_server_legion_boss_reward();
  }
}
