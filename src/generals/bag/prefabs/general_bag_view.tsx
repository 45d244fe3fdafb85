/*
 * Lays out the bag as a popup: tab bar, a list of cards in four columns, two buttons, and the
 * nodes for the effects of raising stars. The names given here, such as genBagList or actNode, are
 * those of the fields bound in GeneralBagView.
 */
import { prefab } from "#content/prefab";
import { kit } from "#core/pieces/art";
import { MainButton, SecondButton } from "#core/pieces/buttons";
import { Popup } from "#core/pieces/frames";
import { RedDot } from "#core/pieces/marks";
import { TabBar } from "#core/pieces/tabs";
import { SmallCard } from "../../pieces/general";

/**
 * The tab count has to equal the length of TABS in the view. The view looks for GeneralBagItem on
 * each card it draws.
 */
export default prefab(
  "prefab/general/general_bag_view",
  <Popup script="GeneralBagView" title="武 将" gap={14} padding={[80, 35, 38, 35]}>
    <TabBar name="tapList" kind="paper" count={5} w={580} />
    <list name="genBagList" w={616} h={860} columns={4} gap={12} padTop={8} padBottom={8} select="single">
      <SmallCard script="GeneralBagItem">
        <node name="gen">
          <sprite name="typeImg" as="SpriteExtends" x={-51} y={-68} w={30} h={30} />
          <sprite name="team" frame={kit("badge")} x={34} y={72} w={62} h={30}>
            <label text="上阵" size={20} color="#ffffff" />
          </sprite>
          <RedDot x={62} y={86} />
        </node>
      </SmallCard>
    </list>
    <row gap={60}>
      <SecondButton name="btnRecm" text="推荐阵容" red="red" />
      <MainButton name="btnAllUp" text="一键升星" />
    </row>
    <node name="actNode" free />
    <skeleton name="lvUp" data="spine/general/rise" scale={2.4} hidden free />
  </Popup>,
);
