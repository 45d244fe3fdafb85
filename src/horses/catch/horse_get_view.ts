import { AudioConfig } from "#core/audio/audio_config";
import { AudioManager } from "#core/audio/audio_manager";
import { playClick } from "#core/audio/click_sound";
import type { ViewEntry } from "#core/catalogues/view_config";
import type { EffectBase } from "#core/effects/effect_base";
import { EffectManager, EffectType } from "#core/effects/effect_manager";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { WindowCommonBg } from "#core/menus/window_common_bg";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button, ButtonEvent } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { ItemBase } from "#items/icons/item_base";
import { awaitAnswer } from "#net/await_answer";
import { showHorseFigure } from "../horse_look";
import { HorsePto } from "../horse_pto";
import { kindQuality } from "../horse_rules";
import type { HorseRecord } from "../schema";
import { CatchType } from "./schema";

const EFFECTS: Record<number, string> = { 2: "tx_ui_ma_ck_01", 3: "tx_ui_ma_ck_02", 4: "tx_ui_ma_ck_03", 5: "tx_ui_ma_ck_04" };
/** Seconds after which the horse is shown though its effect has not come. */
const PATIENCE = 3;

@component("HorseGetItem")
export class HorseGetItem extends ListItem {
  @BindView(ItemBase) item!: ItemBase;
  @BindView(SpriteExtends) imgFigure!: SpriteExtends;
  hid = "";

  updateData(hid: string): void {
    this.hid = hid;
    const tmpId = HorsePto.getHorseItem(hid)?.tmpId ?? 0;
    const kind = HorsePto.getHorseTmp(tmpId);
    showHorseFigure(this.imgFigure, tmpId);
    if (kind) this.item.updateData(kind.itemId, 0, false, false, true);
  }
}

/** Shows the horses that have just been caught, and offers another catch. */
@component("HorseGetView")
export class HorseGetView extends BaseView {
  @BindView(WindowCommonBg) bg!: WindowCommonBg;
  @BindView() lblTips!: Node;
  @BindView(List) itemList!: List;
  @BindView() effNode!: Node;
  /** Hides the horses while the effect plays. */
  @BindView() nodeMask!: Node;
  @BindView(Button) btnCommon!: Button;
  @BindView(Button) btnAdvance!: Button;

  private hids: string[] = [];
  /** Also those whose record the server has yet to send. */
  private caught: readonly string[] = [];
  private effects: EffectBase[] = [];
  private playing = false;

  override onLoad(): void {
    super.onLoad();
    this.itemList.onRender = (cell, i) => cell.getComponent(HorseGetItem)!.updateData(this.hids[i]!);
    this.lblTips.on(ButtonEvent.CLICK, this.onClickHandler, this);
  }

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.HORSE_CATCH_SUCCESS, this.reveal, this);
    EventManager.Instance.on(EventConfig.HORSE_ADD, this.onHorse, this);
  }

  /** What has happened is told once. */
  override refill(): void {}

  override initView(viewInfo: ViewEntry, hids: string[]): void {
    super.initView(viewInfo, hids);
    // Whoever still taps where he has tamed a horse doesn't mean to pay for the next one.
    for (const button of [this.btnCommon, this.btnAdvance]) button.awaitPause();
    this.reveal(hids);
  }

  private onHorse({ hid }: HorseRecord): void {
    if (this.caught.includes(hid) && !this.hids.includes(hid)) this.reveal(this.caught);
  }

  private reveal(hids: readonly string[]): void {
    this.caught = hids;
    const horses = hids.flatMap((hid) => HorsePto.getHorseItem(hid) ?? []);
    this.bg.setTitleImg("img_js_txt01");
    this.hids = horses.map(({ hid }) => hid);
    this.itemList.count = horses.length;
    this.cover(horses.length > 0);
    for (const effect of this.effects) effect.destroy();
    this.effects = horses.map((horse) =>
      EffectManager.Instance.showEft(EFFECTS[kindQuality(horse)] ?? "tx_ui_dj_ck_01", 1, this.uncover, EffectType.ACTION, this.effNode),
    );
    this.unschedule(this.uncover);
    if (!this.playing) return;
    AudioManager.ins.playSound(AudioConfig.BOX_QUA);
    this.scheduleOnce(this.uncover, PATIENCE);
  }

  private readonly uncover = (): void => {
    if (this.isValid) this.cover(false);
  };

  /** While the window fades in, the mask alone would let the horses through. */
  private cover(covered: boolean): void {
    this.playing = this.nodeMask.active = covered;
    this.itemList.node.opacity = covered ? 0 : 255;
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button.node === this.lblTips) return this.closeView();
    if (this.playing) return;
    for (const resting of [this.btnCommon, this.btnAdvance]) awaitAnswer(resting, "rpc_client_horse_catch");
    HorsePto.rpc_server_horse_catch(button === this.btnCommon ? CatchType.COMMON : CatchType.ADVANCED);
  }
}
