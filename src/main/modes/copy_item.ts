import { MatchPto } from "#arenas/ladder/match_pto";
import { ManeuverPto } from "#arenas/drill/maneuver_pto";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig, type UnLockCode } from "#core/data/unlock_config";
import { UrlConfig } from "#core/catalogues/url_config";
import type { ViewEntry } from "#core/catalogues/view_config";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { ItemPto } from "#items/item_pto";
import { MinePto } from "#mines/mine_pto";
import { AlienInvadePto } from "#pve/invasion/alien_invade_pto";
import { DefenceWarPto } from "#pve/pavilion/defence_war_pto";
import { TrialMingjiangPto } from "#treasures/named_trial/trial_mingjiang_pto";

/** A game mode in one of the lists that lead to them. */
export interface ModeInfo {
  /** A picture of the atlas of modes. */
  btnName: string;
  toView: ViewEntry;
  lock: UnLockCode;
  /** Any of these lights the mode's red dot. */
  red: readonly string[];
}

const line = (label: string, value: string | number): string => `<color=#5E5550>${label}</color><color=#925a47>${value}</color>`;

/** Where the player stands in a mode; the empty text while the server hasn't said. */
const states: Partial<Record<UnLockCode, () => string>> = {
  KQ: () => (MinePto.getMineInfo() ? line("空闲矿工：", MinePto.getLeftMiner()) : ""),
  QXZB() {
    if (!MatchPto.seasonInfo) return "";
    const { rank } = MatchPto.seasonInfo;
    // A player without a place stands behind all who have one.
    const place = MatchPto.getShowRank(rank > 0 ? rank : Number.POSITIVE_INFINITY);
    return line("排名：", Tools.openLock(UnLockConfig.QXZB) ? "-" : place);
  },
  SWJG() {
    const info = DefenceWarPto.getDefenseInfo();
    const wave = info && DefenceWarPto.InfoLayer(Math.min(info.curLayerId, DefenceWarPto.InfoMisc()?.maxLayerId ?? info.curLayerId));
    return wave ? line("当前挑战：", `${wave.cid}-${wave.layerIdx}`) : "";
  },
  YW() {
    const ticket = ManeuverPto.misc?.itemId ?? 0;
    return line(`${ItemPto.getTable(ticket)?.name ?? ""}:`, ItemPto.getItemCounts(ticket));
  },
  MJSL: () => line("速战次数：", TrialMingjiangPto.swapsLeft),
  MZRQ() {
    const most = TableManager.Instance.getTable(TableConfig.INFO_ALIEN_INVADE_MISC, 1)?.fightTimes ?? 0;
    return AlienInvadePto.alienInvade ? line("挑战次数：", most - AlienInvadePto.alienInvade.fightTimes) : "";
  },
};

/** The banner of a mode with its state; grey, with its condition, while the mode is locked. */
@component("CopyItem")
export class CopyItem extends ListItem {
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView() red!: Node;
  @BindView(RichText) desc!: RichText;
  @BindView() descPlate!: Node;
  @BindView() nodeLock!: Node;
  @BindView(Label) lblLock!: Label;

  /** Guides find a mode by it. */
  _info?: ModeInfo;

  get info(): ModeInfo | undefined {
    return this._info;
  }

  updateData(info: ModeInfo, red = false, locked = false): void {
    this._info = info;
    this.img.loadSpriteFrame(info.btnName, UrlConfig.COPY_ATLAS);
    this.img.gray = locked;
    this.red.active = red;
    this.desc.text = states[info.lock]?.() ?? "";
    this.descPlate.active = !!this.desc.text;
    this.nodeLock.active = locked;
    this.lblLock.text = locked ? Tools.openLock(info.lock) : "";
  }
}
