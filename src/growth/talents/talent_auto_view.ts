/*
 * Fills the shared dialog for automatic drawing with what talents offer: reachable qualities,
 * attributes, batch sizes and the choice made before. On confirmation it packs the choice into one
 * settings message. The server's yes, handled in `TalentPto`, is what starts the automatic mode.
 */
import { ViewConfig } from "#core/catalogues/view_config";
import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { UnLockConfig } from "#core/data/unlock_config";
import { EventConfig } from "#core/events/event_config";
import { EventManager } from "#core/events/event_manager";
import { component } from "#engine/scene/component";
import { CardType } from "#shop/cards/schema";
import { YuekaPto } from "#shop/cards/yueka_pto";
import { type AutoChoice, type AutoOffer, AutoSettingView, type AutoTicks } from "../auto_setting_view";
import { allQualities } from "./talent_look";
import { TalentPto } from "./talent_pto";

/** Sets up comprehending by itself, and starts it. */
@component("TalentAutoView")
export class TalentAutoView extends AutoSettingView {
  protected get offer(): AutoOffer {
    const { grade = 0, score = 0 } = TalentPto.warTalentInfo ?? {};
    const weights = TalentPto.getTalentQua(score);
    const attributes = Object.keys(TableManager.Instance.getWholeTable(TableConfig.INFO_TALENT_PROPS) ?? {});
    // A quality without a weight at the present potential is left out, since it could not be
    // drawn; while no weights are found, all stay in. Both attribute lists are the same, as a
    // class may want two.
    return {
      qualities: allQualities().filter((quality) => !weights || weights[`weight${quality}`]),
      attributes: [attributes, attributes],
      batches: TalentPto.talentMisc.selectOpenCnt,
      level: grade,
      lockType: 2,
      lockText: (lock) => `第${lock}层天赋解锁`,
      mayHasten: YuekaPto.isOpenForever,
    };
  }

  protected get stored(): AutoChoice {
    return { qua: TalentPto.tSetting?.qua ?? 0, count: TalentPto.tSetting?.amount ?? 0 };
  }

  protected getTick(key: keyof AutoTicks): string[] {
    return TalentPto.getTick(key);
  }

  override onEnable(): void {
    // A new layer can open a larger batch, so the batches are drawn again while the dialog is
    // open.
    super.onEnable();
    EventManager.Instance.on(EventConfig.TALENT_LEVEL_UPDATE, this.showBatches, this);
  }

  protected offerCard(): void {
    this.visit(UnLockConfig.YKZSK, ViewConfig.MONTH_CARD, CardType.FOREVER);
  }

  protected send({ qua, count }: AutoChoice, { type, tapIdx, zl, js, dz }: AutoTicks): void {
    // The wait for the answer is set up before the request goes out. `extra` holds just these five
    // ticks, under the keys that `TalentPto.getTick` reads back.
    this.closeOnYes(this.btnStart, "rpc_client_talent_setting");
    TalentPto.sendTalentSetting({ ...TalentPto.tSetting, qua, amount: count, extra: JSON.stringify({ type, tapIdx, zl, js, dz }) });
  }
}
