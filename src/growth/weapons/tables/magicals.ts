/*
 * Builds the table of divine weapons from the weapon catalogue, one row for each weapon under its
 * id. Name, class and kind are taken over; description and icon name are derived.
 */
import { table } from "#content/table";
import { weapons } from "#items/tables/catalogue/arms";

/** A kind of divine weapon. */
export interface MagicalRow {
  name: string;
  desc: string;
  /** A `GeneralFightType`. */
  fightType: number;
  /** 1 weapon, 2 armour, 3 accessory. */
  kind: number;
  /** A frame of "common/atlas/magical". */
  icon: string;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    magicals: MagicalRow;
  }
}

const classes = ["盾", "剑", "弓", "扇"];

export default table<MagicalRow>(
  "magicals",
  Object.fromEntries(
    weapons.map(({ id, name, fightType, kind }) => {
      // Fight types count from 1, so type 2 reads entry 1, "剑".
      const whose = classes[fightType - 1];
      return [id, { name, desc: `${whose}类神兵，提升${whose}类武将基础属性`, fightType, kind, icon: `icon_magical_${id}` }];
    }),
  ),
);
