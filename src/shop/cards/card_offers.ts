import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";
import { GameConst } from "#core/settings/game_const";
import { ViewManager } from "#core/views/view_manager";
import { JumpViewUtils } from "#main/jumps/jump_view_utils";
import { BasicPto } from "#player/basic_pto";
import { YuekaPto } from "./yueka_pto";

/** Rows of the jump table. */
const MONTH_CARD = 16;
const LIFETIME_CARD = 17;

/** The cards offer themselves at their levels. */
BasicPto.offerAt = (level) => {
  const { ykOpenLv, zsOpenLv } = TableManager.Instance.getTable(TableConfig.INFO_MONTH_CARD, 1) ?? {};
  if (level === ykOpenLv && !YuekaPto.isOpenMonth) offer(MONTH_CARD);
  else if (level === zsOpenLv && !YuekaPto.isOpenForever) offer(LIFETIME_CARD);
};

function offer(jumpId: number): void {
  if (ViewManager.Instance.checkIsInGeneralView() && !GameConst.IS_HOT_UPATE) JumpViewUtils.gotoView(jumpId);
  else BasicPto.funcShowViewlist.push(jumpId);
}
