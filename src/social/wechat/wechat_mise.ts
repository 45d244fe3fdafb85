import { TableConfig } from "#core/data/table_config";
import { TableManager } from "#core/data/table_manager";

/** The rewards and guides of the mini game. */
export const wechatMise = () => TableManager.Instance.getTable(TableConfig.INFO_WECHAT_MISE, 1)!;
