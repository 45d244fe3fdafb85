import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotConfig } from "#core/red_dots/red_dot_config";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { ClientConfig } from "#core/settings/client_config";
import { ServerClock } from "#core/time/server_clock";
import { TimeUtils } from "#core/time/time_utils";
import { TipsManager } from "#core/tips/tips_manager";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { countDown } from "#families/countdown";
import { LegionAllyPto } from "#legion_events/legion_ally_pto";
import { LegionBattlePto } from "#legion_events/legion_battle_pto";
import { LegionBossPto } from "#legion_events/legion_boss_pto";
import { ChatPto, ChatType } from "#social/chat/chat_pto";
import { LegionBargainingPto } from "../bargain/legion_bargaining_pto";
import { countText, showEmblem } from "../legion_looks";
import { LegionPto } from "../legion_pto";
import { chatPreview } from "./chat_preview";

const RED_KEY = "LegionView";

const show = (entry: ViewEntry, params?: unknown): void => void ViewManager.Instance.showView(entry, params);
const toast = (text: string): void => TipsManager.Instance.showTips(text);

/** Counts down to "00:00" on the label's plate, which then goes. */
function showTimeLeft(label: Label, end = 0): void {
  const plate = label.node.parent!;
  plate.active = end > ServerClock.serverTime;
  countDown(label, plate.active ? end + 1 : 0, { text: (left) => TimeUtils.CD2StrNum(left - 1), onEnd: () => (plate.active = false) });
}

/** The legion's camp, whose buildings lead to all that a member can do. */
@component("LegionView")
export class LegionView extends BaseView {
  @BindView(SpriteExtends) imgLegionIcon!: SpriteExtends;
  @BindView(SpriteExtends) bhhmImg!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblCounts!: Label;
  @BindView(Label) chatLabel!: Label;
  @BindView(Label) lblChatNum!: Label;
  @BindView(Label) lblBargainTime!: Label;
  @BindView(Label) lblBhhmTime!: Label;
  @BindView(Button) btnChat!: Button;
  @BindView(Button) btnBattle!: Button;
  @BindView(Button) btnInfo!: Button;
  @BindView(Button) btnFlag!: Button;
  @BindView(Button) btnMission!: Button;
  @BindView(Button) btnHelp!: Button;
  @BindView(Button) btnShop!: Button;
  @BindView(Button) btnBoss!: Button;
  @BindView(Button) btnBhhm!: Button;
  @BindView(Button) btnRank!: Button;
  @BindView(Button) btnBargain!: Button;
  @BindView(Button) btnRedPacket!: Button;
  @BindView(Button) btnSign!: Button;
  @BindView(Button) btnClose!: Button;
  @BindView() chatRed!: Node;
  @BindView() infoRed!: Node;
  @BindView() bossRed!: Node;
  @BindView() helpRed!: Node;
  @BindView() redPacketRed!: Node;
  @BindView() missionRed!: Node;
  @BindView() shopRed!: Node;
  @BindView() battleRed!: Node;
  @BindView() redBargain!: Node;
  @BindView() bhhmRed!: Node;
  @BindView() signRed!: Node;

  private readonly actions: Record<string, () => void> = {
    btnBattle() {
      const lock = Tools.openLock(UnLockConfig.JTJS);
      if (lock) toast(lock);
      else show(ViewConfig.LEGION_BATTLE_MAIN);
    },
    btnBoss() {
      if (!LegionBossPto.isOpen) toast("军团挑战时间为周一至周五");
      else if ((LegionBossPto.bossInfo?.newFightTime ?? 0) > ServerClock.serverTime) toast("新成员需要次日才能参与此玩法！");
      else show(ViewConfig.LEGION_BOSS);
    },
    btnInfo: () => show(ViewConfig.LEGION_INFO),
    btnFlag: () => show(ViewConfig.LEGION_INFO),
    btnMission: () => show(ViewConfig.LEGION_MISSION),
    btnHelp: () => show(ViewConfig.LEGION_HELP),
    btnShop: () => show(ViewConfig.LEGION_SHOP),
    btnChat: () => show(ViewConfig.CHAT, ChatType.LEGION),
    btnRank: () => show(ViewConfig.LEGION_RANK),
    btnRedPacket: () => show(ViewConfig.LEGION_RED_PACKET),
    btnSign: () => show(ViewConfig.LEGION_SIGN),
    btnBargain: () => show(ViewConfig.LEGION_BARGAINING),
    btnBhhm: () => show(ViewConfig.LEGION_BHHM),
    btnClose: () => this.closeView(),
  };

  override onLoad(): void {
    super.onLoad();
    const marks = {
      [RedDotConfig.LEGION_INFO]: this.infoRed,
      [RedDotConfig.LEGION_BOSS]: this.bossRed,
      [RedDotConfig.LEGION_HELP]: this.helpRed,
      [RedDotConfig.LEGION_RED_PACKET]: this.redPacketRed,
      [RedDotConfig.LEGION_MISSION]: this.missionRed,
      [RedDotConfig.LEGION_SHOP]: this.shopRed,
      [RedDotConfig.LEGION_SIGN]: this.signRed,
      [RedDotConfig.LEGION_BATTLE]: this.battleRed,
      [RedDotConfig.LEGION_BARGAIN]: this.redBargain,
      [RedDotConfig.LEGION_BHHM]: this.bhhmRed,
    };
    for (const [path, mark] of Object.entries(marks))
      this.setRedCb(path, RED_KEY, () => (mark.active = RedDotManager.Instance.isRedDot(path)));
    this.setRedCb(ChatPto.getChannelRedKey(ChatType.LEGION), RED_KEY, this.showUnread);
    if (!Tools.openLock(UnLockConfig.JTJS)) this.onFuncOpen(UnLockConfig.JTJS);
    this.btnRedPacket.node.active = ClientConfig.isSupportPayment;
  }

  override onEnable(): void {
    const events = EventManager.Instance;
    events.on(EventConfig.LEGION_DETAIL_INFO_UPDATE, this.showHeader, this);
    events.on(EventConfig.LEGION_STATUS_UPDATE, this.showSign, this);
    events.on(EventConfig.FUNC_OPEN, this.onFuncOpen, this);
    events.on(EventConfig.CHAT_NEW, this.showChat, this);
    events.on(EventConfig.CHAT_UPDATE, this.showChat, this);
    events.on(EventConfig.LEGION_BARGAIN_INFO_UPDATE, this.showBargain, this);
    events.on(EventConfig.BHHM_UPDATE, this.showAlliance, this);
    events.on(EventConfig.BHHM_MAIN_UPDATE, this.showAlliance, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    const legionId = LegionPto.myInfo?.legionId ?? "";
    LegionPto.rpc_server_legion_detail(legionId);
    LegionPto.rpc_server_legion_member(legionId);
    this.showHeader();
    this.showSign();
    this.showChat();
    this.showBargain();
    this.showAlliance();
    LegionPto.rpc_server_legion_help_list();
    LegionAllyPto.rpc_server_legion_ally_info();
  }

  override onClickHandler(button: Button): void {
    playClick();
    this.actions[button.node.name]?.();
  }

  private onFuncOpen(code: string): void {
    if (code === UnLockConfig.JTJS) LegionBattlePto.rpc_server_legion_battle_overview();
  }

  private showHeader(): void {
    const detail = LegionPto.detailInfo;
    // What is held may still be of a former legion.
    if (!detail || detail.name !== LegionPto.myInfo?.name) return;
    showEmblem(this.imgLegionIcon, detail.icon);
    this.lblName.text = detail.name;
    this.lblCounts.text = countText(detail);
  }

  private showSign(): void {
    this.btnSign.node.active = LegionPto.inLegion();
  }

  private showChat(): void {
    this.chatLabel.text = chatPreview(ChatPto.getChatInfos(ChatType.LEGION)?.at(-1));
  }

  private showUnread(): void {
    const unread = ChatPto.getChannelRedNum(ChatType.LEGION);
    this.chatRed.active = unread > 0;
    this.lblChatNum.text = ChatPto.formatRedNum(unread);
  }

  private showBargain(): void {
    showTimeLeft(this.lblBargainTime, LegionBargainingPto.info?.endTs);
  }

  private showAlliance(): void {
    const { flag, isOpen, info, allyInfo } = LegionAllyPto;
    this.btnBhhm.node.active = flag === 1;
    showTimeLeft(this.lblBhhmTime, isOpen ? info?.endTs : 0);
    if (!allyInfo) return;
    const stages = TableManager.Instance.getTable(TableConfig.INFO_BHHM_MISC, 1)!.imgLvArr;
    this.bhhmImg.loadSpriteFrame(`${UrlConfig.LEGION_PATH}/img_legion_building10_${stages.findLastIndex((lv) => allyInfo.lv >= lv) + 1}`);
  }
}
