/*
 * Lists the damage missions named in the boss's misc table and lets the player claim their
 * rewards. The view sorts the missions by claim state and hands their ids to showBoard; a cell
 * then looks its mission up by id and draws itself. Opening sorts afresh, while later mission
 * events redraw rows where they stand. A claim goes out from the cell, which redraws once
 * MISSION_COMPLETE names its id.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { getNumberSimplify } from "#core/text/number_text";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Sprite } from "#engine/drawing/sprite";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showBoard } from "#families/rank_board";
import { showRewards } from "#families/rewards";
import { MissionObj } from "#missions/mission_obj";
import { MissionPto } from "#missions/mission_pto";
import { awaitAnswer } from "#net/await_answer";
import { LegionBossPto } from "../legion_boss_pto";
import { BossDialog } from "./boss_dialog";

const ICON = 116;
const WIDEST = 460;
const MARGIN = 14;

/** One target of damage; its button claims all that are reached. */
@component("LegionBossAchieveItem")
export class LegionBossAchieveItem extends ListItem {
  @BindView(Label) proLabel!: Label;
  @BindView(List) itemList!: List;
  @BindView(Button) btnGet!: Button;
  @BindView() canImg!: Node;
  @BindView(Sprite) noImg!: Sprite;
  @BindView() getImg!: Node;

  private id = "";

  override onEnable(): void {
    // The id is read when the event comes, so the check holds for whichever mission the cell drew
    // last.
    EventManager.Instance.on(EventConfig.MISSION_COMPLETE, (ids: string[]) => ids.includes(this.id) && this.updateData(this.id), this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  updateData(id: string): void {
    this.id = id;
    const mission = MissionPto.getMissionObj(id);
    if (!mission) return;
    const claimed = mission.isCompleted();
    // A claimed mission counts as reached whatever canGet answers, so its progress stays green and
    // its card stays lit.
    const reached = claimed || mission.canGet();
    this.proLabel.text = `(${getNumberSimplify(mission.getShowProgress())}/${getNumberSimplify(mission.getShowValue())})`;
    this.proLabel.color = reached ? "#90ff5f" : "#ee623d";
    this.canImg.active = reached;
    this.noImg.node.active = this.noImg.gray = this.btnGet.gray = !reached;
    this.btnGet.node.active = !claimed;
    this.getImg.active = claimed;

    const rewards = mission.getReward();
    const { node, gapX, padLeft } = this.itemList;
    // With a gapX of 4 and no padLeft, three rewards need 3 × 120 − 4 = 356 and get 357; four
    // would need 476 and are held to 461.
    node.width = Math.min(WIDEST, rewards.length * (ICON + gapX) - gapX + padLeft) + 1;
    // Needs the width set just above: in a row 606 wide, a list of 357 lands at 14 + (357 − 606) /
    // 2 = −110.5.
    node.x = MARGIN + (node.width - this.node.width) / 2;
    showRewards(this.itemList, rewards);
  }

  override onClickHandler(): void {
    const mission = MissionPto.getMissionObj(this.id);
    if (!mission) return;
    playClick();
    if (!mission.canGet()) return;
    awaitAnswer(this.btnGet, "rpc_client_mission_complete");
    MissionPto.sendMissionComplete([mission]);
  }
}

/**
 * Claimable is 1, unfinished 2 and claimed 3; draw sorts by this number before the table's own
 * sort.
 */
const groupOf = (mission: MissionObj): number => (mission.canGet() ? 1 : mission.isCompleted() ? 3 : 2);

/** The targets of damage: claimable ones first and claimed ones last, as they stood when it opened. */
@component("LegionBossAchieveView")
export class LegionBossAchieveView extends BossDialog {
  /** Ties stay as the last opening left them. */
  private static order: string[] = [];

  @BindView(List) list!: List;
  @BindView() nodeEmpty!: Node;

  override onEnable(): void {
    super.onEnable();
    // A filled list is only refreshed, so rows keep their places while the dialog is open. An
    // empty one is built anew, which covers missions that arrive after opening.
    EventManager.Instance.on(EventConfig.MISSION_UPDATE, () => (this.list.count ? this.list.refresh() : this.draw()), this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.draw();
  }

  private draw(): void {
    // A Set keeps first insertions: an earlier order of b, a and a taskList of a, b, c give b, a,
    // c. The stable sort below then leaves equals in that order.
    const ids = new Set([...LegionBossAchieveView.order, ...LegionBossPto.legionBossMisc.taskList]);
    const missions = [...ids].flatMap((id) => MissionPto.getMissionObj(id) ?? []);
    missions.sort((a, b) => groupOf(a) - groupOf(b) || a.getConfig().sort - b.getConfig().sort);
    LegionBossAchieveView.order = showBoard(
      missions.map(({ id }) => id),
      {
        list: this.list,
        nodeEmpty: this.nodeEmpty,
        render: (cell, id) => cell.getComponent(LegionBossAchieveItem)!.updateData(id),
      },
    );
  }
}
