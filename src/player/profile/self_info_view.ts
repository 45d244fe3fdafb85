/*
 * Runs the player's own card: it asks for the player's data, fills the card and offers the ways to
 * change it. initView prepares the button list and sends the request, and the answer arrives in
 * showInfo, which fills the texts and portrait and then builds the buttons. After that, events
 * keep name, head and frame current while the dialogs opened from here change them. Taps take two
 * paths: the fixed buttons go through onClickHandler, the grid's buttons through the list's
 * selection.
 */
import { BattleType } from "#battle/battle_const";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { playClick } from "#core/audio/click_sound";
import { ClientConfig } from "#core/settings/client_config";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpineExtends } from "#core/resources/spine_extends";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { host } from "#host/host";
import { LoginHandler } from "#login/flow/login_handler";
import { LoginPto } from "#login/flow/login_pto";
import { SDK } from "#sdk/sdk";
import { WxFunctionHandler } from "#sdk/wx_function_handler";
import { BasicPto } from "../basic_pto";
import { type CardView, showCard, showPortrait } from "../cards/player_card";
import { type ProfileButtonEntry, profileButtons } from "./profile_buttons";
import { SelfInfoItem } from "./self_info_item";
import { type PlayerViewInfo, ViewPto } from "../cards/view_pto";

/**
 * The most buttons in a row; the prefab's list is laid out for the same number.
 */
const COLUMNS = 5;

/** The player's own card, with what the player can change about it. */
@component("SelfInfoView")
export class SelfInfoView extends BaseView implements CardView {
  /**
   * The names tie these fields to the nodes of the prefab, so a rename has to be made in both
   * places. The parts that CardView asks for are filled by showCard.
   */
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(SpriteExtends) legionIcon!: SpriteExtends;
  @BindView(SpriteExtends) genImg!: SpriteExtends;
  @BindView(SpineExtends) genSpine!: SpineExtends;
  @BindView(Label) proNum!: Label;
  @BindView(Label) playerName!: Label;
  @BindView(Label) severName!: Label;
  @BindView(Label) uidStr!: Label;
  @BindView(Label) legion!: Label;
  @BindView(Label) legionNum!: Label;
  @BindView(Label) legionLv!: Label;
  @BindView() noLegion!: Node;
  @BindView(Button) btnServer!: Button;
  @BindView(Button) btnRevise!: Button;
  @BindView(Button) btnHeadRefresh!: Button;
  @BindView(Button) btnChange!: Button;
  @BindView(Button) btnExitGame!: Button;
  @BindView() frameRed!: Node;
  @BindView(List) listBtn!: List;

  /**
   * Empty until the player's data has come. The list reads it by index, so it has to be filled
   * before the list gets its count.
   */
  private _btnInfos: ProfileButtonEntry[] = [];

  /**
   * What depends on the client's configuration is settled here once: whether the frame button and
   * the exit button are there.
   */
  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("个人信息");
    this.bgCommon.setCloseCallBack(this.closeView, this);
    this.btnChange.node.active = ClientConfig.isSupportPayment;
    this.btnExitGame.node.active = ClientConfig.isShowExitGameBtn();
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.PLAYER_NAME_CHANGE, this.onNameChange, this);
    events.on(EventConfig.PLAYER_HEAD_CHANGE, this.onHeadChange, this);
    events.on(EventConfig.PLAYER_HEAD_FRAME_CHANGE, this.onFrameChange, this);
  }

  /**
   * The red dot is set by hand at the start, as a later call comes only with a change. The list's
   * callbacks are in place before showButtons gives it a count.
   */
  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.updateARedPointNum(RedDotConfig.AVATAR_FRAME);
    this.listBtn.select = "single";
    this.listBtn.repeatSelect = true;
    this.listBtn.onRender = (cell, i) => cell.getComponent(SelfInfoItem)!.updateData(this._btnInfos[i]!);
    this.listBtn.onSelect = (_cell, i, _previous, byTouch) => this.onSelect(i, byTouch);
    // Without playerInfo no request is sent, and the grid stays empty, since its buttons are built
    // only when the answer is there.
    if (BasicPto.playerInfo) ViewPto.getPlayerScInfo(BasicPto.playerInfo.uid, BattleType.Friend, (info) => this.showInfo(info));
  }

  /**
   * Called with the path of whichever red dot has changed; the others are no concern of this view.
   */
  override updateARedPointNum(path: string): void {
    if (path === RedDotConfig.AVATAR_FRAME) this.frameRed.active = RedDotManager.Instance.isRedDot(path);
  }

  private showInfo({ vinfo }: PlayerViewInfo): void {
    // The answer may come after the card was closed, and its nodes must not be touched then.
    if (!this.isValid) return;
    showCard(this, vinfo);
    showPortrait(vinfo.avatar, this.genImg, this.genSpine);
    if (host().platform === "wechat") WxFunctionHandler.createWxClubButton();
    this.showButtons();
  }

  /**
   * Sizes the grid for what this platform offers. Ten buttons with cells of 116 and a gap of 8
   * give two rows and 2 × 124 − 8 = 240; four buttons give four columns, one row and 116.
   */
  private showButtons(): void {
    this._btnInfos = profileButtons();
    // Fewer buttons than fill a row stand in its middle.
    this.listBtn.columns = Math.min(COLUMNS, this._btnInfos.length);
    const rows = Math.ceil(this._btnInfos.length / COLUMNS);
    // Each row is counted with a gap below it, so the last gap is taken off again.
    this.listBtn.node.height = rows * (this.listBtn.cellHeight + this.listBtn.gapY) - this.listBtn.gapY;
    // Comes last, when entries, columns and height are ready for the cells to be drawn.
    this.listBtn.count = this._btnInfos.length;
  }

  private onNameChange(): void {
    this.playerName.text = BasicPto.playerInfo?.name ?? "";
  }
  /**
   * The small head and the large portrait show the same choice, so both are loaded anew.
   */
  private onHeadChange(): void {
    this.headImg.loadHeadSpriteFrame(BasicPto.headUrl);
    showPortrait(BasicPto.headUrl, this.genImg, this.genSpine);
  }
  private onFrameChange(): void {
    // Falls back to frame 0 if there is no player data.
    this.imgFrame.loadAvatarFrame(BasicPto.playerInfo?.avatarFrame ?? 0);
  }

  /**
   * The click sound belongs to a real touch, so a selection made by code stays silent. If an entry
   * has both a callback and a view, the callback wins and the view is not opened.
   */
  private onSelect(index: number, byTouch: boolean): void {
    const entry = this._btnInfos[index];
    if (!entry) return;
    if (byTouch) playClick();
    if (entry.clickCallback) entry.clickCallback();
    else if (entry.toView) void ViewManager.Instance.showView(entry.toView, entry.params);
  }

  /**
   * Buttons are told apart by identity, and the sound at the end is shared by them all.
   */
  override onClickHandler(button: Button): void {
    const views = ViewManager.Instance;
    if (button === this.btnServer) this.chooseServer();
    else if (button === this.btnRevise) void views.showView(ViewConfig.REVISE_NAME);
    else if (button === this.btnHeadRefresh) void views.showView(ViewConfig.HEAD_CHANGE);
    else if (button === this.btnChange) void views.showView(ViewConfig.AVATAR_FRAME_CHANGE);
    else if (button === this.btnExitGame) SDK.exitSdk();
    playClick();
  }

  /**
   * Needs playerInfo to be there. The current name and grade are written to the cache for this
   * host before the server list is fetched, and the host's id goes along to the selection view.
   */
  private chooseServer(): void {
    const { uid, name, grade } = BasicPto.playerInfo!;
    const curHostId = LoginHandler.ins.hostId;
    LoginPto.updateHostCache(curHostId, uid, name, grade);
    const [all, userAc, recomment] = LoginPto.getServerList(true);
    void ViewManager.Instance.showView(ViewConfig.LOGIN_SELECT, { all, userAc, recomment, handleSelect: true, curHostId });
  }
}
