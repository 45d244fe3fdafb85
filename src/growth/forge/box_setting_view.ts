import { playClick } from "#core/audio/click_sound";
import { ViewConfig, type ViewEntry } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { Tools } from "#core/data/tools";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { ClientConfig } from "#core/settings/client_config";
import { BindView } from "#core/views/bind_view";
import { Button } from "#engine/input/button";
import { component } from "#engine/scene/component";
import { CardType } from "#shop/cards/schema";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { type AutoChoice, type AutoOffer, AutoSettingView, type AutoTicks, markOf, tickOf } from "../auto_setting_view";
import { MagicBoxPto } from "./magic_box_pto";

/** Sets up forging by itself, and starts it. */
@component("BoxSettingView")
export class BoxSettingView extends AutoSettingView {
  @BindView(Button) btnCount!: Button;
  @BindView(Button) btnBoxExpUp!: Button;

  protected get offer(): AutoOffer {
    const level = MagicBoxPto.boxGrade?.grade ?? 1;
    const skills = Object.entries(TableManager.Instance.getWholeTable(TableConfig.INFO_MA_SKILL) ?? {});
    const skillsAt = (first: boolean): string[] => skills.flatMap(([id, { slotIndex }]) => ((slotIndex === 1) === first ? id : []));
    return {
      qualities: MagicBoxPto.getBoxLvTabel(level)!.qualityRate.flatMap(([rate, quality]) => (rate > 0 ? quality : [])),
      attributes: [skillsAt(true), skillsAt(false)],
      batches: MagicBoxPto.boxOtherTabel!.selectOpenCnt,
      level,
      lockType: 1,
      lockText: (lock) => `锻造台达到Lv.${lock}解锁`,
      mayHasten: YuekaPto.isJumpAdv,
    };
  }

  protected get stored(): AutoChoice {
    return { qua: MagicBoxPto.boxSetting?.qua ?? 0, count: MagicBoxPto.boxSetting?.openAmount ?? 1 };
  }

  protected getTick(key: keyof AutoTicks): string[] {
    return MagicBoxPto.getTick(key);
  }

  override onLoad(): void {
    super.onLoad();
    this.bgCommon.hideTitle();
    this.btnBoxExpUp.node.active = !ClientConfig.isVerify;
  }

  override onEnable(): void {
    super.onEnable();
    EventManager.Instance.on(EventConfig.BOX_LV_UPDATE, this.showBatches, this);
  }

  override initView(viewInfo: ViewEntry): void {
    super.initView(viewInfo);
    this.btnBoxExpUp.gray = !!Tools.openLock(UnLockConfig.IMPERIAL_SEAL);
    markOf(this.btnCount).active = MagicBoxPto.isTicked("tzj");
  }

  override onClickHandler(button: Button): void {
    if (button !== this.btnBoxExpUp) return super.onClickHandler(button);
    playClick();
    this.visit(UnLockConfig.IMPERIAL_SEAL, ViewConfig.BOX_EXP_UP);
  }

  protected offerCard(): void {
    this.visit(UnLockConfig.YK, ViewConfig.MONTH_CARD, CardType.MONTH);
  }

  protected send({ qua, count }: AutoChoice, ticks: AutoTicks): void {
    const extra = JSON.stringify({ ...ticks, tzj: tickOf(this.btnCount) });
    this.closeOnYes(this.btnStart, "rpc_client_mbox_setting_ret");
    MagicBoxPto.sendSetting({ ...MagicBoxPto.boxSetting, qua, openAmount: count, extra });
  }
}
