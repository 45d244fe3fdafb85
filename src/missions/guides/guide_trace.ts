import { GameConst } from "#core/settings/game_const";
import { host } from "#host/host";
import { BasicPto } from "#player/basic_pto";

/** Internal builds keep on the device how the guides went; tells whether this is one. */
export function traceGuide(key: string, text: string): boolean {
  if (GameConst.INTERNAL_DEBUG) host().storage.set(`guide_${BasicPto.playerInfo?.uid}_${key}`, text);
  return GameConst.INTERNAL_DEBUG;
}
