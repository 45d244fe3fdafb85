import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeUtils } from "#core/time/time_utils";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { showRewards } from "#families/rewards";
import type { LimitChallengeRow } from "#main/modes/tables/limit_challenge";
import { awaitAnswer } from "#net/await_answer";
import { FightAlienPto } from "../raid/fight_alien_pto";
import { enterChallenge, timeOf } from "./challenges";

const DAY = 86_400;

function timeText(left: number): string {
  if (left < 0) return "-:-";
  return (left >= DAY ? `${Math.floor(left / DAY)}天 ` : "") + TimeUtils.CD2StrNum(left % DAY);
}

/** The banner of one timed challenge, grey while the challenge is locked. */
@component("LimitChallengeItem")
export class LimitChallengeItem extends ListItem {
  @BindView(SpriteExtends) imgBanner!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(RichText) lblTime!: RichText;
  @BindView(List) listItem!: List;
  @BindView(Button) btnGo!: Button;
  @BindView(Label) lblGo!: Label;
  @BindView() red!: Node;

  private row?: LimitChallengeRow;

  override onLoad(): void {
    super.onLoad();
    this.schedule(this.showTime, 1);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.YZ_UPDATE, this.showTime, this);
  }

  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  updateData(row: LimitChallengeRow): void {
    this.row = row;
    if (row.unlock === UnLockConfig.YZ) {
      awaitAnswer(this.btnGo, "rpc_client_fight_alien_info");
      FightAlienPto.rpc_server_fight_alien_info();
    }
    this.lblName.text = row.name;
    this.imgBanner.loadSpriteFrame(`ui/limit_challenge/${row.bg}`);
    this.redDic?.clear();
    this.red.active = false;
    if (row.red) this.setRedCb(row.red, "LimitChallengeItem", () => (this.red.active = RedDotManager.Instance.isRedDot(row.red)));
    showRewards(
      this.listItem,
      row.reward.map((id) => ({ id, amount: 0 })),
    );
    this.showTime();
  }

  private showTime(): void {
    if (!this.row) return;
    this.imgBanner.gray = !!Tools.openLock(this.row.unlock);
    const { isOpen, left } = timeOf(this.row);
    const caption = isOpen ? "<color=#ffffff>结束倒计时： </color>" : "<color=#ffffff>开启倒计时： </color>";
    this.lblTime.text = `${caption}<color=#64ed52>${timeText(left)}</color>`;
    this.btnGo.gray = !isOpen;
    this.lblGo.color = isOpen ? "#F6F7CB" : "#FFFFFF";
  }

  override onClickHandler(): void {
    if (this.row) enterChallenge(this.row);
  }
}

/** The challenges that open at set times; those that are open when it loads come first. */
@component("LimitChallengeView")
export class LimitChallengeView extends BaseView {
  @BindView(List) list!: List;
  @BindView(Button) btnClose!: Button;

  private rows: LimitChallengeRow[] = [];

  override onLoad(): void {
    super.onLoad();
    const rows = Object.values(TableManager.Instance.getWholeTable(TableConfig.INFO_LIMIT_CHALLENGE) ?? {});
    this.rows = rows.sort((a, b) => Number(timeOf(b).isOpen) - Number(timeOf(a).isOpen));
    this.list.onRender = (cell, index) => cell.getComponent(LimitChallengeItem)!.updateData(this.rows[index]!);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.list.count = this.rows.length;
  }

  override onClickHandler(): void {
    this.closeView();
    playClick();
  }
}
