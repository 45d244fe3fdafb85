import { prefab } from "../../../content/prefab";
import { ink, kit } from "../../core/pieces/art";
import { MainButton } from "../../core/pieces/buttons";
import { Counter } from "../../core/pieces/controls";
import { Popup } from "../../core/pieces/frames";
import { Cost, ItemCell } from "../../core/pieces/items";

export default prefab(
  "common/prefab/item_fast_buy_view",
  <Popup script="ItemFastBuyView" frame="bg" title="购 买" gap={24}>
    <ItemCell />
    <label name="lblDesc" w={560} h={42} size={28} color={ink.body} align="center" />
    <Counter minus="btnReduce" plus="btnAdd" />
    <sprite frame={kit("res_bg")} w={240} h={52}>
      <Cost icon="costIcon" label="lblPrice" color={ink.gold} />
    </sprite>
    <MainButton name="btnSure" text="购 买" />
  </Popup>,
);
