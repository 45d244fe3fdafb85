import type { Child, Common } from "#content/jsx/types";
import { ref } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { ItemCell } from "#core/pieces/items";
import { RedDot } from "#core/pieces/marks";
import { art } from "#families/pieces/parts";

type Place = Pick<Common, "name" | "x" | "y" | "hidden">;

/** What has been claimed or bought, in place of its button; readable on dark and on paper. */
export const DoneMark = ({ text, hidden = true, ...place }: Place & { text: string }) => (
  <sprite frame={kit("frame_tip")} w={200} h={64} hidden={hidden} {...place}>
    <sprite frame={kit("tick")} x={-62} w={38} h={38} />
    <label text={text} x={20} size={28} color="#b8f08a" />
  </sprite>
);

/** A few words on a small plate: 108 x 30. */
export const Tag = ({ text, dark, ...place }: Place & { text: string; dark?: boolean }) => (
  <sprite frame={art(dark ? "tag_dark" : "tag_red")} w={108} h={30} {...place}>
    <label text={text} size={20} color={ink.gold} />
  </sprite>
);

/** On the edge of a button that sells later rewards: what the purchase itself brings. */
export const AtOnce = (place: Pick<Place, "x" | "y">) => (
  <sprite name="nodeAtOnce" frame={art("tag_red")} w={190} h={34} {...place}>
    <label name="lblAtOnce" w={180} h={30} size={22} color={ink.gold} align="center" />
  </sprite>
);

/** Darkens and ticks an item's icon once it has been taken. */
export const Taken = ({ size, ...place }: Place & { size: number }) => (
  <node w={size} h={size} hidden {...place}>
    <sprite frame={kit("item_frame_0")} w={size} h={size} color="#000000" alpha={150} />
    <sprite frame={kit("tick")} y={4} w={size / 2} h={size / 2} />
  </node>
);

/** A free reward at the right of a welfare page's banner: the icon "awardItem", with the button that claims it on top. */
export const BannerGift = ({ button, taken, text }: { button: string; taken: string; text: string }) => (
  <node x={236} y={416}>
    <sprite frame={art("halo")} w={190} h={190} />
    <ItemCell name="awardItem" size={104} />
    <Taken name={taken} size={104} />
    <Tag text={text} y={-74} />
    <button name={button} y={-18} w={120} h={148} target={ref("awardItem")}>
      <RedDot x={50} y={68} hidden={false} />
    </button>
  </node>
);

interface WelfarePageProps {
  script: string;
  title: string;
  /** A `poster` of 684 x 220, across the top. */
  banner: string;
  /** For a page that changes its banner. */
  bannerName?: string;
  children?: Child;
}

/** A page of the welfare hub: 750 x 1120. Below the banner the paper is 660 wide and reaches from y = 280 down to -530. */
export const WelfarePage = ({ script, title, banner, bannerName = "imgBanner", children }: WelfarePageProps) => (
  <node w={750} h={1120} script={script}>
    <sprite frame={kit("frame_popup")} y={-10} w={724} h={1100} />
    <sprite name={bannerName} as="SpriteExtends" frame={banner} y={410} w={684} h={220} />
    <sprite frame={kit("plate_title")} w={340} h={76} y={524}>
      <label text={title} font="title" size={40} color={ink.gold} />
    </sprite>
    {children}
  </node>
);
