import { nested } from "#content/jsx/elements";
import { prefab } from "#content/prefab";
import { gameTap } from "#core/menus/prefabs/common_menu_view";
import { kit } from "#core/pieces/art";
import { Page } from "#core/pieces/frames";
import { plated, TabPlates } from "#core/pieces/tabs";
import { shopView } from "../../market/prefabs/market";
import signDailyView from "../../sign_in/prefabs/sign_daily_view";

export default prefab(
  "prefab/welfare/welfare_view",
  <Page script="WelfareView" title="福 利" bg="ui/welfare/bg_welfare">
    <node name="nodeContent" y={-2} w={750} h={1120}>
      <nested of={signDailyView} name="sign_daily_view" hidden />
      <nested of={shopView} name="shop_view" hidden />
    </node>
    <sprite frame={kit("frame_tip")} w={744} h={96} widget={{ bottom: 6, centerX: 0 }} />
    <list name="itemTap" w={684} h={84} direction="horizontal" repeatSelect widget={{ bottom: 12, centerX: 0 }}>
      <button name="tap" w={180} h={64} zoom={1} script="CommonMenuTap" props={plated}>
        <TabPlates w={180} />
        {nested(gameTap, { name: "gameTap" })}
      </button>
    </list>
  </Page>,
);
