/*
 * Shows the forge's level, its quality rates beside those of the next level, and the buttons that
 * start or shorten an upgrade. `fill` redraws the window from the state in MagicBoxPto, at opening
 * and on each BOX_LV_UPDATE, while `tick` renews the countdowns every second. Button presses send
 * requests or open further windows; they don't alter what is shown here by themselves. Once a
 * countdown seen by `tick` has run out, the window closes itself.
 */
import { playClick } from "#core/audio/click_sound";
import { TextConfig } from "#core/catalogues/text_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ClientConfig } from "#core/settings/client_config";
import { ServerClock } from "#core/time/server_clock";
import { TimeType } from "#core/time/time_texts";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { LegionPto } from "#legion/legion_pto";
import { awaitStep } from "#net/await_answer";
import { RewardAdHandler } from "#sdk/reward_ad_handler";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { percent } from "../attribute_texts";
import { GrowthDialog } from "../growth_dialog";
import { showItemTips } from "../item_marks";
import { MagicBoxPto, UpType } from "./magic_box_pto";
import { BoxLockItem } from "./box_lock_item";
import { SPEED_UP_AD } from "./magic_box_pto";

const ATLAS = "ui/box/atlas/box";
/** Where the two speed-ups stand beside each other. */
const BESIDE = 150;

/** The forge's level: what it yields now and at the next one, and the upgrade with its speed-ups. */
@component("BoxLvView")
export class BoxLvView extends GrowthDialog {
  @BindView() rates!: Node;
  @BindView(Label) lblNow!: Label;
  @BindView(Label) lblNext!: Label;
  @BindView(Label) lblTime!: Label;
  @BindView() nodeMax!: Node;
  @BindView(Button) btnBuy!: Button;
  @BindView() nodeCost!: Node;
  @BindView(SpriteExtends) imgCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(Button) btnSpeed!: Button;
  @BindView(Button) btnAd!: Button;
  @BindView(Label) lblAdTime!: Label;
  @BindView(Button) btnHelp!: Button;
  @BindView(Button) btnTips!: Button;
  @BindView(Button) btnSpeedItem!: Button;
  @BindView(SpriteExtends) imgSpeedItem!: SpriteExtends;
  @BindView(Label) lblSpeedItem!: Label;
  @BindView() red!: Node;
  @BindView() redSpeed!: Node;
  @BindView() redAd!: Node;
  @BindView(List) extraList!: List;

  /** The window has shown an upgrade running, and goes when that ends. */
  private isCounting = false;

  override onLoad(): void {
    super.onLoad();
    const keys = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_BOX_SELL_RANK_REWARD) ?? {});
    // A cell reads the forge's level when it is rendered, which is why `fill` refreshes the list
    // after a change of level.
    this.extraList.onRender = (cell, i) => cell.getComponent(BoxLockItem)!.updateData(keys[i]!);
    this.extraList.count = keys.length;
    this.schedule(this.tick, 1);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.BOX_LV_UPDATE, this.fill, this);
    // A changed item count touches only the stock and the price, so the rates and buttons aren't
    // rebuilt for it.
    EventManager.Instance.on(EventConfig.ITEM_COUNTS_UPDATE, this.showItems, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.initRedInfo(viewInfo.redDot);
    // Draws what is already known before asking the server for the present grade, so the window
    // needn't wait for the answer. With no grade yet, `fill` does nothing.
    this.fill();
    MagicBoxPto.rpc_server_mbox_grade();
  }

  override updateARedPointNum(path: string): void {
    const on = RedDotManager.Instance.isRedDot(path);
    if (path === RedDotConfig.BOX_FREE) this.redAd.active = on;
    else this.redSpeed.active = this.red.active = on;
  }

  private fill(): void {
    const { boxGrade, boxType } = MagicBoxPto;
    if (!boxGrade) return;
    const { grade, legionHelpFlag } = boxGrade;
    const [isMax, runs] = [boxType === UpType.MAX, boxType === UpType.SPEED];
    this.showItems();
    this.showRates(grade, isMax);
    this.extraList.refresh();
    this.lblNow.text = `当前等级:${grade}${isMax ? "(已满级)" : ""}`;
    this.lblNext.text = isMax ? "" : `下一等级:${grade + 1}`;
    this.nodeMax.active = isMax;
    this.lblTime.node.active = !isMax;
    // Three cases exclude each other: the top level shows nodeMax, a running upgrade shows the
    // speed-ups, and otherwise the purchase and its cost are shown.
    this.btnBuy.node.active = this.nodeCost.active = !isMax && !runs;
    this.btnSpeed.node.active = runs;
    this.btnAd.node.active = runs && ClientConfig.isSupportAds;
    // Beside the advert's button this one moves to -150; alone it stands in the middle.
    this.btnSpeed.node.x = this.btnAd.node.active ? -BESIDE : 0;
    // Without the table row the needed grade is Infinity, which no grade reaches, so the legion's
    // button stays hidden.
    const helpGrade = TableManager.Instance.getTable(TableConfig.INFO_LEGION_HELP_MISC, 1)?.helpGrade ?? Infinity;
    this.btnHelp.node.active = runs && grade >= helpGrade;
    this.btnHelp.gray = legionHelpFlag === 1;
    // Fills the time labels at once instead of up to a second later, and lets `isCounting` follow
    // the new state.
    this.tick();
    const events = EventManager.Instance;
    if (runs) events.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.btnSpeed.node);
    events.emit(EventConfig.VIEW_NODE_VISIBLE_UPDATE, this.btnBuy.node);
    if (!isMax) events.emit(EventConfig.VIEW_NODE_POS_UPDATE, this.btnBuy.node);
  }

  private showItems(): void {
    const { speedUpItemId, upstageCostItemId } = MagicBoxPto.boxOtherTabel!;
    const price = MagicBoxPto.getBoxLvTabel(MagicBoxPto.boxGrade?.grade ?? 1)?.costAmount ?? 0;
    this.imgSpeedItem.loadSmallIcon(speedUpItemId);
    this.lblSpeedItem.text = Tools.getNumberSimplify(ItemPto.getItemCounts(speedUpItemId));
    this.imgCost.loadSmallIcon(upstageCostItemId);
    this.lblCost.text = Tools.getNumberSimplify(price);
    // Owning exactly the price is enough and stays white; one less turns the label red.
    this.lblCost.color = ItemPto.getItemCounts(upstageCostItemId) < price ? "#F54646" : "#FFFFFF";
  }

  /** From the lowest quality that is forged; from a lower one where too few would follow. */
  private showRates(grade: number, isMax: boolean): void {
    const now = MagicBoxPto.getBoxLvTabel(grade)?.qualityRate ?? [];
    const next = MagicBoxPto.getBoxLvTabel(grade + 1)?.qualityRate ?? [];
    const rows = this.rates.children;
    // With 10 rates, 6 rows and the first rate above zero at index 7, the smaller of 7 and 4 is
    // taken: the rows show indices 4 to 9 instead of running past the end.
    const first = Math.min(
      now.findIndex(([rate]) => rate > 0),
      now.length - rows.length,
    );
    for (const [i, row] of rows.entries()) {
      // An index without an entry becomes a rate of 0 at quality 1, so that the row still finds a
      // name and a colour.
      const [rate, quality] = now[first + i] ?? [0, 1];
      const look = TableManager.Instance.getTable(TableConfig.INFO_QUALITY_CONFIG, quality)!;
      const label = (name: string): Label => row.find(name)!.getComponent(Label)!;
      const plate = row.getComponent(SpriteExtends)!;
      plate.loadSpriteFrame(quality < 10 ? "frame_array_10" : isMax ? "bg_unbox_02" : "bg_unbox_03", ATLAS);
      // The grey strip takes the quality's colour as a tint. From quality 10 on the strip has its
      // own colours, and white leaves them as they are.
      plate.color = quality < 10 ? look.runeColor : "#ffffff";
      label("quality").text = look.name;
      label("quality").color = look.runeColor;
      label("now").text = percent(rate);
      // At the top level the column of next rates is hidden, and the present rates move to 110
      // together with their heading.
      label("now").node.x = this.lblNow.node.x = isMax ? 110 : 0;
      // Read at the same index as the present rate, so both levels must list their qualities in
      // the same order.
      label("next").text = percent(next[first + i]?.[0] ?? 0);
      label("next").node.active = !isMax;
    }
  }

  /**
   * An arrow function, so that `this` still holds when the scheduler calls it.
   */
  private readonly tick = (): void => {
    if (!MagicBoxPto.boxGrade) return;
    const { grade, endTime } = MagicBoxPto.boxGrade;
    // The countdown ends a second early: with endTime 1000 it is 9 at server time 990, 0 at 999,
    // and over at 1000.
    const left = endTime - 1 - ServerClock.serverTime;
    // When nothing is running the label gives the duration from this level's row instead, or 0
    // without a row.
    const seconds = left >= 0 ? left : (MagicBoxPto.getBoxLvTabel(grade)?.deadlint ?? 0);
    this.lblTime.text = `所需时间:${Tools.getTimeDesc(seconds, TimeType.TIME_2)}`;
    const cooldown = RewardAdHandler.getAdCdWithSec(SPEED_UP_AD);
    this.lblAdTime.text = cooldown > 0 ? Tools.getTimeDesc(cooldown, TimeType.TIME_3) : "";
    this.btnAd.interactable = cooldown <= 0;
    this.btnAd.gray = cooldown > 0;
    // Must be worked out before `isCounting` is overwritten: it is true only on the step from a
    // countdown seen running to one that is over. A window opened with no upgrade running
    // therefore stays open.
    const hasEnded = this.isCounting && left < 0;
    this.isCounting = left >= 0 && MagicBoxPto.boxType === UpType.SPEED;
    if (!hasEnded) return;
    const views = ViewManager.Instance;
    // The two speed-up windows belong to the upgrade that has just ended, so they go along with
    // this one.
    for (const entry of [ViewConfig.BOX_TIME, ViewConfig.BOX_AD_TIME]) views.closeIfOpen(entry);
    this.closeView();
  };

  /**
   * The order matters for btnAd: with `isJumpAdv` set the advert's handler is called directly,
   * otherwise the window with the choice opens. The last branch takes btnSpeed and needs at least
   * one speed-up item.
   */
  override onClickHandler(button: Button): void {
    playClick();
    const views = ViewManager.Instance;
    const { speedUpItemId } = MagicBoxPto.boxOtherTabel!;
    if (button === this.btnBuy) this.upgrade();
    else if (button === this.btnHelp) this.askLegion();
    else if (button === this.btnTips) void views.showView(ViewConfig.TIPS_TEXT_VIEW, TextConfig.BOX_LV);
    else if (button === this.btnSpeedItem) showItemTips(speedUpItemId, this.imgSpeedItem.node);
    else if (button === this.btnAd && YuekaPto.isJumpAdv) RewardAdHandler.vipPlayAd(SPEED_UP_AD);
    else if (button === this.btnAd) void views.showView(ViewConfig.BOX_AD_TIME);
    else if (ItemPto.checkItemEnough(speedUpItemId, 1)) void views.showView(ViewConfig.BOX_TIME);
  }

  /**
   * In the UP state the next grade itself is asked for; otherwise a stage is bought. Only a stage
   * that `boxStageUp` reports as begun has an answer to await.
   */
  private upgrade(): void {
    if (MagicBoxPto.boxType === UpType.UP) MagicBoxPto.boxGradeUp();
    else if (MagicBoxPto.boxStageUp()) awaitStep(this.btnBuy, "rpc_client_mbox_upstage");
  }

  private askLegion(): void {
    if (!LegionPto.inLegion()) return TipsManager.Instance.showTips("未加入军团，无法请求协助");
    // Once the flag is set no second request goes out, though the player gets the same message. It
    // appears without waiting for the server.
    if (!MagicBoxPto.boxGrade?.legionHelpFlag) LegionPto.rpc_server_legion_help_send_help();
    TipsManager.Instance.showTips("已向军团发起协助");
  }
}
