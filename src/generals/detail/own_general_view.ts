/*
 * Keeps the screen of an owned general up to date. Star and level events run refresh, which
 * redraws the stars and buttons and then asks for the attributes; a force update asks for the
 * attributes alone. The answer arrives later through showProperty, which subclasses can extend.
 * All of it works on gid, which a subclass has to set before it calls refresh.
 */
import { playClick } from "#core/audio/click_sound";
import { ViewConfig } from "#core/catalogues/view_config";
import { GeneralQuality } from "#core/data/tool_const";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { BindView } from "#core/views/bind_view";
import { ViewManager } from "#core/views/view_manager";
import { Button } from "#engine/input/button";
import { GeneralInfoType } from "../general_const";
import { type GeneralProperty, GeneralPto } from "../general_pto";
import { GeneralStageView } from "./general_stage_view";

/** Base of the screens of an owned general: they follow its stars and level, and lead to frames, reset and convert. */
export abstract class OwnGeneralView extends GeneralStageView {
  @BindView(Button) btnChange!: Button;
  @BindView(Button) btnStyle!: Button;
  @BindView(Button) btnAgain!: Button;
  @BindView(Button) btnConvert!: Button;

  /** Of the general who is shown. */
  protected gid = "";

  override onEnable(): void {
    EventManager.Instance.on(EventConfig.GENERAL_STAR_UP, this.refresh, this);
    EventManager.Instance.on(EventConfig.PLAYER_GRADE_UP, this.refresh, this);
    // Bonds and the camp's bonus change the attributes while the screen stays open.
    EventManager.Instance.on(EventConfig.FORCE_UPDATE, this.askProperty, this);
  }

  protected refresh(): void {
    const { gid } = this;
    const general = GeneralPto.getGeneralInfoById(gid);
    if (!general) return;
    const isRed = GeneralPto.templateOf(gid)?.quality === GeneralQuality.RED;
    // Reset needs a red general with at least one star, while convert needs only the red quality:
    // a red general at 0 stars shows convert but not reset.
    this.btnAgain.node.active = isRed && general.star > 0;
    this.btnConvert.node.active = isRed;
    this.generalStar.setInfo(general, GeneralInfoType.ZR);
    this.askProperty();
  }

  /**
   * The gid is captured before asking and compared when the answer comes. If the player has moved
   * from g1 to g2 meanwhile, the late answer for g1 is dropped instead of being shown under g2.
   */
  private askProperty(): void {
    const { gid } = this;
    if (!gid) return;
    GeneralPto.getGenAttInfo(gid, (property) => {
      if (this.isValid && gid === this.gid) this.showProperty(property);
    });
  }

  protected showProperty(property: GeneralProperty): void {
    this.generalStar.setAttr(property);
  }

  /**
   * btnChange has no branch here, so a subclass has to give it its action; a click on it still
   * makes the sound.
   */
  override onClickHandler(button: Button): void {
    const views = ViewManager.Instance;
    if (button === this.btnStyle) void views.showView(ViewConfig.STYLE, this.gid);
    else if (button === this.btnAgain) void views.showView(ViewConfig.GEN_RESET, this.gid);
    else if (button === this.btnConvert) void views.showView(ViewConfig.GENERAL_CONVER, this.gid);
    playClick();
  }
}
