/*
 * Lays out the popup that ServerPreviewView fills: a picture, a list in two columns with one cell
 * per server, and the period. The script looks up list, lblTime and each cell's lblName by name,
 * so these must match it.
 */
import { prefab } from "#content/prefab";
import { ink, kit, symbol } from "#core/pieces/art";
import { Popup } from "#core/pieces/frames";
import { ROW } from "#families/pieces/parts";

export default prefab(
  "prefab/dungeon/server_preview_view",
  <Popup script="ServerPreviewView" title="参与区服">
    <sprite frame="ui/dungeon/bg_hosts" />
    <list name="list" w={ROW} h={290} columns={2} gap={10} select="none">
      <sprite frame={kit("frame_inner")} w={298} h={72}>
        <sprite frame={symbol("city")} x={-110} w={38} h={38} color={ink.title} />
        <label name="lblName" x={-78} ax={0} w={212} h={36} size={26} color={ink.button} align="left" />
      </sprite>
    </list>
    <label name="lblTime" w={ROW} h={34} size={24} color={ink.body} align="center" />
  </Popup>,
);
