/*
 * Lists the shared horse prefabs, which are built in `pieces/widgets`.
 */
import { horseRender, horseSkillItem, namedEffect } from "../pieces/widgets";

export default [horseRender, horseSkillItem, namedEffect];
