import { prefab } from "#content/prefab";
import { Popup } from "#core/pieces/frames";
import { GiftPack } from "#families/pieces/gift_pack";
import { ROW } from "#families/pieces/parts";

export default prefab(
  "prefab/dungeon/dungeon_gift_view",
  <Popup script="DungeonGiftView" title="礼 包">
    <list name="list" w={ROW} h={900} gap={10} select="none">
      <GiftPack script="DungeonGiftItem" />
    </list>
  </Popup>,
);
