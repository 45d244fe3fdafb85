import type { Common } from "#content/jsx/types";

/** A skill's icon, bound as `SkillItem`: 100 square. */
export const SkillCell = ({ name = "cell", ...place }: Pick<Common, "name" | "x" | "y" | "scale">) => (
  <nested path="prefab/general/skill_item" name={name} w={100} h={100} {...place} />
);

/** The four skills of a general side by side, for `listSkills`. */
export const SkillList = ({ gap = 44, ...place }: Pick<Common, "x" | "y"> & { gap?: number }) => (
  <list
    name="skillList"
    w={428 + 3 * gap}
    h={116}
    direction="horizontal"
    gap={gap}
    padLeft={14}
    padRight={14}
    select="none"
    elastic={false}
    {...place}
  >
    <SkillCell />
  </list>
);
