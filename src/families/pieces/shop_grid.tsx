/*
 * Lays out a shop's goods: a card for one offer, and the list that sets such cards in three
 * columns. The card settles its node names once and uses them both for the nodes it draws and for
 * the parts handed to `GoodsFace`, so a renamed node is still found. Three cards of 198 with two
 * gaps of 6 fill 606.
 */
import type { ListProps } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";
import { ItemCell } from "#core/pieces/items";
import { art, face, type FamilyProps, offerParts, PriceButton, ROW, Seal } from "./parts";

const usual = {
  item: "item",
  title: "lblName",
  stock: "lblCount",
  button: "btnGet",
  priceIcon: "iconCost",
  price: "lblPrice",
  soldOut: "imgSellOut",
  discount: "imgDiscount",
  lock: "imgLock",
  lockText: "lblLock",
  red: "red",
};

const H = 304;

/** Goods with price, stock, discount and lock; drawn by `GoodsFace`: 198 x 304, three to a row. */
export const GoodsCard = ({ names, w = 198, children, ...root }: FamilyProps<typeof usual>) => {
  const n = { ...usual, ...names };
  // "lblDiscount" can't be renamed through `names`: it is written out here and on its label below,
  // and the two must stay equal. Keys listed after `offerParts` win over its own.
  const comps = face("GoodsFace", {
    ...offerParts(n),
    item: [n.item, "ItemBase"],
    title: [n.title, "Label"],
    stock: [n.stock, "Label"],
    soldOut: n.soldOut,
    discount: n.discount,
    discountText: ["lblDiscount", "Label"],
    lock: n.lock,
    lockText: [n.lockText, "Label"],
  });
  // The lock's plate shares the price button's y of -98 and comes after it, so it covers the
  // button once shown.
  return (
    <node w={w} h={H} comps={comps} {...root}>
      <sprite frame={art("card")} w={w} h={H} />
      <sprite frame={art("halo")} y={34} w={w - 12} h={w - 12} />
      <label name={n.title} y={115} w={w - 18} h={34} size={24} color={ink.button} align="center" />
      <ItemCell name={n.item} y={34} size={104} />
      <sprite name={n.discount} frame={art("ribbon")} x={-w / 2} y={78} ax={0} w={104} h={48} scale={0.84} hidden>
        <label name="lblDiscount" x={46} y={1} w={72} h={36} size={26} color={ink.gold} align="center" />
      </sprite>
      <label name={n.stock} y={-42} w={w - 24} h={30} size={22} color={ink.body} align="center" />
      <PriceButton names={n} y={-98} />
      <sprite name={n.lock} frame={kit("frame_tip")} y={-98} w={w - 24} h={66} hidden>
        <sprite frame={kit("lock")} x={34 - w / 2} w={26} h={26} />
        <label name={n.lockText} x={15} w={w - 66} h={60} size={20} lineHeight={26} color={ink.light} align="center" wrap />
      </sprite>
      <Seal name={n.soldOut} text="已售罄" y={-14} />
      {children}
    </node>
  );
};

/** A list of goods, three to a row; its child is the `GoodsCard`. */
export const ShopGrid = ({ name = "list", w = ROW, ...list }: ListProps) => (
  <list name={name} w={w} columns={3} gapX={6} gapY={8} select="none" {...list} />
);
