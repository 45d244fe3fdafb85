/*
 * Lays out a cell of 120 by 150 whose button covers it whole, with the background, pictures and
 * level label nested inside the button.
 */
import { prefab } from "#content/prefab";

export default prefab(
  "prefab/dungeon/dungeon_hero_item",
  <node w={120} h={150} script="DungeonHeroItem">
    <button name="btnClick" w={120} h={150}>
      <sprite name="bg" as="SpriteExtends" w={120} h={150} />
      <sprite name="generalImg" as="SpriteExtends" w={104} h={104} />
      <sprite name="typeImg" as="SpriteExtends" x={-40} y={55} w={34} h={34} />
      <label name="lblLv" y={-58} size={20} />
    </button>
  </node>,
);
