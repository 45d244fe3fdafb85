import { classNames, classOf, fragmentOf, roster } from "#generals/tables/roster/roster";
import { ItemCategory } from "../../item_const";
import type { Entry } from "./entry";

/** Whole generals have the id of their template; their icons are their heads. */
export const generalItems: Entry[] = roster.flatMap((general): Entry[] => {
  const { id, name, quality, about } = general;
  const shared = { quality, icon: "item_200101", source: [33] };
  return [
    { ...shared, id, name, category: ItemCategory.general, desc: about, extraData: { generalId: id, star: 0, grade: 1 } },
    {
      ...shared,
      id: fragmentOf(id),
      name: `${name}碎片`,
      category: ItemCategory.general_frag,
      bag: true,
      desc: `${classNames[classOf(id)]}类武将${name}的碎片，获得该武将后可为其升星。`,
    },
  ];
});
