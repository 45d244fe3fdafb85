/*
 * Lays out the purchase popup from top to bottom: item, description, counter, price and button.
 * The node names, including those handed to the counter, are the field names of ItemFastBuyView.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { MainButton } from "#core/pieces/buttons";
import { Counter } from "#core/pieces/controls";
import { Popup } from "#core/pieces/frames";
import { ItemCell } from "#core/pieces/items";

/**
 * The script is a parameter, so the same layout can serve another view. The row with icon and
 * price resizes with its contents, which keeps both centred together however long the price is.
 */
export const FastBuy = ({ script }: { script: string }) => (
  <Popup script={script} frame="bg" title="购 买" gap={24}>
    <ItemCell />
    <label name="lblDesc" w={560} h={42} size={28} color={ink.body} align="center" />
    <Counter minus="btnReduce" plus="btnAdd" />
    <sprite frame={kit("frame_tip")} w={300} h={64}>
      <sprite frame={kit("frame_shade")} w={294} h={58} />
      <node w={260} h={48} layout={{ type: "row", gapX: 10, align: "center", resize: true }}>
        <sprite name="costIcon" as="SpriteExtends" w={44} h={44} />
        <label name="lblPrice" text="0" size={32} />
      </node>
    </sprite>
    <MainButton name="btnSure" text="购 买" />
  </Popup>
);

export default prefab("common/prefab/item_fast_buy_view", <FastBuy script="ItemFastBuyView" />);
