import { playClick } from "#core/audio/click_sound";
import { UrlConfig } from "#core/catalogues/url_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { TipsManager } from "#core/tips/tips_manager";
import { BindView } from "#core/views/bind_view";
import { ListItem } from "#core/widgets/list_item";
import { Button } from "#engine/input/button";
import { Skeleton, SkeletonEvent } from "#engine/motion/skeleton";
import { component } from "#engine/scene/component";
import { HorsePto } from "../horse_pto";
import type { HorsePassiveSkill } from "../schema";
import { HorseSkillItem } from "../widgets/horse_skill_item";

/** An effect with its lock, for washing and fusing. */
@component("HorseResetSkillItem")
export class HorseResetSkillItem extends ListItem {
  @BindView(HorseSkillItem) skillItem!: HorseSkillItem;
  @BindView(Button) btnLock!: Button;
  @BindView(SpriteExtends) imgLock!: SpriteExtends;
  @BindView(Skeleton) lockSpine!: Skeleton;

  private locked = false;
  private washing = false;

  override onLoad(): void {
    super.onLoad();
    this.lockSpine.events.on(SkeletonEvent.COMPLETE, this.showLock, this);
  }

  /** In a wash one effect must stay unlocked. */
  updateData(effect: HorsePassiveSkill | undefined, lockState: number, washing = false): void {
    this.locked = lockState === 1;
    this.washing = washing;
    this.skillItem.updateData(effect, 26);
    this.btnLock.node.active = !!effect?.id;
    this.showLock();
  }

  private showLock(): void {
    this.lockSpine.node.active = false;
    this.imgLock.loadSpriteFrame(this.locked ? "btn_horse_close" : "btn_horse_open", UrlConfig.HORSE_ATLAS);
  }

  override onClickHandler(_button: Button): void {
    playClick();
    if (this.washing && !this.locked && HorsePto.lockNum >= HorsePto.skillNum - 1)
      return TipsManager.Instance.showTips("至少要保留一个可洗炼的技能");
    this.locked = !this.locked;
    this.imgLock.loadSpriteFrame("");
    this.lockSpine.node.active = true;
    this.lockSpine.play(this.locked ? "01" : "02");
    EventManager.Instance.emit(EventConfig.HORSE_SKILL_LOCK, this.listId, Number(this.locked));
  }
}
