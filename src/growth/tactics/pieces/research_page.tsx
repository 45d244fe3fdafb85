/*
 * Lays out the page on which tactics are researched, with the cost bar, the advert button, a line
 * of text and the two research buttons. ResearchButtons is exported because the dialog that
 * reveals the results repeats the pair under the same names.
 */
import { prefab } from "#content/prefab";
import { ink, kit } from "#core/pieces/art";
import { IconButton, SignButton } from "#core/pieces/buttons";
import { ResourceBar } from "#core/pieces/items";
import { DrawButton } from "#families/pieces/draw_bar";
import { onScene } from "../../talents/pieces/parts";
import { TickButton } from "../../pieces/tick_button";

/** One research and five, with the note that stands in place of the first one's cost. */
export const ResearchButtons = ({ y }: { y: number }) => (
  <node y={y}>
    <DrawButton name="one" script="WarDrawBtn" text="研究一次" x={-160}>
      <label name="freeLabel" text="本次免费" y={45} size={24} color="#b8f08a" />
    </DrawButton>
    <DrawButton name="five" script="WarDrawBtn" text="研究五次" x={160} />
  </node>
);

const advert = <IconButton name="btnAd" icon={kit("icon_sign_ad")} text="免费研究" x={284} y={476} />;
// The advert's element is made once, when the module loads, and its extra label is added to its
// children before the page includes it. Inside a function, this push would add another label at
// each call.
advert.kids!.push(<label name="lblAd" y={-72} size={22} {...onScene} />);

/**
 * The dark frame reaches from -302 down to -562 and so backs both the buttons at -402 and the tick
 * at -508.
 */
export const researchPage = prefab(
  "prefab/talent/war_draw_view",
  <node w={750} h={1340} script="WarDrawView">
    <sprite frame="ui/zhanfa/bg_study" w={750} h={1624} />
    <SignButton sign="back" name="btnBack" x={-320} y={616} />
    <ResourceBar y={516} />
    <IconButton name="btnInfo" icon="dice" text="研究概率" x={-284} y={476} />
    {advert}
    <sprite frame={kit("paper")} y={-266} w={500} h={56}>
      <label name="drawLabel" w={470} h={38} size={26} color={ink.button} align="center" />
    </sprite>
    <sprite frame={kit("frame_dark")} y={-432} w={686} h={260} />
    <ResearchButtons y={-402} />
    <TickButton name="btnAct" tick="actTick" text="跳过动画" color={ink.light} x={-76} y={-508} />
  </node>,
);
