/*
 * Shows the alliance's vault, where offers stand under the title of their level, and a level opens
 * through purchases in the one before. The shared vault code draws the list from the offers of
 * `LegionAllyPto`, again at each news of an exchange.
 */
import { ACT_Id } from "#activities/act_id";
import { showVault } from "#activities/exchange/exchange_views";
import { vaultLockText } from "#activities/exchange/offer";
import { WeeklyActPto } from "#activities/weekly_act_pto";
import type { ViewEntry } from "#core/catalogues/view_config";
import { EventConfig } from "#core/events/event_config";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { PrefabAsset } from "#engine/assets/assets";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { Label } from "#engine/text/label";
import { ResItem } from "#items/icons/res_item";
import { LegionAllyPto } from "../legion_ally_pto";
import { AllianceDialog } from "./alliance_dialog";

/** The title of a vault's level for a list that serves only the alliance. */
@component("BhhmExchangeTitleItem")
export class BhhmExchangeTitleItem extends ListItem {
  @BindView(Label) lblTitle!: Label;

  updateData({ round }: { round: number }): void {
    // With level 1 unlocked, round 1 shows its plain title and round 2 the text that tells how to
    // open it.
    this.lblTitle.text = LegionAllyPto.exUnlockLv >= round ? `${round}级宝库` : vaultLockText(round);
  }
}

/** The vault, where crystals buy goods level by level. */
@component("LegionBhhmExchangeView")
export class LegionBhhmExchangeView extends AllianceDialog {
  @BindView(ResItem) res!: ResItem;
  @BindView() titleItem!: Node;
  nodePrefab!: PrefabAsset;

  protected readonly news = EventConfig.BHHM_EXCHANGE_UPDATE;

  override onLoad(): void {
    super.onLoad();
    // The prefab is handed to the shared `WeeklyActPto` on loading, before `initView` builds the
    // list; `onDestroy` clears the nodes kept there.
    WeeklyActPto.setPrefab(this.nodePrefab);
  }

  override initView(viewInfo?: ViewEntry, params?: unknown): void {
    super.initView(viewInfo, params);
    this.res.setResType(LegionAllyPto.misc.exchangeId);
    this.res.hidePlusBtn();
  }

  protected rebuild(): void {
    showVault(this.list, this.titleItem, ACT_Id.BHHM, LegionAllyPto.getOffers());
  }

  override onDestroy(): void {
    WeeklyActPto.clearNodes();
  }
}
