/*
 * Sells cheers of two kinds, one paid in coins and one in ingots, each with its own limit. Opening
 * fills in the bonus of one layer, its duration and both prices, which come from the misc table;
 * the counts left are redrawn whenever LEGION_BOSS_UPDATE fires. A click passes the limit, then
 * the cost, then the question about full layers before cheer sends the request.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import { rewardsToArray } from "#core/data/map_tools";
import type { RewardEntry } from "#core/data/records";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getTimeDesc, TimeType } from "#core/time/time_texts";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { Purchases } from "#families/ask_to_spend";
import { ItemPto } from "#items/item_pto";
import { LegionBossPto } from "../legion_boss_pto";
import { BossDialog, cheerText } from "./boss_dialog";
import { CheerKind } from "./schema";

/**
 * Takes the first entry of the cost only. The table must hold at least one, since callers use the
 * result without a check.
 */
const costOf = (kind: CheerKind): RewardEntry =>
  rewardsToArray(LegionBossPto.legionBossMisc[kind === CheerKind.COIN ? "coinCheerCost" : "goldCheerCost"])[0]!;
const counter = (kind: CheerKind) => (kind === CheerKind.COIN ? "coinCheerTimes" : "goldCheerTimes");
/**
 * The misc table and bossInfo use the same field name, one for the limit and the other for the
 * cheers used: a limit of 5 with 2 used leaves 3. Until bossInfo is there, none count as used.
 */
const cheersLeft = (kind: CheerKind): number =>
  LegionBossPto.legionBossMisc[counter(kind)] - (LegionBossPto.bossInfo?.[counter(kind)] ?? 0);

/** Cheering for coins or ingots. It closes as the cheer goes out. */
@component("LegionBossBuffView")
export class LegionBossBuffView extends BossDialog {
  @BindView(Label) buffDesc!: Label;
  @BindView(Label) bufTime!: Label;
  @BindView(Label) numLabel!: Label;
  @BindView(SpriteExtends) iconCommon!: SpriteExtends;
  @BindView(Label) lblCommon!: Label;
  @BindView(SpriteExtends) iconAdvance!: SpriteExtends;
  @BindView(Label) lblAdvance!: Label;
  @BindView(Button) btnCoin!: Button;
  @BindView(Button) btnMoney!: Button;

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.LEGION_BOSS_UPDATE, this.drawCounts, this);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    // Asks for a single layer, whatever is running now: a table value of 1500 gives 1500 × 1 / 100
    // = 15.
    this.buffDesc.text = cheerText(1);
    this.bufTime.text = getTimeDesc(LegionBossPto.legionBossMisc.cheerKeepTime, TimeType.TIME_2);
    showCost(this.iconCommon, this.lblCommon, costOf(CheerKind.COIN));
    showCost(this.iconAdvance, this.lblAdvance, costOf(CheerKind.GOLD));
    this.drawCounts();
  }

  private drawCounts(): void {
    const [coin, gold] = [cheersLeft(CheerKind.COIN), cheersLeft(CheerKind.GOLD)];
    this.numLabel.text = `${coin + gold}次`;
    this.btnCoin.gray = coin <= 0;
    this.btnMoney.gray = gold <= 0;
  }

  override onClickHandler(button: Button): void {
    playClick();
    const kind = button === this.btnCoin ? CheerKind.COIN : CheerKind.GOLD;
    const { coinCheerTimes, maxCheerBuffLayers } = LegionBossPto.legionBossMisc;
    // Checked on the click itself, so a grey button that still reports clicks answers with a tip
    // and sends nothing.
    if (cheersLeft(kind) <= 0)
      return TipsManager.Instance.showTips(kind === CheerKind.COIN ? `金钱鼓舞仅限${coinCheerTimes}次` : "元宝鼓舞次数已达上限");
    const { id, amount } = costOf(kind);
    if (!ItemPto.checkItemEnough(id, amount)) return;
    // Below the top layer a cheer adds strength and needs no question. At the top it only renews
    // the time, so the player must agree before paying.
    if ((LegionBossPto.buffNum ?? 0) < maxCheerBuffLayers) return this.cheer(kind);
    SureTipView.openSureTip({ text: "鼓舞层数已满，继续鼓舞不增加属性，可刷新持续时间，是否继续？", sureFun: () => this.cheer(kind) });
  }

  private cheer(kind: CheerKind): void {
    // The question may be answered after this dialog has gone; then nothing is bought.
    if (!this.isValid) return;
    Purchases.buyOnce("rpc_client_legion_boss_cheer", () => {
      LegionBossPto.rpc_server_legion_boss_cheer(kind);
      this.closeView();
    });
  }
}

function showCost(icon: SpriteExtends, label: Label, { id, amount }: RewardEntry): void {
  icon.loadSmallIcon(id);
  label.text = amount;
}
