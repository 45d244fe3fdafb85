import { effect } from "#content/effect";
import { SHAPES } from "../art/shapes";
import { effectRows, namesIn } from "../../tables/eff_config";
import { common } from "./common";
import type { Look } from "./recipes";
import { skills } from "./skills";
import { statuses } from "./statuses";
import { towers } from "./towers";

const looks: Record<string, Look> = { ...common, ...statuses, ...towers, ...skills };

function declare(folder: string, names: Iterable<string>): ReturnType<typeof effect> {
  return [...new Set(names)].flatMap((name) => {
    const look = looks[name];
    if (!look) throw new Error(`The battle effect "${name}" is not drawn: add it beside the others in this folder`);
    return effect(name, { ...look, folder, atlas: SHAPES });
  });
}

/** Every battle loads the first two folders whole, and of the third what the rows of its fighters name. */
export default [
  declare("battle/effect/common", Object.keys(common)),
  declare("battle/effect/buff", Object.keys(statuses)),
  declare("effect/battle", [...Object.values(effectRows).flatMap(namesIn), "tx_sprinkle_coin"]),
];
