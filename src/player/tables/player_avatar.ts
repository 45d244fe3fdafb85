import { table } from "#content/table";
import { moving } from "#generals/tables/roster/moving";
import { chiefs, lords } from "#generals/tables/roster/others";
import { roster } from "#generals/tables/roster/roster";

/** A head that players wear; a few belong to lords and chieftains only. */
export interface AvatarRow {
  /** A frame of "atlas/generalHead". */
  avatar: string;
  /** A picture in "char/general". */
  body: string;
  /** A figure in "char/generalSpine", shown in place of the picture. */
  anima?: string;
  /** How it is unlocked. */
  conditionDes?: string;
  /** 1 when players may choose it. */
  isShow?: number;
  order: number;
  quality: number;
}

declare module "#core/data/table_manager" {
  interface TableRows {
    player_avatar: AvatarRow;
  }
}

/** Everyone has it from the start. */
const first = "zhaoyun";

const owned = [...roster.filter(({ key }) => key === first), ...roster.filter(({ key }) => key !== first)].map(
  ({ key, name, quality }, i): AvatarRow => ({
    avatar: `head_${key}`,
    body: `body_${key}`,
    anima: moving.includes(key) ? key : undefined,
    conditionDes: i ? `获得${name}后开启` : undefined,
    isShow: 1,
    order: i,
    quality,
  }),
);

const others = [...chiefs.slice(0, 5), ...lords].map(({ key }, i): AvatarRow => ({
  avatar: `head_${key}`,
  body: `body_${key}`,
  order: owned.length + i,
  quality: 8,
}));

export default table<AvatarRow>("player_avatar", Object.fromEntries([...owned, ...others].map((row, i) => [i, row])));
