/*
 * Keeps the lines of both report boards and draws the one whose tab is open. Choosing a tab draws
 * its stored lines, or requests them if none have come yet. The answer arrives as an event, which
 * stores the lines and draws.
 */
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showBoard } from "#families/rank_board";
import { TabbedDialog } from "../../tabbed_dialog";
import { LegionBrawlPto } from "../legion_brawl_pto";
import type { LegionBrawlBoardEntry } from "../schema";
import { LegionBrawlReportItem, Report } from "./legion_brawl_report_item";

/** The list's height below the honour board's condition, and without it. */
const [SHORT, TALL] = [948, 1010];

/** Who has done great deeds, and who has attacked the player's legion. */
@component("LegionBrawlReportView")
export class LegionBrawlReportView extends TabbedDialog<Report> {
  @BindView(Label) lblTips!: Label;
  @BindView() nodeEmpty!: Node;

  protected readonly tabs = [
    { type: Report.HONOUR, name: "荣耀榜", title: "荣耀榜" },
    { type: Report.REVENGE, name: "复 仇", title: "复 仇" },
  ];
  /**
   * A key means that its board has answered, even with an empty list, so an empty board is not
   * asked for again at each change of tab.
   */
  private readonly lines = new Map<Report, LegionBrawlBoardEntry[]>();

  override onEnable(): void {
    const keep = (type: Report) => (lines: LegionBrawlBoardEntry[]) => {
      this.lines.set(type, lines);
      // `draw` goes by the open tab, not by `type`: an answer for the other board is stored and
      // shows once its tab is chosen.
      this.draw();
    };
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_AREA_BOARD_UPDATE, keep(Report.HONOUR), this);
    EventManager.Instance.on(EventConfig.LEGION_BRAWL_LEGION_BOARD_UPDATE, keep(Report.REVENGE), this);
  }

  protected showTab(): void {
    if (this.lines.has(this.type)) this.draw();
    else if (this.type === Report.HONOUR) LegionBrawlPto.rpc_server_legion_brawl_area_board();
    else LegionBrawlPto.rpc_server_legion_brawl_legion_board();
  }

  private draw(): void {
    const { type, list, nodeEmpty } = this;
    const lines = this.lines.get(type);
    // The open tab may still wait for its answer while the other board's lines arrive.
    if (!lines) return;
    this.lblTips.node.active = type === Report.HONOUR;
    this.lblTips.text = `上荣耀榜条件：击败${LegionBrawlPto.misc.boardCondition}名以上成员`;
    list.count = 0;
    list.node.height = type === Report.HONOUR ? SHORT : TALL;
    // Keeps the lower edge in place: at 948 the centre moves by (948 - 1010) / 2 = -31, which
    // frees 62 at the top for the condition.
    list.node.y = (list.node.height - TALL) / 2;
    showBoard(lines, { list, nodeEmpty, render: (cell, line) => cell.getComponent(LegionBrawlReportItem)!.updateData(line, type) });
  }
}
