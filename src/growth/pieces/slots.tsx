import type { Common } from "#content/jsx/types";

interface SlotProps extends Pick<Common, "name" | "x" | "y" | "hidden" | "free" | "widget"> {
  size?: number;
}

const slot =
  (path: string, standard: string) =>
  ({ name = standard, size = 110, ...place }: SlotProps) => (
    <nested path={path} name={name} w={110} h={110} scale={size === 110 ? undefined : size / 110} {...place} />
  );

/** A slot for a divine weapon, bound as `BoxEquipItem`: `<WeaponSlot name="weapon" size={64} />` */
export const WeaponSlot = slot("common/prefab/box_equip_item", "weapon");
/** A slot for a general or a divine weapon, bound as `BoxItem`. */
export const TeamSlot = slot("common/prefab/box_item", "genItem");
