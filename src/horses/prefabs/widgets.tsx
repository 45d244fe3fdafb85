import { horseRender, horseSkillItem } from "../pieces/widgets";

export default [horseRender, horseSkillItem];
