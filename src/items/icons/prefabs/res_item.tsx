import { prefab } from "#content/prefab";
import { kit } from "#core/pieces/art";

/** The counter of a resource: small icon, amount held, plus button. Layouts nest it through the piece `ResourceBar`. */
export default prefab(
  "common/prefab/res_Item",
  <node w={172} h={64} script="ResItem">
    <sprite name="bg" frame={kit("res_bg")} w={150} h={40} />
    <sprite name="rIcon" as="SpriteExtends" x={-68} w={44} h={44} />
    {/* Over the amount, too, up to the plus. */}
    <button name="btnIcon" x={-36} w={112} h={64} />
    <label name="count" size={22} color="#ffffff" w={86} h={32} align="center" />
    <button name="btnAdd" x={62} w={64} h={64}>
      <sprite frame={kit("btn_plus")} w={40} h={40} />
    </button>
  </node>,
);
