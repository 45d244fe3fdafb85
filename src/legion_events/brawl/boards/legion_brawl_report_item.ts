/*
 * Draws one line of either report board and starts the fight that its button offers. `updateData`
 * stores the line and which board it belongs to, and that choice decides the texts and colours as
 * well as the request sent later. A click on the head only opens the player's card; a click on the
 * other button passes the checks, asks for the cost and then sends a challenge or a revenge.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TimeUtils } from "#core/time/time_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { escapeRichText } from "#engine/text/rich_text_markup";
import { askToSpend } from "#families/ask_to_spend";
import { LegionPto } from "#legion/legion_pto";
import { awaitAnswer } from "#net/await_answer";
import { PlayerType } from "#player/cards/player_type";
import { costOf } from "../brawl_rules";
import { LegionBrawlPto } from "../legion_brawl_pto";
import type { LegionBrawlBoardEntry } from "../schema";

export enum Report {
  HONOUR = 1,
  REVENGE = 2,
}

/** How an attacker came, by `fightType`. */
const WAYS: Record<number, string> = { 1: "通过匹配", 2: "前来挑战" };

/**
 * While the player's legion is unknown the right side is undefined, so a line with a legion id
 * does not count as own.
 */
const isOwn = ({ lid }: LegionBrawlBoardEntry): boolean => lid === LegionPto.myInfo?.legionId;

/** A line of the honour board or of the revenge list, with the attack on its player. */
@component("LegionBrawlReportItem")
export class LegionBrawlReportItem extends ListItem {
  @BindView(Button) btnHead!: Button;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView(RichText) lblDesc!: RichText;
  @BindView(RichText) lblScore!: RichText;
  @BindView(Button) btnClick!: Button;
  @BindView(Label) lblAttack!: Label;

  private line?: LegionBrawlBoardEntry;
  private isHonour = true;

  updateData(line: LegionBrawlBoardEntry, type: Report): void {
    this.line = line;
    const honour = (this.isHonour = type === Report.HONOUR);
    this.headImg.loadHeadSpriteFrame(line.avatar);
    this.imgFrame.loadAvatarFrame(line.avaFrame);
    this.lblName.text = `【${line.lname}】 ${line.name}`;
    this.lblName.color = honour ? "#584c45" : "#b9544c";
    // Ways 1 and 2 have their own words; any other `fightType` on the revenge list reads as a
    // counter-attack.
    this.lblTime.text = honour ? TimeUtils.toDateString3(line.ts) : (WAYS[line.fightType] ?? "通过反击");
    this.lblTime.color = honour ? "#92705C" : "#5D8057";
    const beaten = `<color=#807872>击败了${line.killCnt}个军团成员</color>`;
    // The legion's name goes into rich text, so it is escaped, or a `<` in it could be read as
    // markup. `lblName` is a plain label and takes names as they are.
    this.lblDesc.text = honour ? `<color=#807872>匹配 </color><color=#b9544c>【${escapeRichText(line.matchLname)}】</color>` : beaten;
    // The minus sign is part of the text, so `abs` keeps a negative score from showing two: 12 and
    // -12 both read -12.
    this.lblScore.text = honour ? beaten : `<color=#807872>军团积分</color><color=#b9544c>-${Math.abs(line.score)}</color>`;
    this.btnClick.node.active = !isOwn(line);
    this.lblAttack.text = honour ? "挑 战" : "反 击";
    // Set both ways on each update, since a cell may have shown a line of another status before.
    this.btnClick.enabled = line.status !== 0;
    this.btnClick.gray = line.status === 0;
  }

  override onClickHandler(button: Button): void {
    playClick();
    // Taken at the click, so a later yes acts on the line that was asked about, even if the cell
    // has been given another since.
    const { line, isHonour } = this;
    if (!line) return;
    if (button === this.btnHead)
      return void ViewManager.Instance.showView(ViewConfig.PLAYER_INFO, { uid: line.uid, type: PlayerType.RANK });
    // The head is handled above, so players who may not join can still open a card.
    if (!LegionBrawlPto.canJoin) return TipsManager.Instance.showTips("不满足条件参加活动");
    if (isOwn(line)) return TipsManager.Instance.showTips("不能挑战自己军团");
    askToSpend(costOf(LegionBrawlPto.misc.matchCost2), isHonour ? "发起1次挑战?" : "发起1次反击?", () => {
      // The cell may be gone when the question is answered. Only the wait on its button is skipped
      // then; the request below still goes out.
      if (this.isValid)
        awaitAnswer(button, isHonour ? "rpc_client_legion_brawl_area_board_atk" : "rpc_client_legion_brawl_legion_board_revenge");
      if (isHonour) LegionBrawlPto.rpc_server_legion_brawl_area_board_atk(line.bId);
      else LegionBrawlPto.rpc_server_legion_brawl_legion_board_revenge(line.bId);
    });
  }
}
