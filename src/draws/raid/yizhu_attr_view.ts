/*
 * Lets the player pay for cheers that raise the room's bonus. The room's state gives the bonus,
 * the player's own state the rewards left, and the items held the colour of the price, so fill
 * redraws on updates of all three. A click goes straight to cheer while a reward is left, and
 * through a confirmation after that.
 */
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { colorPriceOnDark } from "#core/text/dark_price";
import { SureTipView } from "#core/tips/sure_tip_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { centre } from "#engine/lists/centre";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { showRewards } from "#families/rewards";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer, awaitStep } from "#net/await_answer";
import { FightAlienPto } from "./fight_alien_pto";
import { RaidDialog } from "./raid_dialog";
import { cheerBonusOf, cheersLeftText, raidMisc } from "./raid_rules";

/**
 * The cost is taken to be a single item: entries after the first are not read.
 */
const price = (): RewardEntry => Tools.rewardsToArray(raidMisc().cheerCost)[0]!;
/**
 * With a cheerRewardNum of 3, a count of 2 still earns a reward and 3 does not. Before yzInfo is
 * there the count is 0.
 */
const isRewarded = (): boolean => (FightAlienPto.yzInfo?.cheerRewardTimes ?? 0) < raidMisc().cheerRewardNum;

/** Cheers: each raises the bonus of the whole room, and the first few are rewarded. */
@component("YizhuAttrView")
export class YizhuAttrView extends RaidDialog {
  @BindView(Label) lblCount!: Label;
  @BindView(RichText) lblBonus!: RichText;
  @BindView(List) list!: List;
  @BindView(SpriteExtends) imgCost!: SpriteExtends;
  @BindView(Label) lblCost!: Label;
  @BindView(Button) btnSure!: Button;

  override onEnable(): void {
    super.onEnable();
    for (const event of [EventConfig.YZ_ROOM_UPDATE, EventConfig.YZ_UPDATE, EventConfig.ITEM_UPDATE])
      EventManager.Instance.on(event, this.fill, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    // Reward and cost icon come from raidMisc and not from the raid's state, so they are set once
    // here and left out of fill.
    const { cheerReward } = raidMisc();
    showRewards(this.list, cheerReward);
    centre(this.list);
    this.imgCost.loadSmallIcon(price().id);
    this.fill();
  }

  private fill(): void {
    // Without a room the cheers count as 0 and cheerBonusOf gets undefined.
    const { monsterIdx, monsterCheer = 0 } = FightAlienPto.roomInfo ?? {};
    const { maxCheerLayer } = raidMisc();
    const { name, value, textAt } = cheerBonusOf(monsterIdx);
    const { id, amount } = price();
    this.lblCount.text = `剩余次数：${cheersLeftText()}`;
    // The bonus is stored in hundredths of a percent: a value of 100 is shown as 1%.
    this.lblBonus.text =
      `<color=#5e5550>${name}<color=#3e8a64>${textAt(monsterCheer)}/${textAt(maxCheerLayer)}</color>\n` +
      `全体玩家每鼓舞<color=#3e8a64>1</color>次,可提升${value / 100}%属性加成</color>`;
    this.lblCost.text = `${amount}`;
    colorPriceOnDark(this.lblCost, ItemPto.checkItemEnough(id, amount, false), "#FFFFFF");
    // Its own `interactable` would be false while it rests.
    const mayCheer = isRewarded() || monsterCheer < maxCheerLayer;
    // A full bonus stops only those whose rewards are used up: at 50 of 50 layers a player with a
    // rewarded cheer left may still pay for it.
    this.btnSure.interactable = mayCheer;
    this.btnSure.gray = !mayCheer;
  }

  private cheer(): void {
    const { id, amount } = price();
    // The confirmation can be answered after this view is gone or the items are spent, so both are
    // tested at this point and not at the click.
    if (!this.isValid || !ItemPto.checkItemEnough(id, amount)) return;
    // Whoever goes on without a reward fills the bonus, tap by tap.
    const rest = isRewarded() ? awaitAnswer : awaitStep;
    rest(this.btnSure, "rpc_client_fight_alien_cheer");
    FightAlienPto.rpc_server_fight_alien_cheer();
  }

  override onClickHandler(): void {
    playClick();
    if (isRewarded()) return this.cheer();
    SureTipView.openSureTip({ text: "鼓舞已不再获得奖励，是否继续鼓舞?", showTickKey: "YizhuAttrView", sureFun: () => this.cheer() });
  }
}
