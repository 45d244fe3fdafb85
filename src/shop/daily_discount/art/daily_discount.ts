import { image } from "#content/art/api";
import { welfareBanner } from "../../art/poster";

export default image("ui/welfare/bg_daily_discount", welfareBanner("fields", "日日有礼", "超值礼包 每日焕新"));
