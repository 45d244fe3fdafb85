import { playClick } from "#core/audio/click_sound";
import { BaseView } from "#core/views/base_view";
import { BindView } from "#core/views/bind_view";
import { CommonPopupBg1 } from "#core/menus/common_popup_bg1";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SureTipView } from "#core/tips/sure_tip_view";
import { TipsManager } from "#core/tips/tips_manager";
import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import { List } from "#engine/lists/list";
import type { Node } from "#engine/scene/node";
import { clock } from "#engine/time/time";
import { TouchEvent } from "#engine/input/touch";
import { host } from "#host/host";
import { NetName, NetworkManager } from "#net/network_manager";
import { HANDLE_SELECT_HOST_KEY, LoginHandler } from "../flow/login_handler";
import type { ServerEntry, UserServerEntry } from "../schema";
import { SelectItem, type ServerRow } from "./select_item";
import { SelectTap } from "./select_tap";

/** How the server dialog is opened. */
export interface LoginSelectParams {
  all: ServerEntry[];
  userAc: UserServerEntry[];
  recomment: number[];
  /** In the game: the choice counts from the next start on. */
  handleSelect: boolean;
  /** In the game: where the player is. */
  curHostId?: number;
}

const RECENT = "最近登录";
/** Milliseconds between two clicks on rows that count. */
const CLICK_PAUSE = 5000;

/** Lets the player choose a host: testers at the login, everyone else from the profile. */
@component("LoginSelectView")
export class LoginSelectView extends BaseView {
  @BindView(CommonPopupBg1) bgCommon!: CommonPopupBg1;
  @BindView(List) tapServer!: List;
  @BindView(List) listServer!: List;
  /** For accounts that are new. */
  @BindView() nodeEmpty!: Node;
  @BindView() mask!: Node;

  params!: LoginSelectParams;
  allServerMap = new Map<number, ServerEntry>();
  groupServerMap = new Map<string, ServerEntry[]>();
  tapList: string[] = [];
  curList: ServerRow[] = [];
  private _clickTime = Number.NEGATIVE_INFINITY;

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.setTitle("选择服务器");
    this.bgCommon.setCloseCallBack(this.onClose, this);
    this.mask.on(TouchEvent.END, this.onClose, this);
    this.tapServer.onRender = (cell, i) => cell.getComponent(SelectTap)!.setServerInfo(this.tapList[i]!);
    this.tapServer.onSelect = (_cell, i, previous) => this.onClickTap(i, previous);
    this.listServer.select = "single";
    this.listServer.repeatSelect = true;
    this.listServer.onRender = (cell, i) => this.onRenderItem(cell, i);
    this.listServer.onSelect = (_cell, i, _previous, byTouch) => byTouch && this.onClickItem(i);
  }

  override initView(viewInfo: ViewEntry, params: LoginSelectParams): void {
    super.initView(viewInfo, params);
    this.params = params;
    this.allServerMap = new Map(params.all.map((server) => [server.hostId, server]));
    this.groupServerMap.clear();
    for (const server of params.all) {
      const group = this.groupServerMap.get(server.groupName);
      if (group) group.push(server);
      else this.groupServerMap.set(server.groupName, [server]);
    }
    this.tapList = [RECENT, ...[...this.groupServerMap.keys()].sort((a, b) => a.localeCompare(b))];
    this.tapServer.selectSilently(-1);
    this.tapServer.count = this.tapList.length;
    this.tapServer.selectedIndex = 0;
  }

  override onDisable(): void {
    super.onDisable();
    this.allServerMap.clear();
    this.groupServerMap.clear();
  }

  private onClickTap(index: number, previous: number | undefined): void {
    if (previous !== undefined && previous >= 0) click();
    const { userAc } = this.params;
    const name = this.tapList[index];
    if (name === undefined) return;
    this.curList = index
      ? (this.groupServerMap.get(name) ?? []).map((info) => ({
          type: 0,
          info,
          extraData: userAc.find((role) => role.hostId === info.hostId),
        }))
      : userAc.map((role) => ({ type: 1, info: role.hostInfo, extraData: role }));
    this.nodeEmpty.active = !this.curList.length;
    this.listServer.selectSilently(-1);
    this.listServer.count = this.curList.length;
    this.listServer.scrollTo(0);
  }

  private onRenderItem(cell: Node, index: number): void {
    const row = this.curList[index]!;
    const { curHostId } = this.params;
    cell.getComponent(SelectItem)!.setServerInfo(row, curHostId !== undefined && row.info?.hostId === curHostId);
  }

  private onClickItem(index: number): void {
    click();
    if (clock.elapsed() - this._clickTime < CLICK_PAUSE) return;
    this._clickTime = clock.elapsed();
    const hostId = this.curList[index]?.info?.hostId;
    if (hostId === undefined) return;
    if (!this.params.handleSelect) EventManager.Instance.emit(EventConfig.LOGIN_HOST_SELECTED, false, hostId);
    else if (hostId === this.params.curHostId) TipsManager.Instance.showTips("您当前正在此服务器");
    else this.confirm(hostId);
  }

  private confirm(hostId: number): void {
    SureTipView.openSureTip({
      title: "系统提示",
      text: "重新选择服务器？请退出游戏后重新打开游戏。",
      hideCloseBtn: true,
      sureStr: "确定",
      cancelStr: "取消",
      sureFun: () => {
        host().storage.set(HANDLE_SELECT_HOST_KEY, String(hostId));
        LoginHandler.ins.reloadGame();
      },
    });
    this.closeView();
  }

  /** Without a choice there is no login, so the line ends, and nobody tries to mend it. */
  private onClose(): void {
    this.closeView();
    if (this.params.handleSelect) return;
    NetworkManager.cutOff = true;
    NetworkManager.closeNet(NetName.DEFAULT);
  }
}

const click = (): void => playClick();
