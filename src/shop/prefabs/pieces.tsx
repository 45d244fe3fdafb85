import type { Child, Common } from "#content/jsx/types";
import { ink, kit } from "#core/pieces/art";

type Place = Pick<Common, "name" | "x" | "y" | "hidden">;

/** What has been claimed or bought, in place of its button; readable on dark and on paper. */
export const DoneMark = ({ text, hidden = true, ...place }: Place & { text: string }) => (
  <sprite frame={kit("frame_tip")} w={200} h={64} hidden={hidden} {...place}>
    <sprite frame={kit("tick")} x={-62} w={38} h={38} />
    <label text={text} x={20} size={28} color="#b8f08a" />
  </sprite>
);

interface WelfarePageProps {
  script: string;
  title: string;
  /** A `poster` of 684 x 220, across the top. */
  banner: string;
  children?: Child;
}

/** A page of the welfare hub: 750 x 1120. Below the banner the paper is 660 wide and reaches from y = 280 down to -530. */
export const WelfarePage = ({ script, title, banner, children }: WelfarePageProps) => (
  <node w={750} h={1120} script={script}>
    <sprite frame={kit("frame_popup")} y={-10} w={724} h={1100} />
    <sprite name="imgBanner" frame={banner} y={410} w={684} h={220} />
    <sprite frame={kit("plate_title")} w={340} h={76} y={524}>
      <label text={title} font="title" size={40} color={ink.gold} />
    </sprite>
    {children}
  </node>
);
