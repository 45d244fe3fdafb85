import { prefab } from "#content/prefab";
import { ink } from "#core/pieces/art";

export default prefab(
  "prefab/legion/legion_examin_item",
  <node w={200} h={48} script="LegionExaminItem">
    <label name="lblName" w={190} h={38} size={26} color={ink.button} align="center" />
  </node>,
);
