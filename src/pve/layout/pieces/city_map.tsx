import { GRID_HEIGHT, MAP_WIDTH, MAP_HEIGHT, DEFENSE_PLACE_BUILIDNG_MIN_ROW } from "#battle/grid";
import { FIELD } from "#battle/objects/field";
import { asset } from "#content/prefab";

/** From the middle of the defence area down to the map's lower edge. */
const BELOW = (MAP_HEIGHT + DEFENSE_PLACE_BUILIDNG_MIN_ROW * GRID_HEIGHT) / 2;

interface Props {
  script: "DefenceObjectLayer" | "VisitDefenceLayer";
  /** Another name for the city's node. */
  layer?: string;
  /** Another picture of the ground, as large as the battle's. */
  ground?: string;
  y?: number;
  scale?: number;
}

/** The ground with a city on the node "format_obj_layer". Its place is the middle of the defence area, 660 square. */
export const CityMap = ({ script, layer = "format_obj_layer", ground = "battle/map/bg_combat_scene1", ...place }: Props) => (
  <node name="cityMap" w={MAP_WIDTH} h={MAP_WIDTH} {...place}>
    <sprite frame={ground} y={MAP_HEIGHT / 2 - BELOW - FIELD.lift} w={FIELD.width} h={FIELD.height} />
    <node
      name={layer}
      x={-MAP_WIDTH / 2}
      y={-BELOW}
      w={MAP_WIDTH}
      h={MAP_HEIGHT}
      ax={0}
      ay={0}
      script={script}
      props={{
        buildingPrefab: asset("prefab", "battle/game_objects/building"),
        generalPrefab: asset("prefab", "battle/game_objects/general"),
      }}
    />
  </node>
);
