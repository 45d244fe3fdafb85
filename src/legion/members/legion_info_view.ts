import { playClick } from "#core/audio/click_sound";
import { CommonTipsConfig } from "#core/catalogues/common_tips_config";
import { ShopType, ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { Button } from "#engine/input/button";
import { List } from "#engine/lists/list";
import { component } from "#engine/scene/component";
import type { Vec2 } from "#engine/scene/geometry";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { UserCmdPto } from "#login/game/user_cmd_pto";
import { BasicPto } from "#player/basic_pto";
import { MarketPto } from "#shop/market/market_pto";
import { countText, levelRow, showEmblem } from "../legion_looks";
import { LegionPto } from "../legion_pto";
import { Legion_Op } from "../positions";
import type { LegionMemberInfo } from "../schema";
import { LegionInfoItem } from "./legion_info_item";
import { LegionOpView } from "./legion_op_view";
import { type LegionMemberRow, memberRows, opEntries } from "./member_rules";

/** The player's own legion: its level, its notice and its members, and for those who lead it the ways to run it. */
@component("LegionInfoView")
export class LegionInfoView extends BaseView {
  @BindView(CommonPopupBg1) comm!: CommonPopupBg1;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblLv!: Label;
  @BindView(Label) lblExp!: Label;
  @BindView(Label) lblCounts!: Label;
  @BindView(Label) lblNotice!: Label;
  @BindView(ProgressBar) barExp!: ProgressBar;
  @BindView(Button) btnRequest!: Button;
  @BindView(Button) btnManager!: Button;
  @BindView(Button) btnHead!: Button;
  @BindView() requestRed!: Node;
  @BindView() noticeRed!: Node;
  @BindView(List) list!: List;
  @BindView(LegionOpView) opView!: LegionOpView;

  private rows: LegionMemberRow[] = [];

  override onLoad(): void {
    super.onLoad();
    this.comm.setCloseCallBack(this.closeView, this);
    this.list.onRender = (cell, index) => cell.getComponent(LegionInfoItem)!.updateData(this.rows[index]!);
    const marks = { [RedDotConfig.LEGION_NOTICE]: this.noticeRed, [RedDotConfig.LEGION_REQUEST_JOIN]: this.requestRed };
    for (const [path, mark] of Object.entries(marks))
      this.setRedCb(path, "LegionView", () => (mark.active = RedDotManager.Instance.isRedDot(path)));
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.LEGION_DETAIL_INFO_UPDATE, this.showHeader, this);
    events.on(EventConfig.LEGION_STATUS_UPDATE, this.showButtons, this);
    events.on(EventConfig.LEGION_MEMBER_LIST_UPDATE, this.showMembers, this);
    events.on(EventConfig.LEGION_OPERATE, this.openMenu, this);
    events.on(EventConfig.LEGION_OPVIEW_HIDE, this.turnArrowsBack, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const legionId = LegionPto.myInfo?.legionId ?? "";
    LegionPto.rpc_server_legion_detail(legionId);
    LegionPto.rpc_server_legion_member(legionId);
    if (!MarketPto.getMarketInfo(ShopType.LEGION_ID)) this.scheduleOnce(() => MarketPto.rpc_server_market_info(ShopType.LEGION_ID), 0.15);
  }

  override onDestroy(): void {
    if (LegionPto.noticeRedFlag) UserCmdPto.rpc_server_common_tips_click(CommonTipsConfig.LEGION_INTRO_CHANGE);
  }

  override onClickHandler(button: Button): void {
    playClick();
    const { LEGION_MANAGER, LEGION_APPLY, LEGION_CHANGE_AVTAR } = ViewConfig;
    void ViewManager.Instance.showView(
      button === this.btnManager ? LEGION_MANAGER : button === this.btnRequest ? LEGION_APPLY : LEGION_CHANGE_AVTAR,
    );
  }

  private get position(): number {
    return LegionPto.myInfo?.pos ?? 0;
  }

  private showHeader(): void {
    const detail = LegionPto.detailInfo;
    if (!detail) return;
    const cost = levelRow(detail.lv + 1) && levelRow(detail.lv)?.costExp;
    showEmblem(this.headImg, detail.icon);
    this.lblNotice.text = `公告: ${detail.intro}`;
    this.lblCounts.text = countText(detail);
    this.lblName.text = detail.name;
    this.lblLv.text = `${detail.lv}级`;
    this.lblExp.text = cost ? `${detail.exp}/${cost}` : "满级";
    this.barExp.progress = cost ? detail.exp / cost : 1;
    this.showButtons();
  }

  private showButtons(): void {
    this.btnRequest.node.active = LegionPto.checkPosPrivilege(this.position, Legion_Op.Agree);
    this.btnManager.node.active = this.btnHead.node.active = LegionPto.checkPosPrivilege(this.position, Legion_Op.Edit);
  }

  private showMembers(): void {
    if (!LegionPto.memberList) return;
    this.rows = memberRows(LegionPto.memberList, (uid) => LegionPto.needHelp(uid));
    this.list.count = this.rows.length;
  }

  private openMenu(member: LegionMemberInfo, point: Vec2): void {
    const player = { uid: BasicPto.playerInfo!.uid, position: this.position };
    const members = this.rows.map(({ info }) => info);
    this.opView.node.active = true;
    this.opView.updateInfo(opEntries(player, member, members, LegionPto.getMisc().positionMp), member.uid, point, member.name);
  }

  private turnArrowsBack(): void {
    for (const cell of this.list.cells) cell.getComponent(LegionInfoItem)!.recoverCheck();
  }
}
