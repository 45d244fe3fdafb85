import { ink } from "#core/pieces/art";
import { RewardRow } from "#core/pieces/items";
import { art, face, type FamilyProps, offerParts, PriceButton, ROW, Seal } from "./parts";

const usual = {
  title: "lblName",
  limit: "lblLimit",
  rewards: "itemList",
  button: "btnClick",
  priceIcon: "iconRes",
  price: "lblPrice",
  soldOut: "getImg",
  red: "red",
};

interface Props extends FamilyProps<typeof usual> {
  /** Room for a second line of icons below the rewards, 100 high around y -80, which the children fill. */
  tall?: boolean;
  /** On the seal of a pack that is used up. */
  sealText?: string;
  /** A pack that is used up still says how often it was taken, above the seal. */
  keepsLimit?: boolean;
}

/** A pack with its contents, limit and price; drawn and paid for by `GiftFace`: 606 x 188, or 288 when tall. */
export const GiftPack = ({ names, tall, sealText = "已售罄", keepsLimit = false, w = ROW, children, ...root }: Props) => {
  const n = { ...usual, ...names };
  const h = tall ? 288 : 188;
  const action = { x: w / 2 - 104, y: tall ? -80 : -38 };
  const parts = {
    ...offerParts(n),
    title: [n.title, "Label"],
    limit: [n.limit, "Label"],
    rewards: [n.rewards, "List"],
    soldOut: n.soldOut,
    lit: "cardLit",
  } satisfies Parameters<typeof face>[1];
  const comps = face("GiftFace", parts, { keepsLimit });
  return (
    <node w={w} h={h} comps={comps} {...root}>
      <sprite frame={art("card")} w={w} h={h} />
      <sprite name="cardLit" as="SpriteExtends" frame={art("card_lit")} w={w} h={h} />
      <sprite frame={art("clouds")} x={w / 2 - 130} y={h / 2 - 44} scale={0.62} />
      <sprite name="ribbon" as="SpriteExtends" frame={art("ribbon")} x={-w / 2} y={h / 2 - 36} ax={0} w={360} h={48}>
        <label name={n.title} x={24} y={1} ax={0} w={304} h={36} size={26} color={ink.gold} align="left" />
      </sprite>
      <RewardRow name={n.rewards} x={18 - w / 2 + (w - 212) / 2} y={h / 2 - 120} w={w - 212} size={88} gap={8} />
      <label name={n.limit} x={action.x} y={action.y + 52} w={180} h={30} size={22} color={ink.button} align="center" />
      <PriceButton names={n} {...action} />
      <Seal name={n.soldOut} text={sealText} {...action} y={action.y + (keepsLimit ? -10 : 10)} />
      {children}
    </node>
  );
};
