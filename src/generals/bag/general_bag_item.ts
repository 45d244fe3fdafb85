import { UrlConfig } from "#core/catalogues/url_config";
import { Tools } from "#core/data/tools";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { RedDotManager } from "#core/red_dots/red_dot_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BindView } from "#core/views/bind_view";
import { component } from "#engine/scene/component";
import type { Node } from "#engine/scene/node";
import { GeneralCardItem } from "../general_card_item";
import { GeneralPto } from "../general_pto";
import type { GeneralRecord } from "../schema";

/** A general in the bag, owned or not. */
@component("GeneralBagItem")
export class GeneralBagItem extends GeneralCardItem {
  /** What only an owned general shows. */
  @BindView() gen!: Node;
  @BindView(SpriteExtends) typeImg!: SpriteExtends;
  @BindView() team!: Node;
  @BindView() red!: Node;

  private general: GeneralRecord | null = null;

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GENERAL_STAR_UP, this.onStarUp, this);
  }
  override onDisable(): void {
    EventManager.Instance.removeAll(this);
  }

  updateData(gTmpId: number): void {
    const general = (this.general = GeneralPto.getGeneralInfoByTmpId(gTmpId));
    const { home, fightType } = this.drawCard(gTmpId, general);
    // The cell no longer follows the general that it showed before.
    this.redDic?.clear();
    this.gen.active = !!general;
    if (!general) return;
    this.team.active = GeneralPto.isInTeam(general.gid);
    this.typeImg.loadSpriteFrame(Tools.getMainFightByType(fightType), UrlConfig.ARRAY_ATLAS);
    const path = GeneralPto.getGeneralBagKey(home, general.gid);
    // A general who has just joined is drawn before his dot is set.
    RedDotManager.Instance.insertNode(path);
    this.setRedCb(path, `GeneralBagItem${this.listId}`, () => (this.red.active = RedDotManager.Instance.isRedDot(path)));
  }

  private onStarUp({ gid, star }: GeneralRecord): void {
    if (gid === this.general?.gid) this.showStars(star);
  }
}
