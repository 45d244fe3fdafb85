import { table } from "../../../content/table";

/** A way to obtain items, as the sources list shows it. */
export interface ItemSourceRow {
  title: string;
  desc: string;
  /** 1 for recommended ones. */
  recommend?: number;
  /** A row of the jump table; absent when the way isn't open yet. */
  jumpId?: number;
}

declare module "../../core/table_manager" {
  interface TableRows {
    items_resource: ItemSourceRow;
  }
}

const way = (title: string, desc: string, jumpId?: number): ItemSourceRow => ({ title, desc, recommend: 1, jumpId });

export default table<ItemSourceRow>("items_resource", {
  1: way("一统天下", "攻克关卡，获得大量资源", 1),
  2: way("攻城略地", "掠夺其他主公的城池", 2),
  3: way("群雄争霸", "与各路主公一较高下", 3),
  4: way("挂机", "离线也能获得收益"),
  5: way("武将升星", "提升星级时获得奖励"),
  6: way("点将台", "招揽武将时获得"),
  7: way("政务", "处理政务时获得"),
  8: way("任务", "完成日常任务获得", 13),
  100: way("活动", "参与限时活动获得", 9),
});
