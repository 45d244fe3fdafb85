import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { DungeonPto } from "../dungeon_pto";
import type { DungeonHelpEntry, DungeonLogRecord } from "../schema";
import { showTabs } from "../tabs";
import { DungeonLogHelpItem } from "./dungeon_log_help_item";
import { DungeonLogPersonItem } from "./dungeon_log_person_item";
import { LogKind } from "./log_lines";

const TABS = [
  { kind: LogKind.HELP, name: "队友互助", red: RedDotConfig.DUNGEON_EXPLORE_HELP, empty: "暂时没有队友求助" },
  { kind: LogKind.TEAM, name: "地宫日志", red: "", empty: "队伍还没有探索记录" },
  { kind: LogKind.PERSON, name: "个人日志", red: RedDotConfig.DUNGEON_EXPLORE_LOG_PERSON, empty: "还没有探索记录" },
];

/** The lists that have come since the dialog opened. */
interface Lists {
  [LogKind.HELP]?: DungeonHelpEntry[];
  [LogKind.TEAM]?: DungeonLogRecord[];
  [LogKind.PERSON]?: DungeonLogRecord[];
}

/** The teammates' calls for help, the team's log and the player's own. */
@component("DungeonLogView")
export class DungeonLogView extends FramedView {
  @BindView(List) itemTap!: List;
  @BindView(List) listHelp!: List;
  @BindView(List) listPerson!: List;
  @BindView() nodeEmpty!: Node;
  @BindView(Button) btnTips!: Button;
  @BindView(Label) lblHelp!: Label;

  private tab = TABS[0]!;
  private cache: Lists = {};

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.DUNGEON_HELP_TOTAL_INFO_UPDATE, () => this.keep({ [LogKind.HELP]: DungeonPto.helpTotalInfo?.infos }), this);
    events.on(EventConfig.DUNGEON_LOG_UPDATE, (list: DungeonLogRecord[]) => this.keep({ [LogKind.TEAM]: list }), this);
    events.on(EventConfig.DUNGEON_PLAYER_LOG_UPDATE, (list: DungeonLogRecord[]) => this.keep({ [LogKind.PERSON]: list }), this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.cache = {};
    showTabs(this.itemTap, TABS, (tab) => this.select(tab));
  }

  private select(tab: (typeof TABS)[number]): void {
    const { kind, name } = (this.tab = tab);
    this.bgCommon.setTitle(name);
    this.updateList();
    if (this.cache[kind]) return;
    if (kind === LogKind.HELP) DungeonPto.rpc_server_dungeon_help_list();
    else if (kind === LogKind.TEAM) DungeonPto.rpc_server_dungeon_log();
    else {
      DungeonPto.rpc_server_dungeon_player_log(1);
      DungeonPto.readPersonLog();
    }
  }

  private keep(lists: Lists): void {
    Object.assign(this.cache, lists);
    this.updateList();
  }

  private updateList(): void {
    const { kind, empty } = this.tab;
    const isHelp = kind === LogKind.HELP;
    const total = DungeonPto.helpTotalInfo;
    this.btnTips.node.active = this.lblHelp.node.active = isHelp;
    if (total) this.lblHelp.text = `协助次数：${total.helpTimes}`;

    const calls = isHelp ? (this.cache[kind] ?? []) : [];
    const records = isHelp ? [] : (this.cache[kind] ?? []);
    this.listHelp.onRender = (cell, index) => cell.getComponent(DungeonLogHelpItem)!.updateData(calls[index]!);
    this.listPerson.onRender = (cell, index) => cell.getComponent(DungeonLogPersonItem)!.updateData(records[index]!, kind);
    for (const [list, { length }] of [
      [this.listHelp, calls],
      [this.listPerson, records],
    ] as const) {
      list.node.active = length > 0;
      list.count = length;
      list.rewind();
    }
    this.nodeEmpty.active = !calls.length && !records.length;
    this.nodeEmpty.children.at(-1)!.getComponent(Label)!.text = empty;
  }

  override onClickHandler(): void {
    playClick();
    void ViewManager.Instance.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.DUNGEON_HELP);
  }
}
