/*
 * Fills one row with a ranked legion's place, name, score, server and icon, and opens that
 * legion's page on a touch. `updateData` keeps the entry it draws and the touch handler reads it
 * from there, so a row given new data opens the new legion without being hooked up again.
 */
import { serverText } from "#arenas/rank/rank_texts";
import type { RankEntry } from "#arenas/rank/schema";
import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { ViewConfig } from "#core/catalogues/view_config";
import { Tools } from "#core/data/tools";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { ListItem } from "#core/widgets/list_item";
import { TouchEvent } from "#engine/input/touch";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";

/** A legion on the boards of the brawl and the alliance; a touch opens its page. */
@component("LegionBrawlRankLegionItem")
export class LegionBrawlRankLegionItem extends ListItem {
  @BindView(Label) lblRank!: Label;
  @BindView(SpriteExtends) headImg!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(Label) lblProgress!: Label;
  @BindView(Label) lblProgress1!: Label;

  private entry?: RankEntry;

  override onLoad(): void {
    super.onLoad();
    this.node.on(TouchEvent.END, this.openLegion, this);
  }

  updateData(entry: RankEntry): void {
    this.entry = entry;
    this.lblRank.text = entry.rankOrder;
    this.lblName.text = entry.name ?? "";
    this.lblProgress.text = Tools.getNumberSimplify(entry.score ?? 0);
    this.lblProgress1.text = serverText(entry);
    this.headImg.loadSpriteFrame(UrlConfig.getLegionIcon(entry.icon ?? ""));
  }

  private openLegion(): void {
    // A touch may come before the first `updateData`; it then does nothing, not even click.
    if (!this.entry) return;
    playClick();
    // With `||`, a `legionId` of 0 or an empty one also falls back to the entry's own id.
    void ViewManager.Instance.showView(ViewConfig.LEGION_OTHER, { legionId: this.entry.legionId || this.entry.id });
  }
}
