/*
 * Fills the small cards of a result: generals with their remaining health, generals beside their
 * figures, and the players of a drill. Each card is a component bound to its prefab's nodes by
 * name, and gets its data through a single call that overwrites what it showed before. The cards
 * compute little themselves, and leave portraits, quality frames and names to the shared helpers
 * for heads.
 */
import { UrlConfig } from "#core/catalogues/url_config";
import { SpriteExtends } from "#core/resources/sprite_extends";
import { BaseComponent } from "#core/views/base_component";
import { BindView } from "#core/views/bind_view";
import { ProgressBar } from "#engine/drawing/progress_bar";
import { component } from "#engine/scene/component";
import { Label } from "#engine/text/label";
import { RichText } from "#engine/text/rich_text";
import { classOf, nameOf, showGeneralHead, showPlayerHead, showQuality } from "../hud/heads";
import type { OverGeneral } from "../objects/battle_object_layer";

/**
 * Holds what both general cards have in common. It isn't registered as a component itself, so
 * prefabs use its subclasses.
 */
class GeneralSquare extends BaseComponent {
  @BindView(SpriteExtends) spHeadBg!: SpriteExtends;
  @BindView(SpriteExtends) spHead!: SpriteExtends;
  @BindView(SpriteExtends) spFrame!: SpriteExtends;

  protected showHead(gid: number, quality: number): void {
    showGeneralHead(this.spHead, gid);
    showQuality(this.spHeadBg, this.spFrame, quality);
  }
}

/** A general of the player's, with the health that the fight has left him. */
@component("BattleOverGeneralItem")
export class BattleOverGeneralItem extends GeneralSquare {
  @BindView(ProgressBar) barHp!: ProgressBar;
  @BindView(Label) lblBlood!: Label;

  showGeneralInfo({ gid, hpPercent, quality }: OverGeneral): void {
    this.showHead(gid, quality);
    // Set in both directions, so a card shown again for a living general loses its grey.
    this.spHead.gray = this.spHeadBg.gray = this.spFrame.gray = hpPercent <= 0;
    this.barHp.progress = hpPercent;
    // A survivor never reads 0%: 0.004 gives 0 after rounding down and is raised to 1. The tiny
    // addition makes up for binary fractions, as 100 * 0.29 falls just short of 29 and would read
    // 28%.
    this.lblBlood.text = `${hpPercent > 0 ? Math.max(1, Math.floor(100 * hpPercent + 1e-9)) : 0}%`;
  }
}

/** A general before his figures. */
@component("BattleStatGeneralItem")
export class BattleStatGeneralItem extends GeneralSquare {
  @BindView(SpriteExtends) spType!: SpriteExtends;
  @BindView(Label) lblName!: Label;

  showGeneralInfo(gid: number, quality: number, name: string): void {
    this.showHead(gid, quality);
    this.lblName.text = nameOf({ gid, name });
    // The zero is part of the name, so a class of 3 loads `icon_sign_job03`.
    this.spType.loadSpriteFrame(`icon_sign_job0${classOf(gid)}`, UrlConfig.ARRAY_ATLAS);
  }
}

/**
 * What a drill's card needs, already formatted by the caller. `imgIcon` is handed on as the two
 * arguments of `loadSpriteFrame`, so its order matters.
 */
export interface AvterInfo {
  avter: string;
  avaFrame: string | number;
  name: string;
  imgIcon: [frame: string, atlas: string];
  /** Rich text. */
  progress: string;
}

/** A player of a drill, with the points. */
@component("BattleOverAvter")
export class BattleOverAvter extends BaseComponent {
  @BindView(SpriteExtends) imgHead!: SpriteExtends;
  @BindView(SpriteExtends) imgFrame!: SpriteExtends;
  @BindView(SpriteExtends) img!: SpriteExtends;
  @BindView(Label) lblName!: Label;
  @BindView(RichText) lblProgress!: RichText;

  setItemData({ avter, avaFrame, name, imgIcon, progress }: AvterInfo): void {
    showPlayerHead(this.imgHead, this.imgFrame, { avatar: avter, avaFrame });
    this.lblName.text = name;
    this.img.loadSpriteFrame(...imgIcon);
    this.lblProgress.text = progress;
  }
}
