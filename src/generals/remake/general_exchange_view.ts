/*
 * Lets the player choose how many fragments of one general to take for universal ones, and asks
 * the server for the exchange. initView works out the rate and from it the highest number that the
 * held fragments allow; select is the one place that changes the number, and keeps it between 0
 * and that limit. The buttons go through select, and only btnUse with a number above 0 sends a
 * request.
 */
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { getNumberSimplify } from "#core/text/number_text";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { closeOnYes } from "#families/close_on_yes";
import { ItemBase } from "#items/icons/item_base";
import { ItemPto } from "#items/item_pto";
import { GeneralPto } from "../general_pto";
import { showGeneralHead } from "../portrait";

/** Turns universal fragments into those of an owned general; opened with the gid. */
@component("GeneralExchangeView")
export class GeneralExchangeView extends BaseView {
  @BindView(CommonPopupBg1) bg!: CommonPopupBg1;
  @BindView(ItemBase) item!: ItemBase;
  @BindView(Label) numLabel!: Label;
  @BindView(Label) exchangeNum!: Label;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblHint!: Label;
  @BindView(Button) btnReduce!: Button;
  @BindView(Button) btnPlus!: Button;
  @BindView(Button) btnMax!: Button;
  @BindView(Button) btnUse!: Button;
  @BindView(SpriteExtends) bgImg!: SpriteExtends;
  @BindView(SpriteExtends) img!: SpriteExtends;

  private fragment = 0;
  /** Universal fragments for one of the general's; 0 where they can't stand in. */
  private rate = 0;
  private selected = 0;
  private max = 0;

  override onLoad(): void {
    super.onLoad();
    this.bg.setTitle("碎片兑换");
    this.bg.setCloseCallBack(this.closeView, this);
  }

  override initView(viewInfo: ViewEntry, gid = ""): void {
    super.initView(viewInfo, gid);
    const general = GeneralPto.getGeneralInfoById(gid);
    if (!general) return;
    const { quality, fragment = 0 } = GeneralPto.getGenTable(general.gTmpId)!;
    const { superFragmentId, fragmentConvert } = GeneralPto.genMiscTable;
    const owned = ItemPto.getItemCounts(superFragmentId);
    this.fragment = fragment;
    this.rate = fragmentConvert.includes(quality) ? 1 : 0;
    // A rate of 0 stays 0 here instead of becoming a divisor. With 48 held and a rate of 1 the
    // limit is 48.
    this.max = this.rate && Math.floor(owned / this.rate);
    this.item.updateData(superFragmentId, 0, true, false, true, true);
    this.bgImg.loadSpriteFrame(Tools.getAtlasGenBg(quality), UrlConfig.QUALITY_ATLAS);
    showGeneralHead(this.img, general.gTmpId);
    this.lblName.text = ItemPto.getTable(fragment)?.name ?? "";
    this.lblHint.text = this.rate ? `拥有${this.superName}：${getNumberSimplify(owned)}` : this.noRate;
    // Starts at 1, or at 0 when nothing can be exchanged, since select cuts it down to max.
    this.select(1);
  }

  /** The number stays, unless an exchange has used some up without an answer. */
  override refill(): void {
    // Both are read before super.refill, because initView counts max anew and goes back to 1. If
    // max was 50 and is now 48, the old number is not put back.
    const { max, selected } = this;
    super.refill();
    if (this.max === max) this.select(selected);
  }

  private get superName(): string {
    return ItemPto.getTable(GeneralPto.genMiscTable.superFragmentId)?.name ?? "";
  }

  private get noRate(): string {
    return `该品质的武将无法使用${this.superName}兑换`;
  }

  private select(count: number): void {
    // At a max of 48, 49 becomes 48 and -1 becomes 0, so the buttons need no checks of their own.
    this.selected = Math.max(0, Math.min(this.max, count));
    this.numLabel.text = this.exchangeNum.text = `${this.selected}`;
    // The left icon shows the cost in universal fragments, while both labels show the fragments
    // gained.
    this.item.setCunts(this.selected * this.rate);
  }

  override onClickHandler(button: Button): void {
    playClick();
    if (button === this.btnMax) this.select(this.max);
    else if (button !== this.btnUse) this.select(this.selected + (button === this.btnPlus ? 1 : -1));
    else if (!this.selected) TipsManager.Instance.showTips(this.rate ? `${this.superName}数量不足` : this.noRate);
    else {
      closeOnYes(this, button, "rpc_client_general_change_fragment", { refusal: "兑换失败" });
      GeneralPto.rpc_server_general_change_fragment(this.fragment, this.selected);
    }
  }
}
