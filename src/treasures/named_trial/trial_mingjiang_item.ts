/*
 * Draws one level of the trial and sends its fight or sweep. updateData asks stateOf for the
 * level's state, which decides the plate, the visible controls and the rewards; only the level in
 * state "sweep" goes on to showSweep for price, counter and red dot. The level to fight and the
 * price come from TrialMingjiangPto at the time of drawing or clicking, so a cell keeps no copy
 * and has to be drawn again when they change.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { NodeUtils } from "#core/views/node_utils";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { showRewards } from "#families/rewards";
import { GeneralPto } from "#generals/general_pto";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer, coverUntilPassed } from "#net/await_answer";
import { LordPto } from "#player/lord/lord_pto";
import { TrialMingjiangPto } from "./trial_mingjiang_pto";

const RED_KEY = "TrialMingjiangItem";

const levelRow = (id: number) => TableManager.Instance.getTable(TableConfig.INFO_TRIAL_MINGJIANG_LEVEL, id);
/**
 * A rank without a row is shown as its bare number.
 */
const rankName = (lv = 0): string => TableManager.Instance.getTable(TableConfig.INFO_ZHUGONG_LV, lv)?.name ?? `${lv}`;

/**
 * With curLevel 5 and a sufficient rank, levels 1 to 3 are passed, 4 can be swept, 5 is open and 6
 * onwards are locked. With curLevel 1 nothing can be swept.
 */
function stateOf(id: number, lordLv: number): { state: "passed" | "locked" | "open" | "sweep"; lock?: string } {
  const { curLevel } = TrialMingjiangPto;
  // Tested before the rank, so a level left behind shows as passed whatever the player's rank is.
  if (id < curLevel - 1) return { state: "passed" };
  // The rank comes before the ladder: a level that fails both tests names the rank it needs. While
  // the lord's data is absent the rank counts as 0.
  if ((LordPto.info?.lv ?? 0) < lordLv) return { state: "locked", lock: rankName(lordLv) };
  if (id > curLevel) return { state: "locked", lock: `通关${rankName(levelRow(id - 1)?.lordLv)}` };
  return { state: id === curLevel ? "open" : "sweep" };
}

/** One level of the named generals' trial. */
@component("TrialMingjiangItem")
export class TrialMingjiangItem extends ListItem {
  @BindView(SpriteExtends) bgSp!: SpriteExtends;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lplHome!: Label;
  @BindView(Label) lblStep!: Label;
  @BindView(List) listItem!: List;
  @BindView(Button) btnChallenge!: Button;
  @BindView() imgTag!: Node;
  @BindView() imgLock!: Node;
  @BindView(Label) lblLock!: Label;
  @BindView(Button) btnSwap!: Button;
  @BindView(Label) lblSwap!: Label;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView() swapRed!: Node;

  updateData(id: number): void {
    const { general_id, lordLv, reward, mopReward } = levelRow(id)!;
    const general = GeneralPto.getGenTable(general_id)!;
    const { state, lock = "" } = stateOf(id, lordLv);
    this.lblStep.text = rankName(lordLv);
    this.headImg.loadSpriteFrame(`${UrlConfig.GENERAL_BIG_IMG}/${GeneralPto.getGenResTable(general_id)?.card}`);
    this.lplHome.text = Tools.getGeneralCity(general.home);
    this.lblName.text = general.name;
    this.bgSp.loadSpriteFrame(state === "open" ? "bg_challenge_02" : "bg_challenge_01", UrlConfig.TRIAL_MJ_ATLAS);
    this.btnChallenge.node.active = state === "open";
    // The sweep button and its counter belong together, so one state drives both.
    this.btnSwap.node.active = this.lblSwap.node.active = state === "sweep";
    this.imgTag.active = state === "passed";
    this.imgLock.active = this.lblLock.node.active = state === "locked";
    this.lblLock.text = lock;
    // A level already beaten shows what a sweep yields, the others what the first victory yields.
    showRewards(this.listItem, state === "passed" || state === "sweep" ? mopReward : reward);
    // A cell can be drawn again for another level or state, so the old red dot callback is dropped
    // first and only a cell in state "sweep" registers anew. RED_KEY must be the same in both
    // calls.
    this.deleteCb(RedDotConfig.TRIAL_MJ_SWAP, RED_KEY);
    if (state === "sweep") this.showSweep();
  }

  /** The price is red while it can't be paid. */
  updateItem(): void {
    const cost = TrialMingjiangPto.nextSwapCost;
    // Without a next price the label stays white; a free sweep is white too, since no count is
    // below 0.
    this.lblCost.color = cost && ItemPto.getItemCounts(cost.id) < cost.amount ? "#ff0000" : "#ffffff";
  }

  updateSwapRed(): void {
    this.swapRed.active = RedDotManager.Instance.isRedDot(RedDotConfig.TRIAL_MJ_SWAP);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const cost = TrialMingjiangPto.nextSwapCost;
    if (button === this.btnChallenge) {
      // The wait for the answer is set up on the button before the request goes out.
      awaitAnswer(button, "rpc_client_trial_mingjiang_fight");
      TrialMingjiangPto.rpc_server_trial_mingjiang_fight();
      coverUntilPassed();
    } else if (cost && ItemPto.checkItemEnough(cost.id, cost.amount)) {
      awaitAnswer(button, "rpc_client_trial_mingjiang_mop_up");
      TrialMingjiangPto.rpc_server_trial_mingjiang_mop_up();
    }
  }

  /**
   * Runs only for the level just below curLevel. The whole display hangs on nextSwapCost, which is
   * undefined once the day's sweeps are used up.
   */
  private showSweep(): void {
    const cost = TrialMingjiangPto.nextSwapCost;
    this.setRedCb(RedDotConfig.TRIAL_MJ_SWAP, RED_KEY, () => this.updateSwapRed());
    this.lblSwap.text = `今日次数: ${TrialMingjiangPto.swapsLeft}/${TrialMingjiangPto.getMaxSwap()}`;
    // An amount of 0 is falsy and becomes the text for a free sweep; no price at all gives the
    // plain word. After two sweeps the label reads 960.
    this.lblCost.text = cost ? cost.amount || "免费速战" : "速战";
    // The icon is hidden both for a free sweep and when none is left, as there is nothing to pay
    // in either case.
    this.iconCost.node.active = !!cost?.amount;
    const [icon, atlas] = cost ? UrlConfig.getItemSmallIconById(cost.id) : [];
    this.iconCost.loadSpriteFrame(icon, atlas);
    this.updateItem();
    // With no sweep left the button stays visible but is grey and can't be pressed.
    NodeUtils.setGray(this.btnSwap.node, !cost);
    this.btnSwap.interactable = !!cost;
  }
}
