import { prefab } from "#content/prefab";
import { ink } from "#core/pieces/art";
import { CloseHint } from "#core/pieces/marks";
import { ItemCell } from "#core/pieces/items";
import windowFrame from "#core/menus/prefabs/window_common_bg";

const fill = { top: 0, bottom: 0, left: 0, right: 0 };

/** What the player has received; its height and the width of the grid follow the number of rewards. */
export default prefab(
  "prefab/bag/item_get_view",
  <node w={750} h={1340} script="ItemGetView">
    <node name="nodeContent" w={750} h={560} ay={1} y={280}>
      <nested of={windowFrame} name="bg" w={750} h={560} widget={fill} />
      <label name="lblDesc" y={-84} w={710} h={72} size={24} lineHeight={34} color={ink.light} align="center" wrap />
      <node name="maskView" w={580} h={400} ay={1} y={-108}>
        <list name="itemList" w={580} h={400} columns={4} gapX={8} gapY={2} select="none" widget={fill}>
          <node name="cell" w={148} h={180} script="ItemGetItem">
            <ItemCell y={25} />
            <label
              name="lblName1"
              y={-36}
              ay={1}
              w={146}
              h={54}
              size={20}
              lineHeight={26}
              color={ink.light}
              align="center"
              valign="top"
              wrap
            />
          </node>
        </list>
      </node>
      <label name="lblTime" w={300} h={36} size={22} color={ink.quiet} align="center" widget={{ bottom: 20, centerX: 0 }} />
      <CloseHint widget={{ bottom: -70, centerX: 0 }} />
    </node>
  </node>,
);
