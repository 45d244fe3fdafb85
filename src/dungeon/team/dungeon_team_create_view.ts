import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { RewardEntry } from "#core/data/records";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { FramedView } from "#core/menus/framed_view";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { ItemPto } from "#items/item_pto";
import { awaitAnswer } from "#net/await_answer";
import { DungeonPto } from "../dungeon_pto";

const [ENOUGH, SHORT] = ["#807872", "#ff4d37"];

/** Nothing for the first team of an event. */
const cost = (): RewardEntry | undefined =>
  DungeonPto.info?.hasCreateTeam ? Tools.rewardsToArray(DungeonPto.misc.createTeamCost).at(-1) : undefined;

/** Creates a team; the protocol closes it once there is one. */
@component("DungeonTeamCreateView")
export class DungeonTeamCreateView extends FramedView {
  @BindView(Button) btnSure!: Button;
  @BindView(Button) btnCancel!: Button;
  @BindView(Label) lblPrice!: Label;
  @BindView(SpriteExtends) iconCost!: SpriteExtends;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.ITEM_UPDATE, this.onItems, this);
    EventManager.Instance.on(EventConfig.DUNGEON_INFO_UPDATE, this.onInfo, this);
  }

  override initView(viewInfo: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.drawPrice();
  }

  /** The team was created and the answer lost with the line, or another team has taken the player in. */
  private onInfo(): void {
    if (DungeonPto.info?.teamId) this.closeView();
    else this.drawPrice();
  }

  private onItems(ids: number[]): void {
    if (ids.some((id) => id === cost()?.id)) this.drawPrice();
  }

  private drawPrice(): void {
    const price = cost();
    this.lblPrice.text = price ? `${price.amount}` : "首次免费";
    this.lblPrice.color = price && ItemPto.getItemCounts(price.id) < price.amount ? SHORT : ENOUGH;
    this.iconCost.node.active = !!price;
    if (!price) return;
    this.iconCost.loadSmallIcon(price.id);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnCancel) return this.closeView();
    const price = cost();
    if (price && !ItemPto.checkItemEnough(price.id, price.amount)) return;
    awaitAnswer(button, "rpc_client_dungeon_team_create");
    DungeonPto.rpc_server_dungeon_team_create();
  }
}
